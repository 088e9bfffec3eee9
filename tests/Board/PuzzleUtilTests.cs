/*
 * Covers the helpers that translate product numbers, pick at random and search the board. The
 * first two groups need no board, while the searches run on small boards written as text.
 */
namespace GameLib.Tests;

public sealed class PuzzleUtilTests
{
    [Fact]
    public void ReadsProductNumbers()
    {
        Assert.Equal(EBlockProductID.Square3, PuzzleUtil.GetProductIDInType(EBlockType.BombSquare, EMatchType.Type_3));
        // A rainbow has no version for a colour, so asking for one gives 0 and not some
        // neighbouring product.
        Assert.Equal(0, (int)PuzzleUtil.GetProductIDInType(EBlockType.SbombRainbow, EMatchType.Type_3));
        Assert.Equal(EBlockType.None, PuzzleUtil.GetBlockTypeByProductID(EBlockProductID.None));
        Assert.Equal(EBlockGroup.Sbomb, PuzzleUtil.GetBlockGroupByProductID(EBlockProductID.Rainbow));
        Assert.Equal([EBlockType.ShieldHalfCapsule, EBlockType.ShieldWholeCapsule], PuzzleUtil.GetBlockTypesInGroup(EBlockGroup.Shield));
        Assert.Equal([5, -1], new[] { EMatchType.Type_6, EMatchType.None }.Select(PuzzleUtil.GetArrayIndexByMatchType));
    }

    [Fact]
    public void PicksWithoutRepeating()
    {
        using var world = new World();
        // Both bounds are included: three picks from 3 to 5 must return all three numbers. They
        // are sorted because their order is random.
        Assert.Equal([3, 4, 5], PuzzleUtil.PickRandomNumbersInRange(3, 3, 5).Order());
        Assert.Equal(2, PuzzleUtil.PickRandomNumbersInRange(0, 9, 2).Distinct().Count());
        // With nothing to choose from, be it an empty list or a filter that refuses everything,
        // the answer is None.
        Assert.Equal(EMatchType.None, PuzzleUtil.GetElementRandomlyOnList<EMatchType>([]));
        Assert.Equal(EBlockProductID.None, PuzzleUtil.GetProductIDInTypeRandomly(EBlockType.Norm, static _ => false));
    }

    [Fact]
    public void FindsWhatLiesOnTheBoard()
    {
        using var board = new TestBoard("2 2 4 4 R V3 S1");
        // The lock takes S1 out of the search, which leaves V3 as the only bomb found.
        board[6, 0].block!.Lock();
        // Colours 2 and 4 both lie there twice, and the answer is 2.
        Assert.Equal(EMatchType.Type_2, PuzzleUtil.FindMostBlockTypeOnBoard());
        Assert.Equal(EBlockType.BombVert, PuzzleUtil.FindBombsInDescendingOrderOfPriorityOnBoard(out var bombs));
        Assert.Equal([board[5, 0].block!], bombs);
        // Normal blocks and bombs are no targets for a replacement, so the search fails on this
        // board.
        Assert.False(PuzzleUtil.TryFindMainBlockReplacementTarget(out _));
    }

    [Fact]
    public void AnEmptyCellGetsAPlaceHolder()
    {
        using var board = new TestBoard("2 x b1");
        // Up to five targets are wanted, and one is enough for success: the cell written as x. The
        // normal block and the box are passed over.
        Assert.True(PuzzleUtil.TryFindMainBlockReplacementTargets(out var targets, 5));
        Assert.Equal((board[1, 0], EBlockProductID.PlaceHolder), (targets.Single().baseTile, targets[0].productID));
    }

    [Fact]
    public void ABlockSlidesOnlyWhereNothingElseWillCome()
    {
        using var board = new TestBoard("""
            - v v v
            1 b1 . .
            . . . .
            """);
        // The box above the hole cuts it off from its spawner, so nothing will fall in from above
        // and the 1 may slide there.
        Assert.True(PuzzleUtil.TryCheckDiagonalMovePossible(board[0, 0], Vector2IntEx.rightdown, out var hole));
        Assert.Equal(board[1, 1], hole);
        Assert.True(PuzzleUtil.FlowUpstreamIsClosed(board[1, 1]));
        Assert.False(PuzzleUtil.FlowUpstreamIsClosed(board[2, 1]));
        // The cell diagonally below the box still gets blocks from its own spawner, so no slide is
        // allowed into it.
        Assert.False(PuzzleUtil.TryCheckDiagonalMovePossible(board[1, 0], Vector2IntEx.rightdown, out _));
        // To the right of the last column there is no cell. The variable still holds the earlier
        // hole, so the null shows that a failed search clears it.
        Assert.False(PuzzleUtil.TryCheckDiagonalMovePossible(board[3, 0], Vector2IntEx.rightdown, out hole));
        Assert.Null(hole);
    }
}
