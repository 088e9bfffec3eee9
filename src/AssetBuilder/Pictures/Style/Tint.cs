using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>One material colour in four steps, from where the light falls to the outline.</summary>
public readonly record struct Tint(SKColor Light, SKColor Base, SKColor Dark, SKColor Line)
{
    public static Tint Of(uint light, uint tone, uint dark, uint line) =>
        new(Opaque(light), Opaque(tone), Opaque(dark), Opaque(line));

    public static SKColor Opaque(uint rgb) => new(0xFF000000 | rgb);
}
