using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The products that have a listed price today. The games' own list, its version and every payment use it.</summary>
internal static class PriceList
{
    public static List<SPriceInfo> Of(Call call) => call.Rules.Rows<SPriceInfo>("server.tablePrice");

    /// <summary>The price of a quantity, or a refusal if it isn't sold in that quantity.</summary>
    public static SPriceInfo PriceOf(this Call call, EPresentType product, int quantity)
    {
        var price = Of(call).Find(row => row.id == (int)product && row.qty == quantity);
        Refusal.Unless(price.id != 0);
        return price;
    }
}
