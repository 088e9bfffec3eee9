using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Counts parts by where they are worn.</summary>
internal static class PartsCount
{
    /// <summary>The display type of garments that no collection counts.</summary>
    public const int Uncounted = 3;

    public static SCollectionPartsCount Of(IEnumerable<SAvatarParts> parts)
    {
        var counts = parts.Where(static part => part.dpType != Uncounted).CountBy(static part => part.parts ?? "").ToDictionary();
        int At(string place) => counts.GetValueOrDefault(place);
        return new(At("f"), At("h"), At("j"), At("p"), At("s"), At("r"), At("u"), At("g"), At("n"), At("c"), At("w"), At("t"), At("i"), At("a"));
    }
}
