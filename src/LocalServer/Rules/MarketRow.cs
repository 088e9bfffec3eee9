namespace GameLib.LocalServer;

/// <summary>Something that a shop may offer.</summary>
internal struct MarketRow
{
    /// <summary>An EPresentType, and how much; 0 for any part or blueprint of the grade.</summary>
    public int type, value;
    public int grade;

    public int currency, price;
}
