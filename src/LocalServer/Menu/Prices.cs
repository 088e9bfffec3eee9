using System.Globalization;
using System.IO.Hashing;

namespace GameLib.LocalServer;

/// <summary>The price list, and the version by which clients know whether theirs is old.</summary>
internal static class Prices
{
    public static string Version(GameRules rules) => rules.Once("price version", static rules => string.Create(CultureInfo.InvariantCulture, $"{Crc32.HashToUInt32(WireJson.Write(List(rules))):x8}"));

    public static FNetProtocol.GetPriceInfo.Ack List(GameRules rules) => new()
    {
        price = rules.Rows<SPriceInfo>("server.tablePrice"),
        partsCntM = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "f")),
        partsCntF = PartsCount.Of(rules.Parts.Values.Where(static part => part.gender != "m")),
    };
}
