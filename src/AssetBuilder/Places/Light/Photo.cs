using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A picture of a place, seen from its <see cref="Place.Eye"/>.</summary>
public sealed class Photo
{
    /// <summary>As many pixels as a large window shows of the picture. Several photos are in memory at a time, so they have no more.</summary>
    public const int Width = 2800, Height = 1148;

    private static readonly LightPool pool = new(Place.Dancer, 0.8f, 0.6f);

    private readonly Place place;
    private readonly Vector3[] light;

    public Photo(Place place)
    {
        this.place = place;
        (light, _) = Exposure.Take(new Painter(place), Width, Height, (x, y) => new Ray(place.Eye, Way(x, y)), pool);
    }

    /// <summary>The direction in which a pixel of the picture is seen.</summary>
    public Vector3 Way(float x, float y) => Place.Way(x, y, Width, Height, place.Margin);

    /// <summary>Red, green, blue and full opacity, a byte each.</summary>
    public byte[] ToPixels()
    {
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                var at = y * Width + x;
                var shown = Film.Develop(light[at]) * Corner(Way(x, y));
                for (var part = 0; part < 3; part++) pixels[at * 4 + part] = (byte)(Math.Clamp(shown[part], 0, 1) * 255 + 0.5f);
                pixels[at * 4 + 3] = 255;
            }
        });
        return pixels;

        // The corners of the window lie in the dark.
        static float Corner(Vector3 way) => 1 - 0.146f * MathF.Pow(new Vector2(way.X / 0.602f, way.Y / 0.294f).Length() / -way.Z, 3);
    }
}
