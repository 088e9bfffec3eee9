namespace GameLib.Puzzle;

/// <summary>The blocks that a mission asks for, and how a rocket can help to get them.</summary>
internal sealed class RocketMission
{
    /// <summary>How far ahead of a coffee, in cells, a rocket clears an obstacle out of its way.</summary>
    private const int ShortWay = 2;

    private readonly List<BaseBlock> reachable = [];
    private readonly bool isAnyInTheDark;

    /// <param name="isWanted">Which main blocks count.</param>
    /// <param name="mustBeFree">Whether the searches leave out blocks in cells whose topmost block a rocket can't hit.</param>
    public RocketMission(Func<BaseBlock, bool> isWanted, bool mustBeFree = true)
    {
        foreach (var tile in PzlBoardManager.instance.AllTilesQuery())
        {
            if (tile.GetMainBlock() is not { } block || !isWanted(block)) continue;
            Blocks.Add(block);
            if (!tile.IsEnabledTile()) isAnyInTheDark = true;
            else if (!mustBeFree || tile.block!.isReplacable) reachable.Add(block);
        }
    }

    public List<BaseBlock> Blocks { get; } = [];

    /// <summary>The blocks that the level's mission counts, and those of one more type if it is given.</summary>
    public static RocketMission OfLevel(EBlockType also = EBlockType.None)
    {
        var types = PuzzleLevelUtil.missionRemovalBlocks[MyPuzzleLevel.instance.missionBlockRmvGrp];
        return new RocketMission(block => block.isReplacable && (block.blockType == also || types.Contains(block.blockType)));
    }

    public BaseBlock? Find(Func<BaseBlock, bool> condition) => PuzzleUtil.GetRandomBlockFromQuery(reachable.Where(condition));

    public BaseBlock? FindOnTop() => Find(static block => block.IsTopmostOnTile());

    /// <summary>A block of one type on top of a wanted block's cell.</summary>
    public BaseBlock? Find(EBlockType type) =>
        SquareBombBehaviour.GetValidBlockRandomly(type, reachable.Select(static block => block.baseTile!));

    /// <summary>A chain that binds one of the wanted blocks.</summary>
    public BaseBlock? FindChain() => Find(EBlockType.BindChain);

    /// <summary>A power block, if some wanted blocks lie on a dark stage.</summary>
    public BaseBlock? FindSwitch() =>
        isAnyInTheDark ? SquareBombBehaviour.GetValidBlockRandomly(EBlockType.ObstPower, null, false) : null;

    /// <summary>The nearest obstacle below a coffee on its way out.</summary>
    public BaseBlock? FindInTheWay()
    {
        var nearest = new List<BaseBlock>();
        var shortest = ShortWay;
        foreach (var coffee in reachable)
        {
            if (coffee.blockType == EBlockType.StobstDripper) continue;
            var steps = 1;
            for (var tile = coffee.baseTile!.nextLink; tile != null && steps <= shortest; tile = tile.nextLink, steps++)
            {
                if (!tile.IsEnabledTile() || tile.isVacant || !tile.block!.isReplacable) continue;
                if (steps < shortest) nearest.Clear();
                shortest = steps;
                nearest.Add(tile.block);
                break;
            }
        }
        return PuzzleUtil.GetRandomBlockFromQuery(nearest);
    }
}
