using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>What the panels of a section are painted with, from top to bottom.</summary>
internal sealed record PanelColours(string Ending, SKColor[] Window, SKColor[] Popup, SKColor[] Card, SKColor[] Chosen, SKColor[] Well, SKColor[] Tab)
{
    /// <summary>The line around a panel; <see cref="Inner"/> is the light that sinks in from it.</summary>
    public SKColor Rim { get; init; } = new(0xFFC9A8FF);

    public SKColor Inner { get; init; } = new(0xFF8A4DFF);

    public static readonly PanelColours Violet = new("",
        [new(0xFF5A36B4), new(0xFF33197A), new(0xFF33197A), new(0xFF231054)],
        [new(0xFF4C2CA0), new(0xFF301873), new(0xFF2B1467), new(0xFF1F0E4C)],
        [new(0xFF7350D8), new(0xFF5233AE), new(0xFF482A9F), new(0xFF3B2088)],
        [new(0xFF8C5CF0), new(0xFF6A3CCB), new(0xFF5C31B8), new(0xFF4A259E)],
        [new(0xE0150A38), new(0xE01C0E48), new(0xE0211153)],
        [new(0xFF55379F), new(0xFF3A2180), new(0xFF2C1664)]);

    /// <summary>The colours of all sections that differ from the game's own violet.</summary>
    public static readonly IReadOnlyList<PanelColours> Others = [Of("wine", 0x5A1B4E), Of("teal", 0x15506B), Of("plum", 0x6A2A6E), Of("blue", 0x1F3F8F)];

    private static PanelColours Of(string name, uint rgb)
    {
        var colour = Tint.Opaque(rgb);
        return new("_" + name, Shades(1.4f, 0.84f, 0.78f, 0.54f), Shades(1.2f, 0.8f, 0.72f, 0.5f), Shades(1.55f, 1.12f, 1, 0.82f), Shades(1.66f, 1.26f, 1.12f, 0.9f),
            [.. Shades(0.36f, 0.44f, 0.5f).Select(static shade => shade.WithAlpha(0xE0))], Shades(1.5f, 1.05f, 0.8f))
        {
            Rim = Shade(2.2f).Mix(SKColors.White, 0.55f),
            Inner = Shade(2.4f),
        };

        SKColor[] Shades(params float[] light) => [.. light.Select(Shade)];

        SKColor Shade(float light) => new(Part(colour.Red * light), Part(colour.Green * light), Part(colour.Blue * light));

        static byte Part(float part) => (byte)Math.Min(255, part);
    }
}
