using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A picture of a place from the eye.</summary>
public sealed class Photo
{
    public const int Width = 2000, Height = 820;

    /// <summary>A little more than the widest window shows, for a camera that moves.</summary>
    public const float Margin = 1.06f;

    private const int Samples = 4;

    /// <summary>Brighter light would make the edges of neon look like steps.</summary>
    private const float Brightest = 2.2f;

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
                    sum += Vector3.Min(painter.Look(new Ray(Place.Eye, way), i + Samples * (x % 2 + y % 2 * 2)), new Vector3(Brightest));
                }
                light[y * Width + x] = sum / Samples;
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
            // Bright light turns white slowly, as on film.
            var shown = Vector3.SquareRoot(Vector3.One - Exp(-1.25f * light[i]));
            // The dancer and the board need a ground of deep and rich colours.
            shown = Vector3.Lerp(shown, shown * shown * (new Vector3(3) - 2 * shown), 0.75f);
            shown = Vector3.Lerp(new Vector3(Vector3.Dot(shown, new Vector3(0.3f, 0.59f, 0.11f))), shown, 1.2f) * Corner(i % Width, i / Width);
            for (var part = 0; part < 3; part++) pixels[i * 4 + part] = (byte)(Math.Clamp(shown[part], 0, 1) * 255 + 0.5f);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;

        // The corners of the window lie in the dark.
        static float Corner(int x, int y) => 1 - 0.42f * MathF.Pow(new Vector2((x - Width / 2f) / (Width * 0.42f), (y - Height / 2f) / (Height * 0.5f)).Length() / 1.42f, 3);
        static Vector3 Exp(Vector3 value) => new(MathF.Exp(value.X), MathF.Exp(value.Y), MathF.Exp(value.Z));
    }
}
