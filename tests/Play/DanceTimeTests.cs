/*
 * Checks how dance cards from broken blocks are collected, when they start dance time and what
 * that adds to the bonus score. Each test starts a play on a small fixed board, waits for Idle,
 * breaks chosen blocks with Break and then runs the clock. The times matter: a card counts as
 * collected before it lands, and dance time only starts between 1.3 and 1.6 seconds after the
 * break.
 */
namespace GameLib.Tests;

public sealed class DanceTimeTests
{
    /// <summary>
    /// The tests rely on the top row: columns 0, 1 and 3 share colour 2, while column 4 has colour
    /// 5.
    /// </summary>
    private const string Board = """
        moves 20
        goal 99 colours 6
        colours 1 2 3
        board
         2 2 3 2 5 5
         3 1 3 1 5 1
         1 3 2 1 1 3
        """;

    [Theory]
    [InlineData(0, 3000)]
    [InlineData(4, 1000)]
    public void ThreeCardsBringItAndOneColourIsWorthMore(int third, int bonus)
    {
        using var play = new TestPlay(Board);
        var dance = play.Until(EPuzzleState.Idle).Play.danceActuator_;
        // A third of 0 stands for column 3, which makes three cards of one colour and 3000 points.
        // Column 4 mixes the colours, for 1000.
        Break(play, 0, 1, third == 0 ? 3 : third);
        play.Run(1.3f);
        Assert.Equal((3, false, 0), (dance.GetSoulCount(), dance.IsDanceTimeNow, play.Play.bonusScore));
        // Another card is still flying when the third one lands.
        Break(play, 5);
        play.Run(0.3f);
        Assert.Equal((true, bonus), (dance.IsDanceTimeNow, play.Play.bonusScore));

        // The fourth card scores, too, and afterwards the avatar's dances do.
        play.Run(1.6f);
        Assert.Equal(bonus + 500, play.Play.bonusScore);
        play.Run(DanceActuator.ScoreSeconds);
        Assert.Equal(bonus + 500 + PlayerInfo.Instance.avatar.GetDanceAddScore(), play.Play.bonusScore);
        play.Run(DanceActuator.Seconds);
        // The fourth card has scored, but doesn't count towards the next dance time.
        Assert.Equal((0, false), (dance.GetSoulCount(), dance.IsDanceTimeNow));
    }

    /// <summary>In a match no film shows the avatar's dances, so they don't score there.</summary>
    [Theory]
    [InlineData(EPuzzlePlayType.Normal, 1500)]
    [InlineData(EPuzzlePlayType.PvP1_1, 0)]
    public void TheAvatarsDancesScoreWhereTheyAreSeen(EPuzzlePlayType kind, int points)
    {
        const int swim = 34100001;
        // A match gets two players and neither moves nor a goal. The search includes the 1 because
        // the goal's line contains "colours" as well.
        using var play = new TestPlay(kind == EPuzzlePlayType.Normal ? Board : "players 2\n" + Board[Board.IndexOf("colours 1", StringComparison.Ordinal)..], kind);
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { x = swim, y = swim, z = swim });
        // Starts again, so that the play begins with the avatar set up just before.
        play.Play.StartGame(1, 0);
        play.Until(EPuzzleState.Idle);
        Break(play, 0, 1, 4);
        play.Run(1.6f + DanceActuator.ScoreSeconds);
        Assert.Equal(1000 + points, play.Play.bonusScore);
    }

    [Fact]
    public void AnItemCollectsTheCardThatItStrikes()
    {
        using var play = new TestPlay(Board);
        Possessions.Instance.Take(new SMonetary { gItems = [1, 0, 0] });
        ((NormBlock)play.Until(EPuzzleState.Idle)[0, 0].block!).AttachDanceSoul();
        play.Play.UseItem(EPuzzleItemType.ToyHammer);
        play.Step(3);
        play.Tap(0, 0);
        // Waits for Play first, as an Idle from before the strike would end the wait too soon.
        play.Until(EPuzzleState.Play).Until(EPuzzleState.Idle);
        Assert.Equal(1, play.Play.danceActuator_.GetSoulCount());
    }

    [Fact]
    public void CardsOfALeftPlayBelongToNoOther()
    {
        using var play = new TestPlay(Board);
        var dance = play.Until(EPuzzleState.Idle).Play.danceActuator_;
        Break(play, 0, 1, 3);
        // The cards are still in flight here. If they survived the restart, the count would exceed
        // 3 or dance time would begin.
        play.Run(1);
        play.Play.StartGame(1, 0);
        play.Until(EPuzzleState.Idle);
        Break(play, 0, 1, 3);
        play.Run(1);
        Assert.Equal((3, false), (dance.GetSoulCount(), dance.IsDanceTimeNow));
    }

    [Fact]
    public void ALostPlayEndsItAndAContinueBringsWhatWasEarned()
    {
        using var play = new TestPlay(Board);
        var dance = play.Until(EPuzzleState.Idle).Play.danceActuator_;
        Break(play, 0, 1, 3);
        play.Play.SetState(EPuzzleState.GameOver);
        // Longer than the cards need to land, so only the lost play can be what holds dance time
        // back.
        play.Run(2);
        Assert.False(dance.IsDanceTimeNow);
        play.Play.SetState(EPuzzleState.Continue);
        play.Until(EPuzzleState.Idle);
        Assert.True(dance.IsDanceTimeNow);
        play.Play.SetState(EPuzzleState.GameOver);
        Assert.False(dance.IsDanceTimeNow);
    }

    /// <summary>Breaks blocks of the top row, each with a dance card on it.</summary>
    private static void Break(TestPlay play, params ReadOnlySpan<int> columns)
    {
        // Runs no frames itself: the cards are only on their way when it returns.
        play.Play.SetState(EPuzzleState.Play);
        foreach (var column in columns)
        {
            var block = (NormBlock)play[column, 0].block!;
            // The card has to be attached before the block breaks, or there is nothing to collect.
            block.AttachDanceSoul();
            block.KillSelfSilently(true);
        }
    }
}
