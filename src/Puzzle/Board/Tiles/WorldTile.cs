namespace GameLib.Puzzle;

/// <summary>
/// A playable cell. It holds up to six blocks stacked in layers, knows where its blocks flow to, and takes the hits
/// aimed at the cell.
/// </summary>
public sealed partial class WorldTile : BaseTile
{
    /// <summary>The slots from the bottom up. A cell with blocks only below MAIN counts as vacant.</summary>
    public enum Layer { NEARGROUND, FIGURE, FLOOR, MAIN, BIND, SEAL }

    private readonly BaseBlock?[] slots = new BaseBlock?[6];

    /// <summary>The step by which blocks leave the cell; zero when they stay.</summary>
    public Cell flowDir { get; set; }

    /// <summary>The step by which a spawner feeds the cell; zero when none does.</summary>
    public Cell spawnDir { get; set; }

    public bool isLocked { get; set; }

    /// <summary>A dark stage cell, which joins the play when it is lit.</summary>
    public bool hasPowerSwitch { get; set; }

    /// <summary>Whether the cell moves along rails.</summary>
    public bool isFloating { get; set; }

    /// <summary>The next cell downstream.</summary>
    public WorldTile? nextLink { get; internal set; }

    /// <summary>The next cell upstream.</summary>
    public WorldTile? prevLink { get; internal set; }

    /// <summary>The falling block that left this cell last and has not moved on yet.</summary>
    public MainBlock? formerBlock { get; private set; }

    public bool linkChecked { get; set; }

    /// <summary>The flow that holds the cell; null in a closed ring.</summary>
    internal List<WorldTile>? flow { get; set; }

    /// <summary>For a warp entrance: where its blocks come out.</summary>
    public Cell warpOutPos { get; set; }

    /// <summary>Whether the opening deal and the shuffles leave the cell empty.</summary>
    public bool forceEmpty { get; set; }

    public BaseBlock? block
    {
        get
        {
            for (var layer = slots.Length - 1; layer >= 0; layer--)
            {
                if (slots[layer] is { } found)
                    return found;
            }
            return null;
        }
    }

    public bool isVacant => slots[(int)Layer.MAIN] == null && slots[(int)Layer.BIND] == null && slots[(int)Layer.SEAL] == null;

    public bool isSpawnSpot => !spawnDir.IsZero;

    public bool isHead => nextLink == null;

    public bool isTail => prevLink == null;

    public BaseBlock? GetBlock(Layer layer) => slots[(int)layer];

    public BaseBlock? GetMainBlock() => GetBlock(Layer.MAIN);

    public BaseBlock? GetFloorBlock() => GetBlock(Layer.FLOOR);

    public BaseBlock? GetFigureBlock() => GetBlock(Layer.FIGURE);

    public BaseBlock? GetBindBlock() => GetBlock(Layer.BIND);

    public BaseBlock? GetHitPossibleBlock() => block is { isHitPossible: true } top ? top : null;

    public bool IsEnabledTile() => !isLocked && (!hasPowerSwitch || litStageTile.IsShown);

    public bool HitByItemPossible() => block is { isReplacable: true };

    /// <summary>The number of cells from here up the flow, this one included.</summary>
    public int GetFlowDepth()
    {
        var depth = 1;
        // In a ring the links lead back here.
        for (var up = prevLink; up != null && up != this; up = up.prevLink) depth++;
        return depth;
    }

    public void AddBlock(BaseBlock? added)
    {
        if (added != null) slots[(int)added.Layer()] = added;
    }

    public void RemoveBlock(Layer layer) => slots[(int)layer] = null;

    public void SetFormerBlock(MainBlock? former) => formerBlock = former;

    public void Lock() => isLocked = true;

    public void Unlock() => isLocked = false;

    /// <summary>Clears the slots without notifying the blocks.</summary>
    public void ResetBlocks()
    {
        Array.Clear(slots);
        formerBlock = null;
    }

    /// <summary>Removes all blocks without effects or points.</summary>
    public void RemoveAllBlocks()
    {
        for (var layer = 0; layer < slots.Length; layer++) slots[layer]?.KillSelfSilently(false);
        ResetBlocks();
    }

    /// <summary>Moves the blocks to the cell's present position.</summary>
    public void UpdateBlockPositions()
    {
        foreach (var held in slots)
        {
            if (held != null)
                held.Object.Position = Object.Position;
        }
    }

    public override void Init(EWorldTileType type, Cell cell)
    {
        base.Init(type, cell);
        hasPowerSwitch = isFloating = linkChecked = forceEmpty = isLocked = false;
        flowDir = spawnDir = warpOutPos = Cell.Zero;
        nextLink = prevLink = null;
        flow = null;
        formerBlock = null;
        InitLook();
    }

    public override void Reset()
    {
        base.Reset();
        linkChecked = false;
        flowDir = spawnDir = Cell.Zero;
        nextLink = prevLink = null;
        flow = null;
        ResetBlocks();
        SetWarpIn(false);
        SetWarpOut(false);
    }
}
