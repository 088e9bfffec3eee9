/*
 * Checks what a removed block is worth, how many blocks count for a goal, what a clock block adds
 * and how a turn is rated. Two tests set the shared PuzzleManager up by hand in a bare World, and
 * two let a TestPlay run a written level. The singletons belong to the test's world, so that has
 * to exist before anything is set on them.
 */
using static GameLib.Puzzle.EBlockType;

namespace GameLib.Tests;

public sealed class ScoringTests
{
    /// <summary>
    /// Grade 6 adds a tenth, 50 to 55, and half of that is cut down from 27.5 to 27. Grade 99 gets
    /// no more than grade 0.
    /// </summary>
    [Theory]
    [InlineData(0, EChallengeRule.None, 1, 50)]
    [InlineData(0, EChallengeRule.None, 3, 250)]
    [InlineData(0, EChallengeRule.None, 9, 450)]
    [InlineData(6, EChallengeRule.None, 1, 55)]
    [InlineData(6, EChallengeRule.HalfScore, 1, 27)]
    [InlineData(99, EChallengeRule.None, 1, 50)]
    public void GradeAndRuleChangeWhatABlockIsWorth(int grade, EChallengeRule rule, int combo, int points)
    {
        using var world = new World();
        PlayerInfo.Instance.avatar.SetGrade(grade);
        // The benefits are worked out from the player's grade, so the grade has to be set first.
        PuzzleManager.instance.setup = new PlaySetup { Level = 1, Benefits = PlayStart.BenefitsOf(PlayerInfo.Instance) };
        PuzzleManager.instance.SetChallengeRule(rule);
        Assert.Equal(points, PuzzleManager.instance.CalcBlockRemovalScore(HitType.FromMatching, Norm, None, combo));
    }

    /// <summary>Of four blocks that go at once, only as many fly to the counter as the goal asks for.</summary>
    [Fact]
    public void OnlyWhatTheGoalAsksForIsCollected()
    {
        using var play = new TestPlay("""
            moves 9
            goal 2 colours 1
            colours 1 2 3 4
            board
             1 1 2 1
             3 4 1 3
             4 3 2 4
            """);
        // The 2 in the top row changes places with the 1 below it, which makes a row of four.
        play.Until(EPuzzleState.Idle).Swipe(2, 0, Cell.Down);
        play.Until(EPuzzleState.Clear);
        // Blocks still on their way to the counter get time to arrive.
        play.Run(2);
        var group = MyPuzzleLevel.instance.missionBlockRmvGrp;
        Assert.Equal((2, 4), (play.Play.curMsnBlockCollectCnt.Value, play.Play.GetRemovedMissionBlockCount(group)));
    }

    /// <summary>It does so as long as blocks still fall, even if the time has just run out.</summary>
    [Theory]
    [InlineData(10, 15)]
    [InlineData(0, 5)]
    public void AClockBlockBringsFiveSeconds(int left, int then)
    {
        using var play = new TestPlay("""
            seconds 60
            goal 9 colours 1
            colours 1 2 3 4
            board
             1 2 3 4
             3 4 1 2
            """);
        play.Until(EPuzzleState.Idle);
        var timer = play.Play.singleGameTimer;
        // This replaces the level's 60 seconds. No frame passes before the check, so the clock
        // can't tick in between.
        timer.StartTimer(left);
        var block = (NormBlock)play[0, 0].block!;
        block.AttachTimeExtension();
        block.KillSelfLoudly(true);
        Assert.Equal(then, timer.remainedTimeSec.Value);
    }

    [Fact]
    public void ATurnIsRatedByItsLastCombo()
    {
        using var world = new World();
        var play = PuzzleManager.instance;
        world.Run(0.1f);
        foreach (var combo in (ReadOnlySpan<int>)[0, 6, 7, 10, 11])
        {
            play.SetState(EPuzzleState.Play);
            play.comboCnt.Value = combo;
            // The score grows to 500 over the five turns, yet getScore must be 100 after each, as
            // it covers one turn only.
            play.curScore.Value += 100;
            // Leaving Play ends the turn: the combo moves to lastComboCnt and the counter returns
            // to zero.
            play.SetState(EPuzzleState.Item);
            Assert.Equal((combo, 0, 100), (play.lastComboCnt, play.comboCnt.Value, play.getScore));
        }
        // Five turns bring four ratings, so one of them goes unrated.
        Assert.Equal((1, 2, 1), (play.danceRecord.cool.Value, play.danceRecord.great.Value, play.danceRecord.perfect.Value));
    }
}
