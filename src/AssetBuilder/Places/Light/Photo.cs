using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A picture of a place from the eye.</summary>
public sealed class Photo
{
    public const int Width = 2000, Height = 820;

    /// <summary>A little more than the widest window shows, for a camera that moves.</summary>
    public const float Margin = 1.06f;

    private const int Samples = 4;

    private static readonly LightPool pool = new(Place.Dancer, 0.8f, 0.6f);

    private readonly Vector3[] light = new Vector3[Width * Height];

    public Photo(Place place)
    {
        var painter = new Painter(place);
        Parallel.For(0, Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                var sum = Vector3.Zero;
                for (var i = 0; i < Samples; i++)
                {
                    var way = Way(x + (i * 0.5f + 0.25f) % 1, y + (i + 0.5f) / Samples);
                    // Neighbours ask other parts of the lamps.
                    sum += Vector3.Min(painter.Look(new Ray(Place.Eye, way), i + Samples * (x % 2 + y % 2 * 2)), Film.Brightest);
                }
                light[y * Width + x] = sum / Samples * pool.At(Place.Eye, Way(x, y));
            }
        });
        Bloom.AddTo(light, Width, Height);
    }

    /// <summary>The direction in which a dot of the picture is seen.</summary>
    public static Vector3 Way(float x, float y)
    {
        const float unit = Place.Opening * Margin * 2 / Height;
        return Vector3.Normalize(new Vector3((x - Width / 2f) * unit, (Height / 2f - y) * unit, -1));
    }

    /// <summary>Red, green, blue and full opacity, a byte each.</summary>
    public byte[] ToPixels()
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < light.Length; i++)
        {
            var shown = Film.Develop(light[i]) * Corner(i % Width, i / Width);
            for (var part = 0; part < 3; part++) pixels[i * 4 + part] = (byte)(Math.Clamp(shown[part], 0, 1) * 255 + 0.5f);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;

        // The corners of the window lie in the dark.
        static float Corner(int x, int y) => 1 - 0.42f * MathF.Pow(new Vector2((x - Width / 2f) / (Width * 0.42f), (y - Height / 2f) / (Height * 0.5f)).Length() / 1.42f, 3);
    }
}
