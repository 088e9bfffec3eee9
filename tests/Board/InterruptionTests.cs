/*
 * Cuts running effects short and checks what they leave behind. Each test starts bombs, items or
 * delayed hits, steps a few frames and then takes away a cell, a block or the whole play. Blocks
 * are pooled, so a stale effect may still hold an object that already serves as another block.
 * Rest then looks for locks, leftovers and blocks that aren't on their own tiles.
 */
using static GameLib.Tests.BoardChecks;

namespace GameLib.Tests;

/// <summary>Whatever is cut short must leave no block locked, no cell reserved, and nobody else's block touched.</summary>
public sealed class InterruptionTests
{
    /// <summary>Sets off the block in a cell, which the red zone then removes, a little later each time.</summary>
    [Theory]
    [InlineData("D")]
    [InlineData("G")]
    [InlineData("p1")]
    [InlineData("t2")]
    [InlineData("w1")]
    [InlineData("c3")]
    [InlineData("2")]
    public void ARemovedCellGivesUpWhatItHadPlanned(string block)
    {
        // Tries 15 moments, from frame 1 to frame 99, so that the removal meets each effect at its
        // start, in its middle and after its end.
        for (var frames = 1; frames < 100; frames += 7)
        {
            // The block under test stands in cell [0, 1], as the row of spawners isn't counted.
            using var board = new TestBoard($"""
                gift sq 3 5
                board
                 - v - - -
                 . b4 1 . 2
                 {block} 1 2 . 3
                unlit
                 . . . . .
                 . . . . .
                 . . . . 1
                """);
            board.Play.accumUsedMoves.Value++;
            // This block is set off by a blast, the others by an item that hits deeply. A pop star
            // needs the extra call below, which does nothing for other blocks.
            if (block == "t2") board[0, 1].Hit(Blast);
            else board[0, 1].HitDeeply(Item);
            (board[0, 1].block as PopStarBlock)?.TryPop();
            board.Step(frames);
            board.Board.RemoveRedZone([board[0, 1]]);
            board.Rest();
        }
    }

    [Fact]
    public void ANewPlayIsSafeFromTheLastOne()
    {
        using var board = new TestBoard("""
            v v v v
            . 2 3 4
            D 2 G 1
            t2 1 2 w1
            """);
        board.Play.accumUsedMoves.Value++;
        // Leaves as much unfinished work as possible: a bonus bomb, a delayed hit and whatever the
        // blocks set off when they are hit.
        board.Board.PlaceContinueBenefitBomb(EBlockType.SbombRainbow);
        board.Board.HitTargetDelayed(board[0, 0].block!, Blast, 1);
        foreach (var tile in board.Board.Tiles.Values.ToArray()) tile.HitDeeply(Item);
        board.Step(20);

        // Coroutines are stopped before the blocks go back, since one that still ran could act on
        // a block that has already been returned. Reservations and scheduled match checks must go
        // as well, or they would reach into the next play.
        board.Board.StopAllRunningCoroutines();
        board.Board.ResetAllOccupiedBlocksInfo();
        BlockManager.instance.ReturnAll(true);
        MsnBlockFactory.instance.ReturnAll(true);
        Assert.Empty(BlockManager.instance.rentedBlocks);
        board.Play.matchCheckScheduled.Clear();

        board.Board.ImportStage(0);
        var before = board.ToString();
        // Without targets the spawners add nothing, so any change in the following 150 steps must
        // come from the last play.
        board.Board.spawners.ForEach(static spawner => spawner.targetTile_ = null);
        board.Step(150);
        Assert.Equal(before, board.ToString());
        board.Rest();
    }

    [Fact]
    public void ADelayedHitFollowsItsBlockButNotItsNextLife()
    {
        using var board = new TestBoard("b3 1 2");
        var target = board[1, 0].block!;
        board.Board.HitTargetDelayed(target, Blast, 0.5f);
        Assert.True(target.isLocked && board.Board.IsAnyCoroutineRunning());
        target.KillSelfSilently(false);
        var next = BlockManager.instance.Rent(EBlockProductID.Norm1, board[1, 0], default)!;
        // The pool hands out the very same object. Comparing references therefore can't tell the
        // old block from the new one.
        Assert.Same(target, next);
        next.Lock();
        board.Step(30);
        // A count of 1 means that only the lock taken here is left. If the delayed hit had still
        // let go of its old lock, the count would be 0, and if it had struck, the block would be
        // gone.
        Assert.Equal((1, "b3 1 2"), (next.GetLockRefCount(), board.ToString()));
        next.Unlock();
        board.Rest();

        // The same delay and number of steps do hit a block that lives on. This shows that 30
        // steps were long enough above.
        board.Board.HitTargetDelayed(board[0, 0].block!, Blast, 0.5f);
        board.Step(30);
        Assert.Equal("b2 1 2", board.ToString());
    }

    /// <summary>Items, blasts and bonuses strike at random, in the middle of whatever still goes on.</summary>
    [Fact]
    public void ABoardComesToRestWhateverStrikesIt()
    {
        for (var seed = 1; seed <= 12; seed++)
        {
            using var board = new TestBoard("""
                gift hb 3 3
                board
                 v  v  v  v  v  v  v
                 .  .  .  .  .  .  .
                 b2 t2 m1 w1 .  C3 p1
                 o1 O2 G  t1 D  J  b1
                 1  2  3  i1 2  1  4
                glass
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  1  .  .  .  .  .
                 2  1  .  .  .  .  .
                chains
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  1  .  .  2  .
                 .  .  .  .  .  .  .
                 .  .  1  .  .  .  .
                unlit
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  1  1
                exits
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 .  .  .  .  .  .  .
                 1  1  .  .  .  .  .
                """, seed);
            var tiles = board.Board.Tiles.Values.ToArray();
            for (var move = 0; move < 8; move++)
            {
                board.Play.accumUsedMoves.Value++;
                // Targets come from the world's own random numbers, so a failing seed strikes the
                // same cells again.
                for (var i = 0; i < 5; i++) Strike(board, tiles[board.World.Random.Next(tiles.Length)]);
                // Gives the effects time to play out before Rest demands that nothing is locked or
                // reserved.
                board.Step(100);
                board.Rest();
            }
        }
    }

    private static void Strike(TestBoard board, WorldTile tile)
    {
        switch (board.World.Random.Next(7))
        {
            case 0: tile.HitDeeply(Item); break;
            case 1: tile.Hit(Match); break;
            case 2: tile.Hit(Blast); break;
            case 3: board.Board.Start(board.Board.Crt_HitWithYoYo(tile)); break;
            case 4: board.Board.ExtraHCrossBombing(tile, default, Blast); break;
            case 5: board.Board.Extra5MatchBombing(tile, default, Blast); break;
            default: board.Board.PlaceContinueBenefitBomb(EBlockType.BombHori); break;
        }
        foreach (var each in board.Board.Tiles.Values) (each.block as PopStarBlock)?.TryPop();
        // Waits 0 to 11 steps, so the next strike often lands while this one is still at work, or
        // even in the same frame.
        board.Step(board.World.Random.Next(12));
    }
}
