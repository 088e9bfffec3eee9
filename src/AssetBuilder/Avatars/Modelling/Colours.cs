/*
 * Turns 0xRRGGBB into channels from 0 to 1, and adds glow as a fourth component, 0 for matt
 * colours.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

internal static class Colours
{
    /// <summary>As 0xRRGGBB.</summary>
    public static Vector3 Of(uint colour) => new Vector3(colour >> 16 & 0xFF, colour >> 8 & 0xFF, colour & 0xFF) / 255;

    public static Vector4 Matt(Vector3 colour) => new(colour, 0);

    public static Vector4 Glowing(Vector3 colour, float glow) => new(colour, glow);
}
