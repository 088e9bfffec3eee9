namespace GameLib.Puzzle;

/// <summary>One hit on one cell.</summary>
public readonly record struct TileHitInfo(WorldTile? tile, HitSourceData hitSrcData)
{
    public static TileHitInfo empty { get; } = new(null, HitSourceData.empty);
}
