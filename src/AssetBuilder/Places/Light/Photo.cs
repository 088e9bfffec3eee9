using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A picture of a place from the eye.</summary>
public sealed class Photo
{
    public const int Width = 2000, Height = 820;

    /// <summary>A little more than the widest window shows, for a camera that moves.</summary>
    public const float Margin = 1.06f;

    private static readonly LightPool pool = new(Place.Dancer, 0.8f, 0.6f);

    private readonly Vector3[] light;

    public Photo(Place place) => (light, _) = Exposure.Take(new Painter(place), Width, Height, static (x, y) => new Ray(Place.Eye, Way(x, y)), pool);

    /// <summary>The direction in which a dot of the picture is seen.</summary>
    public static Vector3 Way(float x, float y) => Place.Way(x, y, Width, Height, Margin);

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
