using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>What is sold for a listed price today. The games' own list, its version and every payment go by this one.</summary>
internal static class PriceList
{
    public static List<SPriceInfo> Of(Call call) => call.Rules.Rows<SPriceInfo>("server.tablePrice");

    /// <summary>Refuses what isn't sold in such a quantity.</summary>
    public static SPriceInfo PriceOf(this Call call, EPresentType product, int quantity)
    {
        var price = Of(call).Find(row => row.id == (int)product && row.qty == quantity);
        Refusal.Unless(price.id != 0);
        return price;
    }
}
