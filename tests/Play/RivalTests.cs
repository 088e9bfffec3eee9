/*
 * Puts a rival's skill, an opponent's blows and the shrinking zone to work on boards written as
 * text, and counts what they leave behind. TestPlay runs a whole play, TestBoard just a board, and
 * game time passes only when a test runs or steps them. Blocks are counted in the shared
 * BlockManager.instance, so a count holds for the world that is current at that moment.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class RivalTests
{
    /// <summary>
    /// The rival's number takes the place of {0}, so both cases play the same level and differ only
    /// in the rival.
    /// </summary>
    private const string Battle = """
        seconds 60
        beat {0}
        colours 1 2 3 4 5
        board
         v v v v v
         . . . . .
         . . . . .
         . . . . .
         . . . . .
         . . . . .
        """;

    /// <summary>The first rival takes 20 seconds for three boxes, the second for five macarons.</summary>
    [Theory]
    [InlineData(1, EBlockType.StobstBox, 3)]
    [InlineData(2, EBlockType.ObstMacaron, 5)]
    public void TheGaugeFillsAndBlocksFlyOntoTheBoard(int rival, EBlockType thrown, int blocks)
    {
        using var play = new TestPlay(Battle.With(rival));
        var skill = play.Until(EPuzzleState.Idle).Play.npcSkillActuator_;
        // After 19 of the 20 seconds the gauge has to be nearly full, with nothing thrown. The
        // next 2.5 seconds pass the twentieth, so the blocks have landed and the gauge has begun
        // again near zero.
        play.Run(19);
        Assert.InRange(skill.skillGauge.Value, 850, 950);
        play.Run(2.5f);
        Assert.Equal(blocks, Count());
        Assert.InRange(skill.skillGauge.Value, 0, 100);

        skill.DestroyAllNpcSkillBlocks();
        play.Run(1);
        Assert.Equal(0, Count());

        // After a win, the rival's skill does nothing more.
        skill.skillGauge.Value = NpcSkillActuator.SKILLGAUGE_FULL;
        // With the gauge full, these frames let the skill begin, so that the win interrupts it
        // instead of coming before it.
        play.Step(3);
        play.Play.SetState(EPuzzleState.Clear);
        Assert.Equal((0, false), (skill.skillGauge.Value, skill.IsOn));
        // A throw that is cut short must release the blocks it has locked and leave no placeholder
        // on the board.
        Assert.DoesNotContain(BlockManager.instance.rentedBlocks, static block => block.isLocked || block is PlaceHolderBlock);
        // The seconds of the bonus don't charge the rival's skill either.
        play.Until(EPuzzleState.Bonus).Run(2);
        Assert.Equal(0, skill.skillGauge.Value);

        int Count() => BlockManager.instance.rentedBlocks.Count(block => block.blockType == thrown);
    }

    [Fact]
    public void RivalsAreKnownByTheirNumbers()
    {
        using var world = new World();
        // The pairs check two things at once: the unknown number 99 has the nickname "Error", and
        // -2 finds the same entry as 2.
        Assert.Equal(("Error", NPCDataTable.GetNpcAvatarInfo(2)), (NPCDataTable.GetNpcAvatarNick(99), NPCDataTable.GetNpcAvatarInfo(-2)));
        Assert.NotEqual(0, NPCDataTable.GetNpcAvatarInfo(99).f);
    }

    /// <summary>
    /// A count above zero asks for a normal blow, and zero stands for the special one. The expected
    /// text is the kind and number of impediments: "1 b1 b1" is asked for three but yields "i1 1".
    /// </summary>
    [Theory]
    [InlineData("1 2 3\n 4 5 b1", 3, "i1 3")]
    [InlineData("1 b1 b1", 3, "i1 1")]
    [InlineData("1 2\n 3 4", 0, "i2 4")]
    [InlineData("1 2\n 3 H4", 0, "i1 4")]
    [InlineData("1 2 3\n b1 b1 b1", 0, "i1 3")]
    public void AnOpponentsBlowLeavesImpediments(string blocks, int count, string expected)
    {
        using var board = new TestBoard($"colours 1 2 3 4 5\nboard\n - v -\n - - -\n {blocks}");
        board.Rest();
        board.Board.Start(count > 0
            ? ImpedimentAttack.DoNormalAttack(Vector3.Zero, count, ImpedimentAttack.Delay, ImpedimentAttack.Duration)
            : ImpedimentAttack.DoSpecialAttack(Vector3.Zero, ImpedimentAttack.Delay, ImpedimentAttack.Duration));
        // No step has passed since the start, so the targets must be locked at once.
        Assert.Contains(BlockManager.instance.rentedBlocks, static block => block.isLocked);
        board.Step(30);
        var impediments = BlockManager.instance.rentedBlocks.OfType<ImpedimentBlock>().ToArray();
        Assert.Equal(expected, $"i{(impediments[0].productID == EBlockProductID.Impediment1 ? 1 : 2)} {impediments.Length}");
    }

    /// <summary>The battle's board loses its corners after twenty seconds, and says so three seconds before.</summary>
    [Fact]
    public void ABoardShrinksBySchedule()
    {
        using var play = new TestPlay("""
            moves 99
            goal 99 colours 6
            colours 1 2 3 4 5
            board
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
             . . . . . . . . .
            """);
        // The zone's schedule has to be in the setup before the zone is turned on.
        play.Play.setup = play.Play.setup with { RedZone = BattleRoyalDataTable.GetRedZone(1) };
        var (board, zone) = (play.Until(EPuzzleState.Idle).Board, play.Play.redZoneActuator_);
        zone.On();
        play.Play.SetState(EPuzzleState.TcpRcvWait);
        var warned = 0;
        using var following = zone.Warnings.Subscribe(_ => warned++);
        // The warning is due at 17 seconds: none has come after 16.5, and exactly one after 17.5.
        play.Run(16.5f);
        Assert.Equal((0, false), (warned, zone.IsRedAlertOn));
        play.Run(1);
        Assert.Equal((1, false), (warned, zone.IsRedAlertOn));
        play.Run(3.5f);
        // At 21 seconds the alert is on, but all 9 x 9 = 81 tiles remain, as the board isn't idle.
        Assert.Equal((81, true), (board.Tiles.Count, zone.IsRedAlertOn));
        play.Play.SetState(EPuzzleState.Idle);
        play.Run(0.3f);
        // Once the board is idle, twelve tiles go, three at each corner: 81 - 12 = 69.
        Assert.Equal((69, false), (board.Tiles.Count, zone.IsRedAlertOn));
        zone.Off();
    }
}
