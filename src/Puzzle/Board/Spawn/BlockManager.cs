using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>The pools of all blocks, and the stream of those that explode.</summary>
public sealed class BlockManager : SingleComponent<BlockManager>
{
    private const int KeptIdle = 25;

    private readonly Dictionary<EBlockProductID, BlockPool> pools = [];
    private readonly List<BaseBlock> rented = [];
    private readonly Subject<BaseBlock> blockRented = new(), blockReturned = new();

    public BlockTemplate[] blockPrefabs { get; init; } = [.. BlockTemplates.All];

    /// <summary>The blocks on the board, oldest first.</summary>
    public IReadOnlyList<BaseBlock> rentedBlocks => rented;

    /// <summary>The material of blocks on a dark stage.</summary>
    public Material disabledBlockMaterial { get; } = new() { Grey = 0.85f, Tint = new Vector4(0.45f, 0.45f, 0.6f, 1) };

    /// <summary>The number of opponents' blocks on the board.</summary>
    public int impedimentCount { get; private set; }

    /// <summary>Takes a block from its pool, for a cell or, without one, in the air; null for a product without a template.</summary>
    public BaseBlock? Rent(EBlockProductID _product_id, WorldTile? _t, Vector3 _pos)
    {
        if (!pools.TryGetValue(_product_id, out var pool)) return null;
        var block = pool.Rent();
        block.Init(_t, _pos);
        rented.Add(block);
        block.BeginLife();
        if (block.blockType == EBlockType.StobstImpediment) impedimentCount++;
        blockRented.OnNext(block);
        return block;
    }

    public void Return(BaseBlock? _blk)
    {
        if (_blk == null || !rented.Remove(_blk)) return;
        if (_blk.blockType == EBlockType.StobstImpediment) impedimentCount--;
        pools[_blk.productID].Return(_blk);
        blockReturned.OnNext(_blk);
    }

    public void ReturnAll(bool _pool_shrink)
    {
        // Returning a block ends its routines, which may return others in turn.
        var all = rented.ToArray();
        rented.Clear();
        impedimentCount = 0;
        foreach (var block in all) pools[block.productID].Return(block);
        if (!_pool_shrink) return;
        foreach (var pool in pools.Values) pool.Shrink(0, KeptIdle);
    }

    public Observable<BaseBlock> ObsBlockRented() => blockRented;

    public Observable<BaseBlock> ObsBlockReturned() => blockReturned;

    public Observable<BlockExploInfo> OnBlockExploAsObservable() => Object.On<BlockExploInfo>();

    public Observable<AdjBlockHitInfo> OnAdjBlockHitAsObservable() => Object.On<AdjBlockHitInfo>();

    public void SendExplodedEvent(BaseBlock _block) => Object.Send(new BlockExploInfo(_block));

    protected override void OnFirstWake()
    {
        foreach (var prefab in blockPrefabs)
        {
            var home = new SceneObject($"Pool <{prefab.Product}>", Object);
            home.Add(new DrawGroup { Order = BoardOrder.Of(prefab.Product.Layer()) });
            pools.Add(prefab.Product, new BlockPool(prefab, home));
        }
    }

    protected override void OnStart() =>
        PzlBoardManager.instance.OnTileHitAsObservable().Subscribe(this, static (hit, manager) => manager.HoldEmptyCell(hit.tile)).AddTo(this);

    protected override void OnLastDestroy()
    {
        blockRented.Dispose();
        blockReturned.Dispose();
    }

    private void HoldEmptyCell(WorldTile? tile)
    {
        if (tile is { block: null }) Rent(EBlockProductID.Dummy, tile, tile.Object.Position);
    }
}
