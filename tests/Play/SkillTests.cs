namespace GameLib.Tests;

/// <summary>Blocks of a colour charge the player's skill, which turns blocks of that colour into bombs.</summary>
public sealed class SkillTests
{
    private const string Board = """
        moves 20
        goal 99 colours 5
        colours 2 3 4
        board
         1 1 2 4 3
         3 4 1 3 4
         4 3 2 4 1
        """;

    private static readonly SPerfSkill skill = new() { skillIndex = 1, block = 1, type = 2, bombNum = 3, needBlock = 3 };

    [Fact]
    public void ItChargesAndTurnsBlocksIntoBombs()
    {
        using var play = Begin(skill);
        var actuator = play.Play.perfSkillActuator_;
        play.Swipe(2, 0, Cell.Down);
        play.Until(EPuzzleState.Play);
        play.Run(1.5f);
        // The souls, which fly from the blocks to the skill and charge it, are still on their way.
        Assert.Equal((3, 0, false), (actuator.curSoulGenCnt.CurrentValue, actuator.curSoulCollCnt.Value, actuator.isPerfSkillReady.CurrentValue));
        play.Run(1.5f);
        Assert.True(play.Until(EPuzzleState.Idle).Play.IsPerfSkillAvailable());

        // Only one block of the colour is left to become a bomb.
        actuator.Act();
        play.Run(0.5f);
        Assert.True(play[4, 2].block!.isLocked && actuator.curSoulGenCnt.CurrentValue == 0);
        play.Run(0.5f);
        Assert.Equal((EBlockProductID.HCross1, 1), (play[4, 2].block!.productID, BlockManager.instance.rentedBlocks.OfType<BombBlock>().Count()));
    }

    [Fact]
    public void CalledForWhileBlocksMoveItComesAtTheNextRest()
    {
        using var play = Begin(skill);
        var actuator = play.Play.perfSkillActuator_;
        actuator.Call();
        Assert.False(actuator.isCalled.CurrentValue);
        actuator.FillUpWithSouls();
        play.Swipe(2, 0, Cell.Down);
        play.Until(EPuzzleState.Play);
        actuator.Call();
        play.Run(0.1f);
        Assert.True(actuator is { isCalled.CurrentValue: true, isPerfSkillReady.CurrentValue: true });
        play.Until(EPuzzleState.Idle);
        play.Run(0.1f);
        Assert.False(actuator.isCalled.CurrentValue || actuator.isPerfSkillReady.CurrentValue);
    }

    /// <summary>After the last move, the player calls for the skill and for an item. Neither a pause nor an impatient second tap may cost the play.</summary>
    [Fact]
    public void AnItemThatIsCalledForAsWellAfterTheLastMoveFollowsIt()
    {
        using var play = new TestPlay(Board.Replace("moves 20", "moves 1", StringComparison.Ordinal));
        var (actuator, items) = (play.Until(EPuzzleState.Idle).Play.perfSkillActuator_, play.Play.itemActuator_);
        actuator.SetPerfSkill(skill);
        actuator.FillUpWithSouls();
        play.Swipe(2, 0, Cell.Down);
        play.Until(EPuzzleState.Play).Run(0.3f);
        actuator.Call();
        play.Play.UseItem(EPuzzleItemType.ToyHammer);
        items.LayAside();
        play.Play.UseItem(EPuzzleItemType.ToyHammer);
        play.Until(EPuzzleState.Item, EPuzzleState.GameOver);
        Assert.Equal((EPuzzleState.Item, false), (play.State, actuator.isCalled.CurrentValue));
    }

    /// <summary>A skill that was called for in time may bring the only move, so it acts before the board freezes.</summary>
    [Fact]
    public void CalledForInTimeItComesBeforeABoardWithoutAMoveFreezes()
    {
        using var play = new TestPlay("seconds 60\ngoal 9 colours 1\ncolours 1 2 3\nboard\n 1 1 2 1\n 3 2 3 2");
        var actuator = play.Until(EPuzzleState.Idle).Play.perfSkillActuator_;
        actuator.SetPerfSkill(skill with { block = 3, type = 5, bombNum = 1 });
        actuator.FillUpWithSouls();
        play.Swipe(2, 0, Cell.Right);
        actuator.Call();
        play.Until(EPuzzleState.Idle).Run(2);
        Assert.Equal((EPuzzleState.Idle, false), (play.State, actuator.isCalled.CurrentValue));
    }

    [Theory]
    [InlineData(EChallengeRule.NoPerfSkill, EPuzzleState.Play, 0)]
    [InlineData(EChallengeRule.None, EPuzzleState.Idle, 0)]
    [InlineData(EChallengeRule.None, EPuzzleState.Play, 1)]
    public void OnlyAPlayThatAllowsSkillsChargesThem(EChallengeRule rule, EPuzzleState state, int souls)
    {
        using var play = Begin(skill);
        play.Play.SetChallengeRule(rule);
        play.Play.SetState(state);
        play[0, 0].block!.KillSelfSilently(true);
        Assert.Equal(souls, play.Play.perfSkillActuator_.curSoulGenCnt.CurrentValue);
    }

    /// <summary>The only move must not count as gone while its blocks wait for their bombs.</summary>
    [Fact]
    public void ALaunchHidesNoMoveAndALeftPlayFreesItsTargets()
    {
        using var play = new TestPlay("""
            moves 20
            goal 99 colours 5
            colours 2
            board
             1 2 1 1
            """);
        play.Until(EPuzzleState.Idle).Play.perfSkillActuator_.SetPerfSkill(skill with { type = 1 });
        play.Play.perfSkillActuator_.Act();
        play.Run(0.6f);
        Assert.Equal((EPuzzleState.Idle, 3), (play.State, BlockManager.instance.rentedBlocks.Count(static block => block.isLocked)));
        play.Play.perfSkillActuator_.ClearPerfSkill();
        Assert.DoesNotContain(BlockManager.instance.rentedBlocks, static block => block.isLocked);
    }

    [Theory]
    [InlineData(1, 101)]
    [InlineData(99, 0)]
    public void ThePlayersGradeChoosesTheFirstSkill(int grade, int expected)
    {
        using var world = new World();
        PlayerInfo.Instance.avatar.SetGrade(grade);
        Assert.Equal(expected, PerfSkillDataTable.GetInitPerfomanceSkill());
        Assert.Equal(3, PerfSkillDataTable.GetSkillUseNeedGrade(EPerfomanceSkillSlot.Skill_3));
    }

    private static TestPlay Begin(SPerfSkill skill)
    {
        var play = new TestPlay(Board);
        play.Play.perfSkillActuator_.SetPerfSkill(skill);
        return play.Until(EPuzzleState.Idle);
    }
}
