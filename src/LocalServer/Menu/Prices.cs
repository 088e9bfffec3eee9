using System.Globalization;
using System.IO.Hashing;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The price list, and the version by which clients know whether theirs is old.</summary>
internal static class Prices
{
    /// <summary>The version of the price list. It is only computed once a day, as games ask for it at every visit to the menu.</summary>
    public static string Version(Call call) => call.Rules.Once($"price version {call.EndOfDay()}", _ =>
        string.Create(CultureInfo.InvariantCulture, $"{Crc32.HashToUInt32(WireJson.Write(List(call))):x8}"));

    public static FNetProtocol.GetPriceInfo.Ack List(Call call) => new()
    {
        price = PriceList.Of(call),
        clothSaleTags = ClothSales.Of(call.Rules, call.World.Clock, call.Season()),
        partsCntM = PartsCount.Of(call.Rules.Parts.Values.Where(static part => part.gender != "f")),
        partsCntF = PartsCount.Of(call.Rules.Parts.Values.Where(static part => part.gender != "m")),
    };
}
