using System.Globalization;
using System.IO.Hashing;

namespace GameLib.LocalServer;

/// <summary>The price list, and the version by which clients know whether theirs is old.</summary>
internal static class Prices
{
    public static string Version(Call call) =>
        string.Create(CultureInfo.InvariantCulture, $"{Crc32.HashToUInt32(WireJson.Write(List(call))):x8}");

    public static FNetProtocol.GetPriceInfo.Ack List(Call call) => new()
    {
        price = call.Rules.Rows<SPriceInfo>("server.tablePrice"),
        partsCntM = PartsCount.Of(call.Rules.Parts.Values.Where(static part => part.gender != "f")),
        partsCntF = PartsCount.Of(call.Rules.Parts.Values.Where(static part => part.gender != "m")),
    };
}
