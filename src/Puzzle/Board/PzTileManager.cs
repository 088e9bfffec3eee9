/*
 * Lends tiles, rails, rims and masks from one pool per tile type and keeps a list of all pieces
 * now on loan. Rent draws from the pool of the wanted type, and a piece goes back to the pool that
 * its own type names. The pools are made from tilePrefabs when the component first wakes, so
 * nothing can be rented before that.
 */
namespace GameLib.Puzzle;

/// <summary>Lends out the pieces that boards are made of.</summary>
public sealed class PzTileManager : SingleComponent<PzTileManager>
{
    /// <summary>How many unused pieces of a kind outlast a board: this share of them, but never fewer than the minimum.</summary>
    private const float KeptShare = 0.7f;
    private const int KeptMinimum = 50;

    private readonly Dictionary<EWorldTileType, BaseTilePool> pools = [];
    private readonly List<BaseTile> rented = [];

    public IReadOnlyDictionary<EWorldTileType, BaseTilePool> Pools => pools;

    public TilePrefab[] tilePrefabs { get; init; } =
    [
        new(EWorldTileType.Ground_C, WorldTile.Compose),
        new(EWorldTileType.Ground_Mask, static o => o.Add<BaseTile>()),
        new(EWorldTileType.Ground_Outline, OutlineTile.Compose),
        new(EWorldTileType.Ground_Outline_Danger, OutlineTile.Compose),
        new(EWorldTileType.Ground_VisibleMask, static o => o.Add<BaseTile>()),
        new(EWorldTileType.Rail, RailTile.Compose),
    ];

    public BaseTile Rent(EWorldTileType type, Cell cell)
    {
        // A type without an entry in tilePrefabs has no pool, and the lookup throws.
        var tile = pools[type].Rent();
        tile.Init(type, cell);
        rented.Add(tile);
        return tile;
    }

    public void Return(BaseTile tile)
    {
        // A piece that isn't on loan, such as one given back twice, is ignored, so it can't enter
        // its pool a second time.
        if (rented.Remove(tile)) pools[tile.type].Return(tile);
    }

    public void ReturnAll(bool pool_shrink)
    {
        // Return would remove entries from the list while this loop runs over it, so the pools are
        // called directly and the list is cleared afterwards.
        foreach (var tile in rented) pools[tile.type].Return(tile);
        rented.Clear();
        if (!pool_shrink) return;
        foreach (var pool in pools.Values) pool.Shrink(KeptShare, KeptMinimum);
    }

    protected override void OnFirstWake()
    {
        foreach (var prefab in tilePrefabs)
        {
            var home = new SceneObject($"Pool <{prefab.Type}>", Object);
            home.Add(new DrawGroup { Order = BoardOrder.Of(prefab.Type) });
            pools.Add(prefab.Type, new BaseTilePool(prefab, home));
        }
    }
}
