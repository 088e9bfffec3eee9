/*
 * Checks the search for patterns around one block on small drawn boards without spawners. Each
 * check takes a block and a step, which is zero for the block as it lies or one cell for a swap
 * that is only imagined. The blocks that complete the pattern come back through out parameters.
 * The checks don't exclude each other, so a row of five is also a row of four and a line of three.
 */
namespace GameLib.Tests;

/// <summary>The patterns that are found for the block in a column and row of a board.</summary>
public sealed class MatchTests
{
    /// <summary>
    /// The block asked about must be the crossing itself: in the L, the corner at [0, 2] gives a
    /// cross, but the end of its arm at [0, 0] only a line. A box breaks a row, while c1 and S1
    /// count as colour 1.
    /// </summary>
    [Theory]
    [InlineData("1 1 1 1 1", 2, 0, "line5 row4 line3")]
    [InlineData("1 1 1 1 2", 0, 0, "row4 line3")]
    [InlineData("1 1 b1 1 1", 0, 0, "")]
    [InlineData("1 c1 S1 2 2", 0, 0, "line3")]
    [InlineData("1 2 2\n1 2 3\n1 1 1", 0, 2, "cross line3")]
    [InlineData("1 2 2\n1 2 3\n1 1 1", 0, 0, "line3")]
    [InlineData("2 1 2\n1 1 1\n2 1 2", 1, 1, "cross line3")]
    [InlineData("1\n1\n1\n1", 0, 2, "column4 line3")]
    [InlineData("1 1 2\n1 1 2", 1, 1, "square")]
    [InlineData("1 1 1\n1 1 2", 1, 1, "square")]
    [InlineData("R R R", 1, 0, "")]
    public void FindsThePatternsAroundABlock(string text, int column, int row, string patterns)
    {
        using var board = new TestBoard(text);
        var block = board[column, row].block!;
        var found = new List<string>();
        if (PuzzleMatch.CheckStraight5Match(block, Cell.Zero, out _, out _, out _, out _)) found.Add("line5");
        if (PuzzleMatch.CheckSum5Match(block, Cell.Zero, out _, out _, out _, out _)) found.Add("cross");
        if (PuzzleMatch.CheckHoriStraight4Match(block, Cell.Zero, out _, out _, out _)) found.Add("row4");
        if (PuzzleMatch.CheckVertStraight4Match(block, Cell.Zero, out _, out _, out _)) found.Add("column4");
        if (PuzzleMatch.CheckSquareMatch(block, Cell.Zero, out _, out _, out _)) found.Add("square");
        if (PuzzleMatch.Check3Match(block, Cell.Zero, out _, out _)) found.Add("line3");
        Assert.Equal(patterns, string.Join(' ', found));
    }

    [Fact]
    public void NamesTheOthersNearestFirst()
    {
        using var board = new TestBoard("1 1 1 1 1");
        Assert.True(PuzzleMatch.CheckStraight5Match(board[2, 0].block!, Cell.Zero, out var b1, out var b2, out var b3, out var b4));
        // Subtracting xPosMin turns board positions into drawn columns. From column 2 the left
        // side comes first, going outwards as 1 and 0, then the right side as 3 and 4.
        Assert.Equal([1, 0, 3, 4], new[] { b1, b2, b3, b4 }.Select(block => block.baseTile!.LocalPlace.X - board.Board.xPosMin));
        // The last argument names blocks that may not be used. Without columns 1 and 3 no
        // neighbour is left, so the check fails and both results are null.
        Assert.False(PuzzleMatch.Check3Match(board[2, 0].block!, Cell.Zero, out b1, out b2, [board[1, 0].block!, board[3, 0].block!]));
        Assert.Null(b1 ?? b2);
    }

    /// <summary>
    /// In the first case the last 1 moves to column 2 and completes 1 1 1. In the second the block
    /// leaves its own row, and its old place no longer counts. A box can't be swapped, an empty
    /// cell can, and a step off the board gives no match.
    /// </summary>
    [Theory]
    [InlineData("1 1 2 1", 3, "<", true)]
    [InlineData("1 1 1 2", 2, ">", false)]
    [InlineData("1 1 b1 1", 3, "<", false)]
    [InlineData("1 1 x 1", 3, "<", true)]
    [InlineData("1 1 2 1", 3, ">", false)]
    public void ASwapIsTestedAsIfItHadHappened(string text, int column, string way, bool isMatch)
    {
        using var board = new TestBoard(text);
        var step = way == "<" ? Cell.Left : Cell.Right;
        Assert.Equal(isMatch, PuzzleMatch.Check3Match(board[column, 0].block!, step, out _, out _));
    }

    [Fact]
    public void WhatIsLockedFallingOrDarkMatchesNothing()
    {
        using var board = new TestBoard("1 x 1");
        // Asks whether a 1 placed in the empty middle would match, which needs both neighbours to
        // be available.
        Assert.True(PuzzleMatch.CanMatchOccur(EMatchType.Type_1, board[1, 0]));
        board[0, 0].block!.Lock();
        Assert.False(PuzzleMatch.CanMatchOccur(EMatchType.Type_1, board[1, 0]));
        // Each hindrance is taken away before the next is tried, so each failed match has a single
        // cause: first a locked block, then a locked tile, then a moving block.
        board[0, 0].block!.Unlock();
        board[2, 0].Lock();
        Assert.False(PuzzleMatch.CanMatchOccur(EMatchType.Type_1, board[1, 0]));
        board[2, 0].Unlock();
        board[2, 0].block!.SetState(BaseBlock.State.Move, true);
        Assert.False(PuzzleMatch.CanMatchOccur(EMatchType.Type_1, board[1, 0]));
    }
}
