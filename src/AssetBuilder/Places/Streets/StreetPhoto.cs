using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// A long picture of a street, seen everywhere from straight ahead and a little above, so that whoever walks along finds nothing bent.
/// Where only the sky is, the picture is empty but for the shine around lamps.
/// </summary>
public sealed class StreetPhoto
{
    /// <summary>Where the picture begins on the left, in metres.</summary>
    public const float Left = -2.75f;

    /// <summary>Where the picture begins at the bottom, in metres.</summary>
    public const float Bottom = -0.5f;

    /// <summary>How much the picture shows where people walk, at z = 0, in metres.</summary>
    public const float Length = 25.5f, Tall = 3;

    public const int PixelsPerMetre = 300, Width = (int)(Length * PixelsPerMetre), Height = (int)(Tall * PixelsPerMetre);

    /// <summary>How much higher things are in the picture for each metre that they stand further back.</summary>
    private const float Rise = 0.2f;

    /// <summary>The distance from where people walk to the camera.</summary>
    private const float EyeDistance = 14;

    /// <summary>The direction of view. It isn't quite straight ahead, because a ray that runs exactly along a wall would seem to meet it.</summary>
    private static readonly Vector3 way = new(1e-5f, -Rise, -1);

    /// <summary>Roughly the light of the sky behind lamps.</summary>
    private static readonly Vector3 dusk = new(0.12f);

    private readonly Vector3[] light;
    private readonly byte[] cover;

    public StreetPhoto(Place place)
    {
        var painter = new Painter(place, EyeDistance + 3) { LeavesOutSky = true };
        (light, cover) = Exposure.Take(painter, Width, Height, static (x, y) => Through(Left + x / PixelsPerMetre, Bottom + (Height - y) / PixelsPerMetre));
    }

    /// <summary>The ray through a place where people walk. All rays are parallel, which keeps round things round.</summary>
    public static Ray Through(float x, float height) => new(new Vector3(x, height, 0) - way * EyeDistance, Vector3.Normalize(way));

    /// <summary>A part of the picture from one column to another: red, green, blue and opacity, a byte each, premultiplied.</summary>
    public byte[] ToPixels(int from, int to)
    {
        var pixels = new byte[(to - from) * Height * 4];
        Parallel.For(0, Height, y =>
        {
            for (var x = from; x < to; x++)
            {
                var at = y * Width + x;
                var pixel = pixels.AsSpan((y * (to - from) + x - from) * 4, 4);
                // Where only the sky is, the picture contains nothing but the shine around lamps: the light that it adds to the dusk.
                var isShine = cover[at] == 0;
                var shown = Vector3.Clamp(isShine ? Film.Develop(light[at] + dusk) - Film.Develop(dusk) : Film.Develop(light[at]), Vector3.Zero, Vector3.One);
                var strength = isShine ? 255 : cover[at];
                for (var part = 0; part < 3; part++) pixel[part] = (byte)(shown[part] * strength + 0.5f);
                pixel[3] = isShine ? Math.Max(pixel[0], Math.Max(pixel[1], pixel[2])) : cover[at];
            }
        });
        return pixels;
    }
}
