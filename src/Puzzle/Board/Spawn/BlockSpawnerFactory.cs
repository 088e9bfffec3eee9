/*
 * Lends spawners to the board and answers questions by walking the list of those now lent out.
 * Rent takes one from the pool, clears its former state through Init and lists it; Return and
 * ReturnAll take it off the list again. The counts add up each listed spawner's own history, so
 * what a spawner brought in drops out of them once it is returned. OnFirstWake makes the pool, so
 * it must have run before the first Rent.
 */
namespace GameLib.Puzzle;

/// <summary>The pool of the board's spawners, and questions about what they have spawned and can spawn.</summary>
public sealed class BlockSpawnerFactory : SingleComponent<BlockSpawnerFactory>
{
    private const int KeptIdle = 10;

    private readonly List<BlockSpawner> rented = [];
    private Pool<BlockSpawner> pool = null!;

    public BlockSpawner Rent(Cell _local_place)
    {
        var spawner = pool.Rent();
        spawner.Init(_local_place);
        rented.Add(spawner);
        return spawner;
    }

    public void Return(BlockSpawner? _sp)
    {
        // Remove tells whether the spawner was still on the list, so a null or a repeated return
        // never reaches the pool.
        if (_sp != null && rented.Remove(_sp)) pool.Return(_sp);
    }

    public void ReturnAll(bool _pool_shrink)
    {
        foreach (var spawner in rented) pool.Return(spawner);
        rented.Clear();
        if (_pool_shrink) pool.Shrink(0, KeptIdle);
    }

    public int GetCurSpawnedCount(EBlockType _type)
    {
        var count = 0;
        foreach (var spawner in rented)
        {
            foreach (var (_, product) in spawner.spawnedList)
            {
                if (product.Type() == _type)
                    count++;
            }
        }
        return count;
    }

    public int GetCurSpawnedCount(EBlockProductID _product_id)
    {
        var count = 0;
        foreach (var spawner in rented)
        {
            foreach (var (_, product) in spawner.spawnedList)
            {
                if (product == _product_id)
                    count++;
            }
        }
        return count;
    }

    public int GetCurSpawnedCountOnTurn(int _turn_cnt, EBlockType _type)
    {
        var count = 0;
        foreach (var spawner in rented)
        {
            // The list is in order of turns, and only the latest are asked for.
            var list = spawner.spawnedList;
            // With turns 3, 4, 4, 5 on the list and 4 asked for, the walk passes over 5, looks at
            // both 4s and stops at 3.
            for (var i = list.Count - 1; i >= 0 && list[i].turn >= _turn_cnt; i--)
            {
                if (list[i].turn == _turn_cnt && list[i].product.Type() == _type)
                    count++;
            }
        }
        return count;
    }

    /// <summary>Whether a spawner can still bring a block that the mission counts.</summary>
    public bool Spawnable(EBlockRemovalGroup _removal_group)
    {
        // One type shared by the group and a single spawner is enough.
        var types = PuzzleLevelUtil.missionRemovalBlocks[_removal_group];
        return rented.Exists(spawner => types.Any(spawner.spawnableBlockTypes.Contains));
    }

    public bool Spawnable(IEnumerable<BaseBlock> _blocks) => _blocks.Any(block => Spawnable(block.productID));

    public bool Spawnable(EBlockProductID _product_id)
    {
        foreach (var spawner in rented)
        {
            if (spawner.spawnableBlockProducts.Contains(_product_id))
                return true;
        }
        return false;
    }

    protected override void OnFirstWake()
    {
        // The closure keeps this count, so names run BlockSpawner_0, BlockSpawner_1 and so on.
        var made = 0;
        pool = new Pool<BlockSpawner>(() => new SceneObject($"BlockSpawner_{made++}", Object).Add<BlockSpawner>(), Object);
    }
}
