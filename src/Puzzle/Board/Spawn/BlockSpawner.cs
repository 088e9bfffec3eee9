namespace GameLib.Puzzle;

/// <summary>
/// Feeds new blocks into one cell of the board whenever it is empty. What it may choose from is in
/// BlockSpawner.Rules.
/// </summary>
public sealed partial class BlockSpawner : Component
{
    public enum SpawnMode
    {
        /// <summary>By the level's rules.</summary>
        Pattern,
        /// <summary>Normal blocks only, once the mission is met.</summary>
        AfterClear,
    }

    private readonly List<(int turn, EBlockProductID product)> spawned = [];

    /// <summary>Everything it has spawned on this board, and in which turn.</summary>
    public IReadOnlyList<(int turn, EBlockProductID product)> spawnedList => spawned;

    /// <summary>The cell it feeds; without one it rests.</summary>
    public WorldTile? targetTile_ { get; set; }

    /// <summary>The step by which its blocks enter the board.</summary>
    public Cell spawnDir_ { get; set; }

    /// <summary>Its own cell, one step before the one it feeds.</summary>
    public Cell localPlace { get; private set; }

    public SpawnMode spawnMode { get; set; }

    public void Init(Cell _local_place)
    {
        SetPosition(_local_place);
        ForgetRules();
        spawned.Clear();
        spawnMode = SpawnMode.Pattern;
        targetTile_ = null;
        spawnDir_ = Cell.Zero;
    }

    public void SetPosition(Cell _local_place)
    {
        localPlace = _local_place;
        Object.Position = PzlBoardManager.instance.CellToWorld(_local_place);
    }

    /// <summary>Whether a new block can enter the cell and land. Where cells lead in a closed ring, none can: nothing moves there.</summary>
    public bool IsSpawnPossible() => targetTile_ is { isVacant: true, flow: not null };

    /// <summary>One frame: at most one new block.</summary>
    public void _Update()
    {
        if (!IsSpawnPossible()) return;
        if (spawnMode == SpawnMode.AfterClear) SpawnAfterClear();
        else SpawnByPattern();
    }

    public bool Spawn(EBlockProductID _id)
    {
        if (!IsSpawnPossible()) return false;
        var former = targetTile_!.formerBlock;
        if (BlockManager.instance.Rent(_id, targetTile_, Object.Position) is not { } block) return false;
        if (block is MainBlock falling)
        {
            falling.moveDir = spawnDir_;
            // It follows the block ahead at the same speed.
            falling.spd = former?.spd ?? 0;
        }
        block._Update();
        spawned.Add((PuzzleManager.instance.accumTurns.CurrentValue, block.productID));
        return true;
    }
}
