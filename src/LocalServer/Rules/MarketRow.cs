namespace GameLib.LocalServer;

/// <summary>Something that a shop may offer.</summary>
internal struct MarketRow
{
    /// <summary>The kind of thing, an EPresentType.</summary>
    public int type;

    /// <summary>The thing's number, or how much of it is sold. 0 for any garment, dance or blueprint of the grade.</summary>
    public int value;

    public int grade;

    public int currency, price;
}
