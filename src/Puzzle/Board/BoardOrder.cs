namespace GameLib.Puzzle;

/// <summary>The drawing order of everything on the board.</summary>
public static class BoardOrder
{
    public const int Rail = 0;
    public const int Ground = 10;

    /// <summary>The arrows along the flows: light on the floor, below the blocks.</summary>
    public const int Flow = 18;

    /// <summary>The blocks, by layer; a swapped block rises by one.</summary>
    public const int Blocks = 20;

    public const int Mask = 90;
    public const int Outline = 100;
    public const int Flight = 110;
    public const int Effects = 120;

    private const int LayerStep = 10;

    public static int Of(EWorldTileType piece) => piece switch
    {
        EWorldTileType.Rail => Rail,
        EWorldTileType.Ground_Mask => Mask,
        EWorldTileType.Ground_VisibleMask or EWorldTileType.Ground_Outline or EWorldTileType.Ground_Outline_Danger => Outline,
        _ => Ground,
    };

    public static int Of(WorldTile.Layer layer) => Blocks + (int)layer * LayerStep;
}
