/*
 * Checks what stands beside the board in a battle royal: first the arithmetic that places the
 * crowd, then the parts that show slots, the skill, attacks and knock-outs. The layout test needs
 * no game. The others start a TestPlay with a board for two players and put the part under test on
 * a canvas of its own. Where time matters, play.Run moves it on, and the test then reads labels,
 * opacity or the names of the sounds heard.
 */
using System.Numerics;

namespace GameLib.Tests;

/// <summary>The players beside the board of a battle royal.</summary>
public sealed class BattleCrowdTests
{
    /// <summary>
    /// The living and the fallen together always make this number, so the layout places the same
    /// count of squares in each round.
    /// </summary>
    private const int Players = 50;

    [Fact]
    public void HoweverManyAreLeftNobodyCoversAnotherAndTheLastStandLarge()
    {
        // Goes from 50 living and 0 fallen down to 1 living and 49 fallen.
        for (var living = Players; living > 0; living--)
        {
            var layout = BattleCrowdLayout.For(living, Players - living);
            var places = Enumerable.Range(0, Players).Select(place => layout[place]).ToArray();
            for (var i = 0; i < Players; i++)
            {
                var (middle, side) = places[i];
                // A square is placed by its middle, so it stays inside if the middle keeps half a
                // side from each edge: a side of 40 allows X from 20 to Width - 20. The 0.01
                // forgives rounding.
                Assert.InRange(middle.X, side / 2 - 0.01f, BattleCrowdLayout.Width - side / 2 + 0.01f);
                // Y counts downwards as negative numbers, so it is negated before it is compared
                // with the height.
                Assert.InRange(-middle.Y, side / 2 - 0.01f, BattleCrowdLayout.Height - side / 2 + 0.01f);
                for (var j = 0; j < i; j++)
                {
                    // Two upright squares don't overlap if their middles are half the sum of the
                    // sides apart on at least one axis. Sides of 40 and 20 need 30. As j stays
                    // below i, each pair is checked once.
                    var apart = Vector2.Abs(middle - places[j].Middle);
                    Assert.True(MathF.Max(apart.X, apart.Y) > (side + places[j].Side) / 2 - 0.01f, $"{j} and {i} of {living}");
                }
            }
        }
        Assert.Equal(2 * BattleCrowdLayout.For(Players, 0).Side, BattleCrowdLayout.For(10, Players - 10).Side);
    }

    [Fact]
    public void WhoHasPutOutTheMostWearsTheCrownUntilTheyGoOutThemselves()
    {
        using var play = new TestPlay("players 2\nboard\n . . . .\n . . . .\n . . . .", EPuzzlePlayType.BattleRoyal);
        var hud = new SceneObject("Hud").Add(new Canvas()).AddPart(new UIPuzzleBattleRoyalHud { presenter = null! });
        hud.SetUserSlot([1, 2, 3], [4, 5]);
        Assert.Equal([1, 2, 3, 4, 5], Slots().Where(static slot => slot.state != EBattleRoyalUserSlotState.Off).Select(static slot => slot.sn));
        Assert.Equal(3, Slots().Count(static slot => slot.isLiving));
        // Player 2 gets two knock-outs and player 3 gets three, so the crown goes to 3.
        foreach (var by in (long[])[2, 2, 3, 3, 3]) hud.CountKnockOut(by);
        Assert.Equal([3], Crowned());
        hud.RefreshUserSlot(2, EBattleRoyalUserSlotState.Idle, 7);
        Assert.Contains(Slots().Find(static slot => slot.sn == 2)!.Object.AllBelow<Label>(), static label => label.Text == "7");
        hud.RefreshUserSlot(3, EBattleRoyalUserSlotState.Dead, 0);
        // With 3 out, the single knock-out of player 1 must not take the crown from 2.
        hud.CountKnockOut(1);
        Assert.Equal([2], Crowned());

        List<UIPuzzleBattleRoyalUserSlot> Slots() => hud.Object.AllBelow<UIPuzzleBattleRoyalUserSlot>();

        IEnumerable<long> Crowned() => Slots().Where(static slot => slot.isFirst).Select(static slot => slot.sn);
    }

    /// <summary>A click on the skill makes no sound while its shot is on the way, while all skills cool down, or once it is used up.</summary>
    [Fact]
    public void OnlyASkillThatCanBeUsedIsHeard()
    {
        using var play = new TestPlay("players 2\nboard\n . . . .\n . . . .\n . . . .", EPuzzlePlayType.BattleRoyal);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        var aside = new SceneObject("Hud").Add(new Canvas()).AddBox("Aside");
        var hud = aside.AddPart(new UIPuzzleBattleRoyalHud { presenter = null! }).ArmedIn(aside);
        play.Until(EPuzzleState.Idle);
        var ear = new Ear();
        // The skill can be used twice. In the third round the same clicks must stay silent.
        foreach (var isLeft in (bool[])[true, true, false])
        {
            ear.Heard.Clear();
            Click();
            // The first click has sent the shot on its way, so this one must add no second
            // "button_Over".
            Click();
            Assert.Equal(isLeft ? ["button_Over"] : [], ear.Heard);
            hud.UpdateSkillUseUI(true);
            Click();
            Assert.Equal(isLeft ? ["button_Over", "perfomance_get_bomb"] : [], ear.Heard);
            // This lets the cool-down pass, so that only a used-up skill can explain the silence
            // of the third round.
            play.Run(6);
        }

        void Click()
        {
            aside.Object.GetBelow<UIRoyalSkill>()!.Object.GetBelow<Button>()!.Click();
            play.Run(0.4f);
        }
    }

    [Fact]
    public void AnAttackIsReadWholeUntilAllOfItFades()
    {
        using var play = new TestPlay("players 2\nboard\n . . . .\n . . . .\n . . . .", EPuzzlePlayType.BattleRoyal);
        var log = new SceneObject("Hud").Add(new Canvas()).AddPart(new UIPuzzleBattleRoyalLog());
        var line = log.Object.GetBelow<UIPuzzleBattleRoyalLogItem>()!;
        // The line is looked up once and shown twice, so the second round proves that a faded line
        // comes back at full opacity.
        for (var i = 0; i < 2; i++)
        {
            log.Show(new AttackLog("별빛댄서", true, false));
            play.Run(1.9f);
            Assert.Equal(1, line.Group().Opacity);
            play.Run(0.25f);
            Assert.InRange(line.Group().Opacity, 0.1f, 0.9f);
            play.Run(0.3f);
            Assert.False(line.Object.IsShown);
        }
    }

    /// <summary>Up to five are named one by one; of more, the fifth text tells the rest.</summary>
    [Theory]
    [InlineData(5, "1 KO!, 2 KO!, 3 KO!, 4 KO!, 5 KO!")]
    [InlineData(18, "1 KO!, 2 KO!, 3 KO!, 4 KO!, 5 +13 KO!")]
    public void HoweverManyGoOutAtOnceNobodyReadsOldNews(int fallen, string told)
    {
        using var play = new TestPlay("players 2\nboard\n . . . .\n . . . .\n . . . .", EPuzzlePlayType.BattleRoyal);
        var news = new SceneObject("Hud").Add(new Canvas()).AddPart(new KnockOutNews());
        for (var who = 1; who <= fallen; who++) news.Tell($"{who}");
        var seen = new List<string>();
        for (var time = 0f; time < 1.4f; time += 0.1f)
        {
            var texts = news.Object.AllBelow<Label>();
            // Each text is kept once, in the order in which it first appears. ToArray finishes the
            // query before the list it compares with grows.
            foreach (var text in texts.Where(static text => text.Text.Length > 0 && text.Object.IsVisible).Select(static text => text.Text).Except(seen).ToArray()) seen.Add(text);
            play.Run(0.1f);
        }
        // Of 18, four are named alone and the fifth text counts 13 more: 4 + 1 + 13. With 5 fallen
        // there is nothing to replace.
        Assert.Equal(told.Replace("5 +13", LanguageDataTable.GetUILanguage("battle_and_more").With("5", 13), StringComparison.Ordinal), string.Join(", ", seen));
    }
}
