/*
 * Holds the shared colours as static values: tints of four steps for materials, and single colours
 * below them. Tints pass through Tint.Of, which takes plain RGB and sets full alpha itself, while
 * the single colours are built directly and carry their alpha in the top byte. Blocks gathers six
 * tints, partly from the fields above it and partly its own. Static initialisers run from top to
 * bottom, so the fields Blocks reads must stay above it, or it would hold empty tints.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The colours of the night stage. Everything drawn takes its colours from here.</summary>
public static class Palette
{
    public static readonly Tint Red = Tint.Of(0xFF8FA0, 0xFF2D55, 0xC40A3C, 0x5E0524);
    /// <summary>
    /// Changing this does not recolour the second block, which has its own tint in Blocks. The same
    /// goes for Yellow and Purple, whereas Red, Blue and Orange are shared with the blocks.
    /// </summary>
    public static readonly Tint Green = Tint.Of(0xB6FF7A, 0x35D83C, 0x0B9440, 0x05432A);
    public static readonly Tint Yellow = Tint.Of(0xFFF9A6, 0xFFD21F, 0xF09A00, 0x7A3C00);
    public static readonly Tint Blue = Tint.Of(0x8FE9FF, 0x1E9BFF, 0x0B53DC, 0x0A1F6B);
    public static readonly Tint Purple = Tint.Of(0xF0B4FF, 0xB54BFF, 0x7418D6, 0x33066E);
    public static readonly Tint Orange = Tint.Of(0xFFC98A, 0xFF7A1A, 0xD94400, 0x661A00);

    public static readonly Tint White = Tint.Of(0xFFFFFF, 0xF1EEFF, 0xB9B2E6, 0x3B2F78);
    public static readonly Tint Silver = Tint.Of(0xFFFFFF, 0xC6CDEA, 0x7A82B4, 0x262B57);
    public static readonly Tint Gold = Tint.Of(0xFFF6B8, 0xFFC531, 0xC97A0A, 0x5C2E00);
    public static readonly Tint Bronze = Tint.Of(0xFFD3A8, 0xD98648, 0x8F4720, 0x421A0A);
    public static readonly Tint Steel = Tint.Of(0x8C93C9, 0x4A5192, 0x2A2F66, 0x11133A);
    public static readonly Tint Ink = Tint.Of(0x5B4F9E, 0x322A6B, 0x1C1745, 0x0C0926);
    public static readonly Tint Pink = Tint.Of(0xFFD0EA, 0xFF6FB8, 0xD6307F, 0x6B0F40);
    public static readonly Tint Mint = Tint.Of(0xDCFFF2, 0x5FE3BE, 0x1E9E86, 0x0A4A48);
    public static readonly Tint Cream = Tint.Of(0xFFFFFF, 0xFFF0D2, 0xE3BE8E, 0x6E4527);
    public static readonly Tint Cocoa = Tint.Of(0xC98F66, 0x8A4F30, 0x5A2D1B, 0x2B120B);

    /// <summary>
    /// The six block colours in their order, first to sixth. For those who see green and yellow, or blue and purple, as one, the two differ in brightness.
    /// </summary>
    public static IReadOnlyList<Tint> Blocks { get; } =
    [
        Red,
        Tint.Of(0x9CEE68, 0x22BE34, 0x087C3A, 0x05432A),
        Tint.Of(0xFFFCC8, 0xFFE23E, 0xF7B212, 0x7A3C00),
        Blue,
        Tint.Of(0xD68CFF, 0x932AEA, 0x560EB0, 0x2B055E),
        Orange,
    ];

    /// <summary>
    /// The leading FF is the alpha; without it the colour would be fully transparent. Cel.Ink mixes
    /// this one into its outline colours, so a change here shifts the dancers' lines too.
    /// </summary>
    public static readonly SKColor Night = new(0xFF140F38);
    public static readonly SKColor Indigo = new(0xFF241C5C);
    public static readonly SKColor Violet = new(0xFF3F2A8C);
    public static readonly SKColor Lilac = new(0xFFA79BF2);
    public static readonly SKColor NeonPink = new(0xFFFF4FB4);
    public static readonly SKColor NeonCyan = new(0xFF43E8FF);
    public static readonly SKColor NeonAmber = new(0xFFFFC24A);
    public static readonly SKColor Alert = new(0xFFFF2F4E);
}
