/*
 * Tests what happens when parts of a board are taken away or touched: spawners that lose their
 * cells, an opponent's blocks that are cleared, and the pulse of the block under a finger.
 */
using R3;

namespace GameLib.Tests;

public sealed class RedZoneTests
{
    [Fact]
    public void ASpawnerMovesDownToWhatIsLeftOfItsColumnOrGoes()
    {
        using var board = new TestBoard("""
            v v
            . .
            . .
            . .
            """);
        board.Settle();
        var feeder = board.Board.spawners.Find(spawner => spawner.targetTile_ == board[0, 0])!;
        var third = board[0, 2];
        // Takes the top two cells of the first column and the whole second column. The first
        // spawner moves down to stand right above the cell that is left, and the other has nothing
        // to feed and goes.
        board.Board.RemoveRedZone([board[0, 0], board[0, 1], board[1, 0], board[1, 1], board[1, 2]]);
        Assert.Equal([feeder], board.Board.spawners);
        Assert.Equal((third, third.LocalPlace + Cell.Up, Cell.Down), (feeder.targetTile_, feeder.localPlace, third.spawnDir));
        Assert.Equal([third], board.Board.tileFlows.SelectMany(static flow => flow));

        // Empties the last cell, to show that the moved spawner really refills it.
        third.HitDeeply(BoardChecks.Item);
        board.Rest();
        Assert.False(third.isVacant);
    }

    [Fact]
    public void OpponentsBlocksGoWithoutPointsButLockedOnesStay()
    {
        using var board = new TestBoard("i1 i1 1 i2");
        Assert.True(ImpedimentBlock.Link((ImpedimentBlock)board[0, 0].block!, (ImpedimentBlock)board[1, 0].block!));
        Assert.False(ImpedimentBlock.Link((ImpedimentBlock)board[0, 0].block!, (ImpedimentBlock)board[3, 0].block!));
        // The lock keeps this block on the board when its partner goes. Its link must then be
        // cleared, or it would point to a block that has left.
        board[1, 0].block!.Lock();
        var published = 0;
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(_ => published++);
        board.Board.DestroyAllImpediments();
        board.Step(30);
        Assert.Equal((". i1 1 .", 0), (board.ToString(), published));
        Assert.Null(((ImpedimentBlock)board[1, 0].block!).leftLinkedBlock);
    }

    [Fact]
    public void ThePressedBlockPulsesUntilItsFingerLifts()
    {
        using var board = new TestBoard("1 b1 2");
        var press = board.Play.blockTouchingActuator_;
        board.Step();
        press.OnFingerDown(0, board[1, 0].Object.Position);
        // A box can't be pressed, so touching it leaves no touched block.
        Assert.Null(press.touchedBlock);
        press.OnFingerDown(0, board[0, 0].Object.Position);
        // The second finger takes over the press. Lifting the first one then must not end it,
        // because only the finger that holds the block can.
        press.OnFingerDown(1, board[2, 0].Object.Position);
        press.OnFingerUp(0, default);
        board.Step(3);
        Assert.Equal(board[2, 0].block, press.touchedBlock);
        Assert.True(press.touchedBlock!.spriteRoot.LocalScale.X > 1.05f);
        press.OnFingerUp(1, default);
        Assert.Null(press.touchedBlock);
        board.Step(30);
        Assert.Equal(1, board[2, 0].block!.spriteRoot.LocalScale.X, 0.01f);
    }
}
