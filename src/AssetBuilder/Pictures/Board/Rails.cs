/*
 * Draws the rail pieces and the arrow from centre lines in a cell of 200 by 200. DrawTrack strokes
 * one line in several widths to build the rail's profile, so all pieces match where they meet at
 * the middle of a cell's side.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Rails for the floating tiles. Unturned: straight from left to right, corner from left to top, end from below.</summary>
internal static class Rails
{
    public static IEnumerable<PictureSource> Pictures() =>
    [
        BoardPictures.Cell("Rail_Mid", canvas => DrawTrack(canvas, "M-20,100 L220,100")),
        BoardPictures.Cell("Rail_Corner", canvas => DrawTrack(canvas, "M-20,100 L0,100 A100,100 0 0 0 100,0 L100,-20")),
        BoardPictures.Cell("Rail_End", canvas =>
        {
            DrawTrack(canvas, "M100,220 L100,100");
            // With radius 40 it covers the end of the track, which reaches 38 to either side.
            using var stop = Shapes.Circle(100, 100, 40);
            canvas.Solid(stop, Palette.Steel, 6);
            using var light = Shapes.Circle(100, 100, 20);
            canvas.Candy(light, Palette.Pink, 5);
        }),
        BoardPictures.Cell("Rail_Arrow", canvas =>
        {
            using var arrow = Outline.Svg("M82,72 L114,100 L82,128");
            canvas.Neon(arrow, Palette.NeonCyan.WithAlpha(170), 34);
            canvas.Stroke(arrow, Palette.Blue.Line, 24);
            canvas.Stroke(arrow, Palette.NeonCyan, 14);
            canvas.Stroke(arrow, SKColors.White, 5);
        }),
    ];

    private static void DrawTrack(SKCanvas canvas, string way)
    {
        using var path = Outline.Svg(way);
        // Widest first, as each stroke covers the middle of the one before. From 76 to 68 leaves
        // an outline of 4 on both sides, and from 68 to 54 a steel rail of 7.
        ReadOnlySpan<(SKColor Color, float Width)> layers =
        [
            (Palette.Steel.Line, 76), (Palette.Steel.Light, 68), (Palette.Steel.Line, 54), (Palette.Ink.Base, 48), (Palette.Lilac.WithAlpha(120), 4),
        ];
        foreach (var (color, width) in layers) canvas.Stroke(path, color, width);
    }
}
