namespace GameLib.Tests;

public sealed class ItemHudTests : PuzzleScreen
{
    private UIPuzzleItemHud Hud => Part<UIPuzzleItemHud>();

    private UIPuzzleItemPurchasePopup Shop => Part<UIPuzzleItemPurchasePopup>();

    private static IReadOnlyList<int> Owned => PlayerInfo.Instance.monetary.gItems;

    [Theory]
    [InlineData(9, "LLL")]
    [InlineData(10, "-LL")]
    [InlineData(12, "--L")]
    [InlineData(15, "---")]
    public void ItemsComeWithTheStages(int stage, string locks)
    {
        Open(stage);
        Assert.Equal(locks, string.Concat(Hud.Items.Select(static item => item.IsLocked ? 'L' : '-')));
    }

    [Fact]
    public void AnItemIsChosenAndTheOthersWait()
    {
        Open(15);
        Hud.Items[1].useItemButton.Click();
        Assert.Equal([false, true, false], Hud.Items.Select(static item => item.IsSelected));
        Assert.All(Hud.Items, static item => Assert.False(item.Group().IsInteractable));
        Play.itemActuator_.TurnOff(true);
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        Assert.All(Hud.Items, static item => Assert.True(item.Group().IsInteractable && !item.IsSelected));
    }

    [Fact]
    public void WhoHasNoneLeftCanBuyMore()
    {
        Open(15);
        Possessions.Instance.Take(new SMonetary { gItems = [0, 2, 2] });
        Hud.UpdateUIPuzzleItems();
        Assert.Equal(("", true), (Hud.Items[0].Count, Hud.Items[0].buyItemButton.Object.IsShown));
        Assert.Equal(("2", false), (Hud.Items[1].Count, Hud.Items[1].buyItemButton.Object.IsShown));

        Hud.Items[0].useItemButton.Click();
        World.Run(1);
        Assert.Equal((true, EPuzzleState.Idle), (Shop.Object.IsVisible, Play.state.CurrentValue));
        Assert.False(PuzzleSwipeInput.instance.Object.IsShown);
        Assert.Empty(new[] { "뿅망치", "3개", "28", "5% 할인" }.Except(Texts(Shop)));

        Shop.Close();
        World.Run(1);
        Assert.True(PuzzleSwipeInput.instance.Object.IsShown && !Shop.Object.IsShown);
    }

    /// <summary>Whoever buys in the middle of dance time loses none of it.</summary>
    [Fact]
    public void TheShopStopsTheDanceAsWellAsTheClock()
    {
        Open(15);
        Play.SetState(EPuzzleState.Play);
        foreach (var tile in PzlBoardManager.instance.Tiles.Values.Where(static tile => tile.block is NormBlock).Take(3).ToArray())
        {
            ((NormBlock)tile.block!).AttachDanceSoul();
            tile.block!.KillSelfLoudly(true);
        }
        Until(() => Play.danceActuator_.IsDanceTimeNow);
        var seconds = Play.singleGameTimer.remainedTimeSec.Value;
        Shop.Open((int)EPuzzleItemType.Glove, null);
        World.Run(DanceActuator.Seconds + 1);
        Assert.Equal((true, seconds), (Play.danceActuator_.IsDanceTimeNow, Play.singleGameTimer.remainedTimeSec.Value));
        Shop.Close();
        World.Run(DanceActuator.Seconds + 1);
        Assert.False(Play.danceActuator_.IsDanceTimeNow);
    }

    [Fact]
    public void ALessonGivesItsItemAway()
    {
        Open(15);
        Possessions.Instance.Take(new SMonetary { gItems = [0, 2, 2] });
        Play.itemActuator_.EnableSpecifiedTargeting(Cell.Zero);
        Hud.UpdateUIPuzzleItems();
        Assert.Equal(("", false), (Hud.Items[0].Count, Hud.Items[0].buyItemButton.Object.IsShown));
        Hud.Items[0].useItemButton.Click();
        Assert.Equal(EPuzzleState.Item, Play.state.CurrentValue);
    }

    [Fact]
    public void APurchaseNeedsItsPrice()
    {
        Open(15);
        Shop.Open((int)EPuzzleItemType.YoYo, null);
        Shop.TryConfirm(1);
        World.Run(1);
        CommonUIInstance.instance.popup.btnDoubleOk.Click();
        World.Run(1);
        Assert.Equal("루비가 부족해요!", CommonUIInstance.instance.popup.text);
        Assert.Equal([2, 2, 2], Owned);
    }
}
