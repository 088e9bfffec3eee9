namespace GameLib.LocalServer;

/// <summary>Something that rankoin buys.</summary>
internal struct RankoinRow
{
    public int number, type, value, grade, price;
}
