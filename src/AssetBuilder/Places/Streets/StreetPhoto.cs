using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// A long picture of a street as somebody sees it who walks along: each column from straight in front. Where only the sky
/// is, the picture is empty.
/// </summary>
public sealed class StreetPhoto
{
    /// <summary>In metres: where the picture begins, and what it shows where people walk, at z = 0.</summary>
    public const float Left = -2.75f, Bottom = -0.5f, Length = 25.5f, Tall = 3;

    public const int PixelsPerMetre = 300, Width = (int)(Length * PixelsPerMetre), Height = (int)(Tall * PixelsPerMetre);

    private const float EyeHeight = 2, EyeDistance = 14;

    private readonly Vector3[] light;
    private readonly byte[] cover;

    public StreetPhoto(Place place) => (light, cover) = Exposure.Take(new Painter(place, EyeDistance + 3) { LeavesOutSky = true }, Width, Height, Look);

    /// <summary>A part of the picture from one column to another: red, green, blue and opacity, a byte each, premultiplied.</summary>
    public byte[] ToPixels(int from, int to)
    {
        var pixels = new byte[(to - from) * Height * 4];
        for (var y = 0; y < Height; y++)
            for (var x = from; x < to; x++)
            {
                var (at, to4) = (y * Width + x, (y * (to - from) + x - from) * 4);
                var shown = Film.Develop(light[at]);
                for (var part = 0; part < 3; part++) pixels[to4 + part] = (byte)(Math.Clamp(shown[part], 0, 1) * cover[at] + 0.5f);
                pixels[to4 + 3] = cover[at];
            }
        return pixels;
    }

    private static Ray Look(float x, float y)
    {
        var height = Bottom + (Height - y) / PixelsPerMetre;
        return new Ray(new Vector3(Left + x / PixelsPerMetre, EyeHeight, EyeDistance), Vector3.Normalize(new Vector3(0, height - EyeHeight, -EyeDistance)));
    }
}
