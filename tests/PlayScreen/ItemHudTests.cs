/*
 * Checks the item buttons of a play together with the shop that sells more items. Pressing a
 * button hands an item to Play.itemActuator_, which brings the play into its Item state once the
 * board rests, or opens the shop if none is left. The tests set the player's stock through
 * Possessions, press buttons, let time run and then compare the play's state, the actuator and the
 * clock. Hud.Items and the stock in gItems share one order, so index 0 is the toy hammer and index
 * 2 the glove.
 */
using R3;

namespace GameLib.Tests;

public sealed class ItemHudTests : PuzzleScreen
{
    private UIPuzzleItemHud Hud => Part<UIPuzzleItemHud>();

    private UIPuzzleItemPurchasePopup Shop => Part<UIPuzzleItemPurchasePopup>();

    /// <summary>
    /// Reads the stock anew at each use, since taking new possessions changes it during a test.
    /// </summary>
    private static IReadOnlyList<int> Owned => PlayerInfo.Instance.monetary.gItems;

    /// <summary>
    /// The items open one after another, from left to right, at stages 10, 12 and 15.
    /// </summary>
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

    /// <summary>Whatever else is pressed puts an item back, and does what it always does.</summary>
    [Fact]
    public void AnItemInHandGoesBackWhereItWasTaken()
    {
        Open(15);
        foreach (var (press, hasOpened) in new (Action, Func<bool>)[]
        {
            (Hud.Items[1].useItemButton.Click, static () => true),
            (Button("button_round").Click, () => Part<MainUIOption>().Object.IsVisible),
            (Button("hud_pause").Click, () => Part<UIPuzzleExit>().Object.IsVisible),
        })
        {
            // Each round needs a play at rest, so this also proves that the round before gave its
            // item back completely.
            Assert.Equal(EPuzzleState.Idle, Play.state.CurrentValue);
            Hud.Items[1].useItemButton.Click();
            World.Run(1);
            Assert.Equal([false, true, false], Hud.Items.Select(static item => item.IsSelected));
            Assert.Equal(PuzzleItemActuator.State.Waiting, Play.itemActuator_.state.CurrentValue);
            Assert.True(World.Single<UiInput>().IsOn);
            press();
            World.Run(1);
            // Both must hold: the press did its own job, and the item is back. For the item's own
            // button, giving it back is the whole job.
            Assert.True(hasOpened() && Play.itemActuator_.state.CurrentValue == PuzzleItemActuator.State.Idle);
            Assert.DoesNotContain(Hud.Items, static item => item.IsSelected);
        }
    }

    /// <summary>
    /// A player who looks at another window stops aiming, since the click that leads back would use the item. After the last move the item
    /// can't be put back, so the play pauses instead.
    /// </summary>
    [Theory]
    [InlineData(5, PuzzleItemActuator.State.Idle, 1)]
    [InlineData(0, PuzzleItemActuator.State.Waiting, 0)]
    public void NobodyAimsWhoLooksElsewhere(int moves, PuzzleItemActuator.State hand, float speed)
    {
        Open(16);
        Hud.Items[0].useItemButton.Click();
        World.Run(1);
        Assert.Equal(EPuzzleState.Item, Play.state.CurrentValue);
        // The moves are set once the item is in hand, so the two cases differ in nothing but
        // whether a move is left.
        Play.remainedMoves.Value = moves;
        World.Single<Display>().IsFocused = false;
        World.Run(1);
        Assert.Equal((hand, speed), (Play.itemActuator_.state.CurrentValue, World.Clock.Scale));
    }

    /// <summary>The press counts while blocks fall. Another item takes the first one's place.</summary>
    [Fact]
    public void AnItemCalledForOnTheWayIsThereWhenTheBoardRests()
    {
        Open(15);
        Assert.True(PuzzleMatchHinter.FindFirstHintMatch(out var direction, out var place));
        // The hint names the place where the block should arrive. One step back along the
        // direction is the tile that the swipe starts from.
        PuzzleSwipeInput.instance.swipedTile = PzlBoardManager.instance.GetTile(place - direction);
        PuzzleSwipeInput.instance.OnSwiped(direction);
        World.Run(0.5f);
        Assert.Equal(EPuzzleState.Play, Play.state.CurrentValue);
        Hud.Items[0].useItemButton.Click();
        World.Run(0.1f);
        Hud.Items[2].useItemButton.Click();
        // The board is still moving, so nothing is in hand yet; just the choice has passed from
        // the first item to the third.
        Assert.Equal((EPuzzleState.Play, false, true), (Play.state.CurrentValue, Hud.Items[0].IsSelected, Hud.Items[2].IsSelected));
        Until(() => Play.state.CurrentValue == EPuzzleState.Item);
        Assert.Equal(EPuzzleItemType.Glove, Play.itemActuator_.curItemType);
    }

    [Fact]
    public void WhoHasNoneLeftCanBuyMore()
    {
        Open(15);
        Possessions.Instance.Take(new SMonetary { gItems = [0, 2, 2] });
        Hud.UpdateUIPuzzleItems();
        // A stock of 0 shows no number and offers the buy button in its place.
        Assert.Equal(("", true), (Hud.Items[0].Count, Hud.Items[0].buyItemButton.Object.IsShown));
        Assert.Equal(("2", false), (Hud.Items[1].Count, Hud.Items[1].buyItemButton.Object.IsShown));

        Hud.Items[0].useItemButton.Click();
        World.Run(1);
        Assert.Equal((true, EPuzzleState.Idle), (Shop.Object.IsVisible, Play.state.CurrentValue));
        // With the shop open, swipes must not reach the board behind it.
        Assert.False(PuzzleSwipeInput.instance.Object.IsShown);
        // Except leaves the expected texts that the shop doesn't show, so an empty result means
        // that all of them are there.
        Assert.Empty(new[] { "뿅망치", "3개", "28", "5% 할인" }.Except(Texts(Shop)));

        Shop.Close();
        World.Run(1);
        Assert.True(PuzzleSwipeInput.instance.Object.IsShown && !Shop.Object.IsShown);
    }

    /// <summary>After the last move, players can still buy an item that may save the play. Nothing is lost while the shop is open.</summary>
    [Fact]
    public void WhatIsBoughtAfterTheLastMoveIsInHand()
    {
        Open(16);
        Possessions.Instance.Take(new SMonetary { gItems = [0, 2, 2] });
        Play.remainedMoves.Value = 0;
        // A second call for the same item must keep it called and not cancel it.
        for (var tap = 0; tap < 2; tap++) Play.itemActuator_.Call(EPuzzleItemType.Glove);
        Assert.Equal(EPuzzleItemType.Glove, Play.itemActuator_.called.CurrentValue);
        Hud.Items[0].useItemButton.Click();
        World.Run(2);
        Assert.Equal((true, EPuzzleState.Idle), (Shop.Object.IsVisible, Play.state.CurrentValue));
        // Stands in for a finished purchase. It has to come before the shop closes, because
        // closing is what puts the item in the player's hand.
        Possessions.Instance.Take(new SMonetary { gItems = [3, 2, 2] });
        Shop.Close();
        World.Run(1);
        Assert.Equal((EPuzzleState.Item, EPuzzleItemType.ToyHammer), (Play.state.CurrentValue, Play.itemActuator_.curItemType));

        // Neither a second tap nor a pause costs the play.
        Hud.Items[0].useItemButton.Click();
        World.Run(1);
        Button("hud_pause").Click();
        World.Run(1);
        Part<UIPuzzleExit>().btnExitCancel.Click();
        World.Run(1);
        Assert.Equal((1, EPuzzleState.Item), (World.Clock.Scale, Play.state.CurrentValue));

        // With a skill that can still save it, the item needn't be spent.
        var (skill, hasGone) = (Play.perfSkillActuator_, false);
        skill.SetPerfSkill(new SPerfSkill { skillIndex = 1, block = 1, type = 2, bombNum = 3, needBlock = 3 });
        // A skill must be full before it can be called.
        skill.FillUpWithSouls();
        skill.OnPerfSkillActivatedAsObservable().Subscribe(_ => hasGone = true);
        skill.Call();
        Hud.Items[0].useItemButton.Click();
        Until(() => hasGone);
        // The click gave the hammer back unused, and the skill went off although no move was left.
        Assert.Equal((0, false), (Play.accumUsedItems.CurrentValue, Play.state.CurrentValue == EPuzzleState.GameOver));
    }

    /// <summary>Whoever buys in the middle of dance time loses none of it.</summary>
    [Fact]
    public void TheShopStopsTheDanceAsWellAsTheClock()
    {
        Open(15);
        Play.SetState(EPuzzleState.Play);
        // The array fixes the three tiles before the first block dies, since killing blocks
        // changes what the tiles hold.
        foreach (var tile in PzlBoardManager.instance.Tiles.Values.Where(static tile => tile.block is NormBlock).Take(3).ToArray())
        {
            ((NormBlock)tile.block!).AttachDanceSoul();
            tile.block!.KillSelfLoudly(true);
        }
        Until(() => Play.danceActuator_.IsDanceTimeNow);
        var seconds = Play.singleGameTimer.remainedTimeSec.Value;
        Shop.Open((int)EPuzzleItemType.Glove, null);
        // Runs for longer than a whole dance. If the shop didn't stop the dance, it would be over
        // by now.
        World.Run(DanceActuator.Seconds + 1);
        Assert.Equal((true, seconds), (Play.danceActuator_.IsDanceTimeNow, Play.singleGameTimer.remainedTimeSec.Value));
        Shop.Close();
        // The same wait with the shop closed ends the dance, so it was held up and not frozen for
        // good.
        World.Run(DanceActuator.Seconds + 1);
        Assert.False(Play.danceActuator_.IsDanceTimeNow);
    }

    [Fact]
    public void ALessonGivesItsItemAway()
    {
        Open(15);
        Possessions.Instance.Take(new SMonetary { gItems = [0, 2, 2] });
        // With a lesson's target set, the item can be used with a stock of 0, and the button to
        // buy more is hidden.
        Play.itemActuator_.EnableSpecifiedTargeting(Cell.Zero);
        Hud.UpdateUIPuzzleItems();
        Assert.Equal(("", false), (Hud.Items[0].Count, Hud.Items[0].buyItemButton.Object.IsShown));
        Hud.Items[0].useItemButton.Click();
        World.Run(0.1f);
        Assert.Equal(EPuzzleState.Item, Play.state.CurrentValue);
    }

    /// <summary>The purchase is confirmed when the player has gone back to the play. No message comes then, since its OK button would end a pause.</summary>
    [Fact]
    public void ALatePurchaseLeavesThePlayAlone()
    {
        Open(15);
        var (popup, answer) = (CommonUIInstance.instance.popup, new TaskCompletionSource());
        ANetManager.Instance.playerSession.token = "token";
        // The answer to the purchase is held back until answer.SetResult, which lets the test
        // close the shop and pause the play in between.
        new FakeServer { Late = (FReq.PathOf(typeof(FNetProtocol.BuyPuzzleItem.Req)), answer.Task) }.On((FNetProtocol.BuyPuzzleItem.Req _) => new FNetProtocol.BuyPuzzleItem.Ack());
        Possessions.Instance.Take(new SMonetary { t = 300, gItems = [0, 2, 2] });
        Shop.Open((int)EPuzzleItemType.ToyHammer, null);
        Shop.TryConfirm(0);
        World.Run(1);
        popup.btnDoubleOk.Click();
        World.Run(1);
        Shop.Close();
        World.Run(1);
        Part<PuzzleGamePresenter>().ConfirmToGoHome();
        answer.SetResult();
        // The items have to arrive even though the play is paused.
        Until(static () => Owned[0] > 0);
        World.Run(1);
        // The clock still stands at 0, so the late answer has neither shown a message nor ended
        // the pause.
        Assert.Equal((false, 0), (popup.Object.IsShown, World.Clock.Scale));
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
        // The stock is what the player began with, so the refused purchase gave nothing.
        Assert.Equal([2, 2, 2], Owned);
    }

    /// <summary>
    /// Finds a button by its exact name below the HUD's button place. A name that isn't there fails
    /// the test here, because First throws.
    /// </summary>
    private Button Button(string name) => Part<UIPuzzleCommonHud>().buttonPlace.Object.AllBelow<Button>().First(button => button.Object.Name == name);
}
