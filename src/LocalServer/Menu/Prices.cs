using System.Globalization;
using System.IO.Hashing;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The price list, and the version by which clients know whether theirs is old.</summary>
internal static class Prices
{
    public static string Version(Call call)
    {
        var month = call.World.Clock.SeasonOf(call.Now);
        return call.Rules.Once($"price version {month}", rules => string.Create(CultureInfo.InvariantCulture, $"{Crc32.HashToUInt32(WireJson.Write(List(rules, month))):x8}"));
    }

    public static FNetProtocol.GetPriceInfo.Ack List(Call call) => List(call.Rules, call.World.Clock.SeasonOf(call.Now));

    private static FNetProtocol.GetPriceInfo.Ack List(GameRules rules, long month) => new()
    {
        price = rules.Rows<SPriceInfo>("server.tablePrice"),
        clothSaleTags = ClothSales.Of(rules, month),
        partsCntM = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "f")),
        partsCntF = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "m")),
    };
}
