using System.Diagnostics.CodeAnalysis;

namespace GameLib.Puzzle;

/// <summary>
/// Finds matches. The pattern tests ask about a block where it stands or, with a direction, as if it had just been
/// swapped one cell that way. They name the others of the pattern, or null when there is none.
/// </summary>
public static partial class PuzzleMatch
{
    /// <summary>Five or more in a line.</summary>
    public static bool CheckStraight5Match(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3, [NotNullWhen(true)] out BaseBlock? b4, ICollection<BaseBlock>? exceptions = null)
    {
        var found = Row(block, to, exceptions);
        if (found.Count < 4) found = Column(block, to, exceptions);
        if (found.Count < 4) found = default;
        (b1, b2, b3, b4) = (found.First, found.Second, found.Third, found.Fourth);
        return b1 != null;
    }

    /// <summary>An L, a T or a cross with the block at the junction.</summary>
    public static bool CheckSum5Match(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3, [NotNullWhen(true)] out BaseBlock? b4, ICollection<BaseBlock>? exceptions = null)
    {
        var row = Row(block, to, exceptions);
        var column = Column(block, to, exceptions);
        if (row.Count < 2 || column.Count < 2) row = column = default;
        (b1, b2, b3, b4) = (row.First, row.Second, column.First, column.Second);
        return b1 != null;
    }

    /// <summary>Four or more in a row.</summary>
    public static bool CheckHoriStraight4Match(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3, ICollection<BaseBlock>? exceptions = null) =>
        TakeThree(Row(block, to, exceptions), out b1, out b2, out b3);

    /// <summary>Four or more in a column.</summary>
    public static bool CheckVertStraight4Match(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3, ICollection<BaseBlock>? exceptions = null) =>
        TakeThree(Column(block, to, exceptions), out b1, out b2, out b3);

    /// <summary>Three or more in a line.</summary>
    public static bool Check3Match(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        ICollection<BaseBlock>? exceptions = null)
    {
        var found = Row(block, to, exceptions);
        if (found.Count < 2) found = Column(block, to, exceptions);
        if (found.Count < 2) found = default;
        (b1, b2) = (found.First, found.Second);
        return b1 != null;
    }

    /// <summary>A square of four.</summary>
    public static bool CheckSquareMatch(
        BaseBlock block, Cell to, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3, ICollection<BaseBlock>? exceptions = null)
    {
        if (TryBegin(block, to, out var colour, out var start))
        {
            foreach (var square in squares)
            {
                // These squares contain the cell that the swapped block came from.
                if (to != Cell.Zero && (to.X == -square.Corner.X || to.Y == -square.Corner.Y)) continue;
                var found = Square(colour, start, square, exceptions, false);
                if (found.Count == 3) return TakeThree(found, out b1, out b2, out b3);
            }
        }
        b1 = b2 = b3 = null;
        return false;
    }

    /// <summary>Whether a block of a colour on a cell would complete a square or a line of three.</summary>
    public static bool CanMatchOccur(EMatchType colour, WorldTile start) =>
        CheckAllSquareMatch(colour, start, null, false) || CheckAll3Match(colour, start, null, false);

    /// <summary>Whether a colour on a cell completes a line; adds the others of each line.</summary>
    public static bool CheckAll3Match(EMatchType colour, WorldTile start, List<BaseBlock>? list, bool ignoreStable)
    {
        var isRow = IsLine(colour, start, Cell.Left, list, ignoreStable);
        return IsLine(colour, start, Cell.Up, list, ignoreStable) || isRow;
    }

    /// <summary>Whether a colour on a cell completes any square; adds the others of each square.</summary>
    public static bool CheckAllSquareMatch(EMatchType colour, WorldTile start, List<BaseBlock>? list, bool ignoreStable)
    {
        var isAny = false;
        foreach (var square in squares)
        {
            var found = Square(colour, start, square, null, ignoreStable);
            if (found.Count < 3) continue;
            isAny = true;
            list?.Add(found.First!);
            list?.Add(found.Second!);
            list?.Add(found.Third!);
        }
        return isAny;
    }

    private static bool TakeThree(
        MatchLine found, [NotNullWhen(true)] out BaseBlock? b1, [NotNullWhen(true)] out BaseBlock? b2,
        [NotNullWhen(true)] out BaseBlock? b3)
    {
        if (found.Count < 3) found = default;
        (b1, b2, b3) = (found.First, found.Second, found.Third);
        return b1 != null;
    }
}
