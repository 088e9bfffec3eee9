/*
 * Holds a dancer's clothing choices; Cap and Spikes also take the colour of Shoes for their
 * headgear.
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>How a dancer is dressed.</summary>
internal sealed record Outfit(Hair Hair, Tint HairColor, Tint Skin, Tint Top, Tint Bottom, Tint Shoes, bool Shorts, bool Sleeves);

internal enum Hair
{
    Ponytail,
    Cap,
    Buns,
    Spikes,
}
