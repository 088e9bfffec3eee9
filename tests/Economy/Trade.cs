namespace GameLib.Tests;

/// <summary>A way to turn things into others, with what it gives on average.</summary>
internal sealed record Trade(string Place, (Good What, double Amount)[] Takes, (Good What, double Amount)[] Gives)
{
    /// <summary>What a shop asks for what it sells.</summary>
    public static Trade Sale(string shop, EPresentType currency, int price, params IEnumerable<(Good What, double Amount)> content) => new(shop, [(new Good(currency), price)], [.. content]);

    public override string ToString() => $"{Place}: {Told(Takes)} for {Told(Gives)}";

    private static string Told((Good What, double Amount)[] goods) => string.Join(" + ", goods.Take(4).Select(static good => $"{good.Amount:0.##} {good.What}"));
}
