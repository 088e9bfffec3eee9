using System.Diagnostics.CodeAnalysis;

namespace GameLib.Puzzle;

/// <summary>Chooses where effects may put new blocks on the board.</summary>
public static partial class PuzzleUtil
{
    /// <summary>An empty cell, or one whose block a spawner can replace.</summary>
    public static bool MainBlockReplCondition(WorldTile tile) =>
        tile.isVacant || tile.block switch
        {
            NormBlock { isReplacable: true } block => BlockSpawnerFactory.instance.Spawnable(block.productID),
            DummyBlock block => block.isReplacable,
            _ => false,
        };

    /// <summary>An empty cell, or one whose coloured block or bomb rests.</summary>
    public static bool ImpedimentBlockReplCondition(WorldTile tile) =>
        tile.isVacant || tile.block is { isReplacable: true, state: BaseBlock.State.Land } block && block switch
        {
            NormBlock => BlockSpawnerFactory.instance.Spawnable(block.productID),
            BombBlock or RainbowBomb => true,
            _ => false,
        };

    /// <summary>Finds every enabled cell that meets the condition, in random order.</summary>
    public static bool TryFindBlockReplCandiTiles(Func<WorldTile, bool> condition, [NotNullWhen(true)] out WorldTile[]? tiles)
    {
        tiles = [.. PzlBoardManager.instance.EnabledAllTilesQuery().Where(condition)];
        World.Current.Random.Shuffle(tiles);
        if (tiles.Length == 0) tiles = null;
        return tiles != null;
    }

    /// <summary>Finds the main block of a random cell that meets the condition, or puts a place holder where there is none.</summary>
    public static bool TryFindBlockReplacementTarget(Func<WorldTile, bool> condition, [NotNullWhen(true)] out BaseBlock? block)
    {
        block = TryFindBlockReplacementTargets(condition, out var blocks, 1) ? blocks[0] : null;
        return block != null;
    }

    public static bool TryFindBlockReplacementTargets(
        Func<WorldTile, bool> condition, [NotNullWhen(true)] out BaseBlock[]? blocks, int count)
    {
        blocks = TryFindBlockReplCandiTiles(condition, out var tiles) ? [.. tiles.Take(count).Select(MainBlockOrPlaceHolder)] : null;
        return blocks != null;
    }

    public static bool TryFindMainBlockReplacementTarget([NotNullWhen(true)] out BaseBlock? block) =>
        TryFindBlockReplacementTarget(MainBlockReplCondition, out block);

    public static bool TryFindMainBlockReplacementTargets([NotNullWhen(true)] out BaseBlock[]? blocks, int count) =>
        TryFindBlockReplacementTargets(MainBlockReplCondition, out blocks, count);

    public static bool TryFindImpedimentReplacementTargets([NotNullWhen(true)] out BaseBlock[]? blocks, int count) =>
        TryFindBlockReplacementTargets(ImpedimentBlockReplCondition, out blocks, count);

    public static bool TryFindMainBlockReplCandiTiles([NotNullWhen(true)] out WorldTile[]? tiles) =>
        TryFindBlockReplCandiTiles(MainBlockReplCondition, out tiles);

    private static BaseBlock MainBlockOrPlaceHolder(WorldTile tile) =>
        tile.GetMainBlock() ?? BlockManager.instance.Rent(EBlockProductID.PlaceHolder, tile, tile.Object.Position)!;
}
