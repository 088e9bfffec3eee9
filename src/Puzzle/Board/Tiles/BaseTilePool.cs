namespace GameLib.Puzzle;

/// <summary>The pieces of one kind.</summary>
public sealed class BaseTilePool(TilePrefab prefab, SceneObject home) : Pool<BaseTile>(Factory(prefab, home), home)
{
    public EWorldTileType tileType => prefab.Type;

    protected override void BeforeReturn(BaseTile item)
    {
        // The piece may still be moving along the rails.
        item.Object.CancelTweens();
        item.Reset();
    }

    private static Func<BaseTile> Factory(TilePrefab prefab, SceneObject home)
    {
        var made = 0;
        return () =>
        {
            var tile = prefab.Compose(new SceneObject($"{prefab.Type}_{++made}", home));
            tile.type = prefab.Type;
            return tile;
        };
    }
}
