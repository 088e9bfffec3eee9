namespace GameLib.Puzzle;

/// <summary>Reads the facts about a block from its id.</summary>
public static class BlockIds
{
    public static EBlockType Type(this EBlockProductID product) => (EBlockType)((int)product >> 16);

    public static EBlockGroup Group(this EBlockType type) => (EBlockGroup)((int)type & (int)EBlockGroup.MASK);

    public static EBlockGroup Group(this EBlockProductID product) => product.Type().Group();

    public static EMatchType Colour(this EBlockProductID product) => (EMatchType)((int)product >> 12 & 0xF);

    /// <summary>The layer of a cell that a product lies in.</summary>
    public static WorldTile.Layer Layer(this EBlockProductID product) => product.Group() switch
    {
        EBlockGroup.Figure => WorldTile.Layer.FIGURE,
        EBlockGroup.Floor => WorldTile.Layer.FLOOR,
        EBlockGroup.Bind => WorldTile.Layer.BIND,
        EBlockGroup.Seal => WorldTile.Layer.SEAL,
        _ => WorldTile.Layer.MAIN,
    };
}
