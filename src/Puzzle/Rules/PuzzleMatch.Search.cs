/*
 * Counts the blocks of one colour around a cell, in lines and in squares of two by two. Row and
 * Column test a block as if it had moved by a step: TryBegin settles its colour and start cell,
 * then MatchRecursively walks both ways from there. IsLine and Square take the colour and start
 * cell from their caller instead. The start cell itself isn't counted, so two finds make a line of
 * three, and three finds make a square.
 */
namespace GameLib.Puzzle;

/// <summary>Walks the board for blocks of one colour.</summary>
public static partial class PuzzleMatch
{
    // The other cells of the squares that a cell belongs to, in the order in which they are tried and named.
    private static readonly (Cell Corner, Cell Second, Cell Third)[] squares =
    [
        (Vector2IntEx.leftup, Cell.Up, Cell.Left),
        (Vector2IntEx.rightup, Cell.Up, Cell.Right),
        (Vector2IntEx.rightdown, Cell.Right, Cell.Down),
        (Vector2IntEx.leftdown, Cell.Down, Cell.Left),
    ];

    /// <summary>Whether a block counts as one of a colour.</summary>
    public static bool IsBlockMatched(EMatchType colour, BaseBlock? block, ICollection<BaseBlock>? exceptions, bool ignoreStable) =>
        colour != EMatchType.None && block is IMatch coloured && coloured.MatchType() == colour
        && block.baseTile is { } tile && tile.IsEnabledTile() && block.isReplacable
        && (ignoreStable || block.state == BaseBlock.State.Land)
        && exceptions?.Contains(block) != true;

    /// <summary>
    /// The sum of the distances decides: (0, 1) gives 1 and passes, (0, 0) passes too, but the
    /// diagonal (1, 1) gives 2 and fails.
    /// </summary>
    public static bool IsFourOrZeroDirection(Cell offset) => Math.Abs(offset.X) + Math.Abs(offset.Y) <= 1;

    /// <summary>Whether a block may be swapped onto a cell.</summary>
    public static bool IsValidCheckStartTile(WorldTile? tile) =>
        tile != null && (tile.isVacant || tile.block is ISwipe or PlaceHolderBlock { allowMatch: true });

    /// <summary>
    /// Read the start cell only after a true result: it may be null otherwise, as when the step
    /// leads off the board.
    /// </summary>
    private static bool TryBegin(BaseBlock block, Cell to, out EMatchType colour, out WorldTile start)
    {
        (colour, start) = (EMatchType.None, null!);
        if (!IsFourOrZeroDirection(to) || block is not IMatch coloured || block.baseTile is not { } tile) return false;
        colour = coloured.MatchType();
        start = PzlBoardManager.instance.GetTile(tile, to)!;
        return colour != EMatchType.None && IsValidCheckStartTile(start);
    }

    private static MatchLine Row(BaseBlock block, Cell to, ICollection<BaseBlock>? exceptions) =>
        Line(block, to, Cell.Left, exceptions);

    private static MatchLine Column(BaseBlock block, Cell to, ICollection<BaseBlock>? exceptions) =>
        Line(block, to, Cell.Up, exceptions);

    /// <summary>
    /// A move that can't begin gives a count of 0, just like one without matching neighbours.
    /// </summary>
    private static MatchLine Line(BaseBlock block, Cell to, Cell first, ICollection<BaseBlock>? exceptions)
    {
        var found = new MatchLine();
        if (!TryBegin(block, to, out var colour, out var start)) return found;
        // Skips the direction that the block came from.
        if (to != -first) MatchRecursively(start, colour, first, ref found, null, exceptions, false);
        // In a Row with a step to the right, the walk to the left is skipped, since it would meet
        // the block itself, and only this one runs. A zero step runs both.
        if (to != first) MatchRecursively(start, colour, -first, ref found, null, exceptions, false);
        return found;
    }

    private static bool IsLine(EMatchType colour, WorldTile start, Cell first, List<BaseBlock>? list, bool ignoreStable)
    {
        var found = new MatchLine();
        var before = list?.Count ?? 0;
        MatchRecursively(start, colour, first, ref found, list, null, ignoreStable);
        MatchRecursively(start, colour, -first, ref found, list, null, ignoreStable);
        if (found.Count >= 2) return true;
        // Takes back only what this call added: a list that held 3 blocks and gained 1 returns to
        // 3.
        list?.RemoveRange(before, list.Count - before);
        return false;
    }

    /// <summary>Collects blocks of a colour from a cell's neighbour on, until one is different.</summary>
    private static void MatchRecursively(
        WorldTile start, EMatchType colour, Cell offset, ref MatchLine found, List<BaseBlock>? all,
        ICollection<BaseBlock>? exceptions, bool ignoreStable)
    {
        var board = PzlBoardManager.instance;
        for (var tile = board.GetTile(start, offset); tile != null; tile = board.GetTile(tile, offset))
        {
            // An empty cell ends the walk just as another colour does, so a line has no gaps.
            if (tile.block is not { } block || !IsBlockMatched(colour, block, exceptions, ignoreStable)) return;
            found.Add(block);
            // MatchLine names no more than four blocks; this list gets the whole line.
            all?.Add(block);
        }
    }

    private static MatchLine Square(
        EMatchType colour, WorldTile start, (Cell Corner, Cell Second, Cell Third) square,
        ICollection<BaseBlock>? exceptions, bool ignoreStable)
    {
        var found = new MatchLine();
        TakeIfMatched(square.Corner, ref found);
        // The count shows whether the previous cell matched, so the search stops at the first
        // miss. Only a count of 3 means a full square; 1 or 2 is a partial one.
        if (found.Count == 1) TakeIfMatched(square.Second, ref found);
        if (found.Count == 2) TakeIfMatched(square.Third, ref found);
        return found;

        void TakeIfMatched(Cell step, ref MatchLine into)
        {
            if (PzlBoardManager.instance.GetBlockOnTile(start, step) is { } block
                && IsBlockMatched(colour, block, exceptions, ignoreStable))
            {
                into.Add(block);
            }
        }
    }
}
