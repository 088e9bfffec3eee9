namespace GameLib.LocalServer;

/// <summary>Something that rank coins buy.</summary>
internal struct RankoinRow
{
    public int number, type, value, grade, price;
}
