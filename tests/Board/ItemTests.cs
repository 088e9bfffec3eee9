/*
 * Uses items and extra blasts on a board and compares the text of what is left. The shared board
 * is full of boxes that can take four hits, so each digit tells how often its cell was hit. It has
 * no spawners, which keeps emptied cells visible as dots. AssertAfter starts the coroutine on cell
 * [2, 2], waits, and demands a board at rest before it compares.
 */
using static GameLib.Tests.BoardChecks;

namespace GameLib.Tests;

public sealed class ItemTests
{
    private const string Wide = """
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        """;

    [Fact]
    public void TheHammerTakesOneCell() => AssertAfter(static (board, tile) => board.Crt_HitWithToyHammer(tile), """
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 . b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        b4 b4 b4 b4 b4 b4 b4
        """);

    /// <summary>
    /// The target is removed whatever it could still take, while the rest of its row and column
    /// loses one hit. No cell is hit twice.
    /// </summary>
    [Fact]
    public void TheYoYoSweepsRowAndColumn() => AssertAfter(static (board, tile) => board.Crt_HitWithYoYo(tile), """
        b4 b4 b3 b4 b4 b4 b4
        b4 b4 b3 b4 b4 b4 b4
        b3 b3 . b3 b3 b3 b3
        b4 b4 b3 b4 b4 b4 b4
        b4 b4 b3 b4 b4 b4 b4
        """);

    /// <summary>
    /// Reaches two cells each way, without the four corners of that 5 by 5 square.
    /// </summary>
    [Fact]
    public void TheGloveKnocksWhatLiesAround() => AssertAfter(static (board, tile) => board.Crt_HitWithGlove(tile), """
        b4 b3 b3 b3 b4 b4 b4
        b3 b3 b3 b3 b3 b4 b4
        b3 b3 . b3 b3 b4 b4
        b3 b3 b3 b3 b3 b4 b4
        b4 b3 b3 b3 b4 b4 b4
        """);

    [Fact]
    public void ExtraBlastsReachTheirCells()
    {
        // Unlike the items, the extra blasts spare the cell they start from, which stays at 4.
        AssertAfter(static (board, tile) =>
        {
            board.Extra5MatchBombing(tile, default, Blast);
            return Tracked(board);
        }, """
        b3 b3 b3 b3 b3 b4 b4
        b3 b3 b3 b3 b3 b4 b4
        b3 b3 b4 b3 b3 b4 b4
        b3 b3 b3 b3 b3 b4 b4
        b3 b3 b3 b3 b3 b4 b4
        """);
        AssertAfter(static (board, tile) =>
        {
            board.ExtraHCrossBombing(tile, default, Blast);
            // Both blasts run at once, one along the row and one along the column, and the centre
            // is spared by both.
            board.ExtraVCrossBombing(tile, default, Blast);
            return Tracked(board);
        }, """
        b4 b4 b3 b4 b4 b4 b4
        b4 b4 b3 b4 b4 b4 b4
        b3 b3 b4 b3 b3 b3 b3
        b4 b4 b3 b4 b4 b4 b4
        b4 b4 b3 b4 b4 b4 b4
        """);
    }

    [Fact]
    public void AContinueTurnsNormalBlocksIntoBombsOfTheirColour()
    {
        using var board = new TestBoard("b1 1 2");
        // Each call turns one normal block, so two calls use up both. The box is passed over, and
        // 1 and 2 become F1 and F2, keeping their colours.
        board.Board.PlaceContinueBenefitBomb(EBlockType.BombFiveMatch);
        board.Board.PlaceContinueBenefitBomb(EBlockType.BombFiveMatch);
        board.Step(80);
        // Nothing may have changed yet after 80 steps. The bombs appear within the next 10.
        Assert.Equal("b1 1 2", board.ToString());
        board.Step(10);
        Assert.Equal("b1 F1 F2", board.ToString());
        board.Rest();
    }

    [Fact]
    public void AnItemThatIsCalledOffSetsItsTargetFree()
    {
        using var board = new TestBoard(Wide);
        var tile = board[2, 2];
        foreach (var use in new Func<WorldTile, IEnumerator<Wait>>[]
            { board.Board.Crt_HitWithToyHammer, board.Board.Crt_HitWithYoYo, board.Board.Crt_HitWithGlove })
        {
            var running = board.Board.Start(use(tile));
            // Start runs the coroutine up to its first wait, so the target is locked before a
            // single frame has passed. Stopping it must undo that lock at once, or the next item
            // in the loop would find the tile still locked.
            Assert.True(tile.block!.isLocked);
            running.Stop();
            Assert.False(tile.block!.isLocked);
        }
        // Without a target the coroutine ends right away and leaves nothing running.
        Assert.False(board.Board.Start(board.Board.Crt_HitWithToyHammer(null)).IsRunning);
    }

    /// <summary>
    /// The extra blasts return no coroutine, but AssertAfter needs one to start. The blasts are
    /// called before this one begins.
    /// </summary>
    private static IEnumerator<Wait> Tracked(PzlBoardManager board)
    {
        yield return Wait.Until(() => !board.IsAnyCoroutineRunning());
    }

    private static void AssertAfter(Func<PzlBoardManager, WorldTile, IEnumerator<Wait>> use, string expected)
    {
        using var board = new TestBoard(Wide);
        board.Board.Start(use(board.Board, board[2, 2]));
        board.Step(100);
        board.Rest();
        Assert.Equal(expected, board.ToString());
    }
}
