namespace GameLib.Puzzle;

/// <summary>Finds blocks on the enabled cells of the board.</summary>
public static partial class PuzzleUtil
{
    public static BaseBlock[] FindBlocksOnBoard(EBlockType type) => [.. BlocksOnBoard(type)];

    public static BaseBlock? FindFirstBlockOnBoard(EBlockType type) => BlocksOnBoard(type).FirstOrDefault();

    /// <summary>The weakest kind of bomb that lies on the board, with all of its kind.</summary>
    public static EBlockType FindBombsInDescendingOrderOfPriorityOnBoard(out BaseBlock[] blocks)
    {
        foreach (var bomb in BombTemplates.All)
        {
            blocks = FindBlocksOnBoard(bomb.Type);
            if (blocks.Length > 0) return bomb.Type;
        }
        blocks = [];
        return EBlockType.None;
    }

    /// <summary>The colour with the most blocks; none on a board without colours.</summary>
    public static EMatchType FindMostBlockTypeOnBoard()
    {
        Span<int> counts = stackalloc int[matchTypeArray.Length + 1];
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.GetMainBlock() is { isReplacable: true } and IMatch coloured)
                counts[(int)coloured.MatchType()]++;
        }
        counts[0] = 0;
        var most = EMatchType.None;
        foreach (var colour in matchTypeArray)
        {
            if (counts[(int)colour] > counts[(int)most])
                most = colour;
        }
        return most;
    }

    private static IEnumerable<BaseBlock> BlocksOnBoard(EBlockType type)
    {
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is { isReplacable: true } block && block.blockType == type)
                yield return block;
        }
    }
}
