using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>A picture of a section's place that texts and panels are easily read on.</summary>
public static class SectionPhoto
{
    public const int Width = 960, Height = 540;

    /// <summary>The share of light that is left.</summary>
    private const float Light = 0.5f;

    /// <summary>How much more light is left where lamps are.</summary>
    private const float LampLight = 0.42f;

    /// <summary>How far the picture is out of focus, in pixels.</summary>
    private const float Blur = 1.4f;

    private static readonly LightPool pool = new(new(-1.58f, 0, 0), 0.85f, 1.1f);

    /// <summary>Red, green, blue and full opacity, a byte each.</summary>
    public static byte[] ToPixels(Section section)
    {
        var (light, _) = Exposure.Take(new Painter(section.Make()), Width, Height, (x, y) => new Ray(section.Eye, Place.Way(x, y, Width, Height)), pool);
        var shown = new Vector4[light.Length];
        var colour = Colour(section.Colour);
        for (var i = 0; i < light.Length; i++) shown[i] = new Vector4(Dim(Dye(Film.Develop(light[i]), colour, section.Lean)), 1);

        using var sharp = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.RgbaF32), MemoryMarshal.AsBytes(shown.AsSpan()));
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp), IsDither = true };
        surface.Canvas.DrawImage(sharp, 0, 0, SKSamplingOptions.Default, soft);
        var pixels = new byte[Width * Height * 4];
        using var picture = surface.PeekPixels();
        picture.GetPixelSpan().CopyTo(pixels);
        return pixels;
    }

    /// <summary>Keeps the brightness and lets the colour lean to another.</summary>
    private static Vector3 Dye(Vector3 shown, Vector3 colour, float share)
    {
        var bright = Brightness(shown);
        // Lamps keep their own colour.
        var dyed = Vector3.Lerp(colour * (bright / Brightness(colour)), shown, bright * bright * bright);
        return Vector3.Lerp(shown, dyed, share);
    }

    private static Vector3 Dim(Vector3 shown)
    {
        var bright = MathF.Max(shown.X, MathF.Max(shown.Y, shown.Z)) * Brightness(shown);
        return shown * (Light + LampLight * bright * bright);
    }

    private static float Brightness(Vector3 colour) => Vector3.Dot(colour, new Vector3(0.3f, 0.59f, 0.11f));

    private static Vector3 Colour(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255;
}
