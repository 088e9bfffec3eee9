using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// The six block colours, each with a silhouette of its own: heart, play sign, star, record, gem and drum pad.
/// </summary>
internal static class BlockColors
{
    public const int Count = 6;

    private static readonly SKPath[] Outlines =
    [
        Shapes.Heart(100, 102, 87),
        Shapes.Polygon(46, new(28, 2), new(206, 100), new(28, 198)),
        Shapes.Star(100, 107, 100, 57, rounding: 24),
        Shapes.Circle(100, 100, 84),
        Shapes.Polygon(26, new(100, -2), new(198, 100), new(100, 202), new(2, 100)),
        Shapes.Box(21, 21, 179, 179, 40),
    ];

    /// <summary>The outline of a colour, counted from 1.</summary>
    public static SKPath Outline(int color) => Outlines[color - 1];

    public static Tint Tint(int color) => Palette.Blocks[color - 1];
}
