namespace GameLib.Puzzle;

/// <summary>A piece of a rail circuit, along which floating cells move a step each turn.</summary>
public sealed partial class RailTile : BaseTile
{
    /// <summary>An entrance: the next rail is the one at <see cref="railOutPos"/>, wherever that is.</summary>
    public bool isRailIn { get; set; }

    public Cell railOutPos { get; set; }

    public RailTile? prevRail { get; set; }

    public RailTile? nextRail { get; set; }

    /// <summary>The step to the next rail.</summary>
    public Cell railDir { get; set; }

    /// <summary>Where the blocks of a floating cell flow while it stands here.</summary>
    public Cell flowDir { get; set; }

    public bool linkChecked { get; set; }

    public override void Init(EWorldTileType type, Cell cell)
    {
        base.Init(type, cell);
        linkChecked = false;
        prevRail = nextRail = null;
        HideLook();
    }
}
