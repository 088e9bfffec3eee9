using System.Globalization;
using System.IO.Hashing;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The price list, and the version by which clients know whether theirs is old.</summary>
internal static class Prices
{
    public static string Version(Call call)
    {
        var (month, clock) = (call.Season(), call.World.Clock);
        return call.Rules.Once($"price version {clock.StartOf(month)}", rules =>
            string.Create(CultureInfo.InvariantCulture, $"{Crc32.HashToUInt32(WireJson.Write(List(rules, clock, month))):x8}"));
    }

    public static FNetProtocol.GetPriceInfo.Ack List(Call call) => List(call.Rules, call.World.Clock, call.Season());

    private static FNetProtocol.GetPriceInfo.Ack List(GameRules rules, TimeProvider clock, DateOnly month) => new()
    {
        price = rules.Rows<SPriceInfo>("server.tablePrice"),
        clothSaleTags = ClothSales.Of(rules, clock, month),
        partsCntM = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "f")),
        partsCntF = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "m")),
    };
}
