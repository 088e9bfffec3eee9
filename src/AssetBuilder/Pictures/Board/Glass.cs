/*
 * Paints one glass pane whose opacity, shine, bevel and edge all grow with the hits left. Draw
 * clips shine and cracks to the pane, then lifts the clip for bevel and edge. Hits must be at
 * least 1.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Pictures of the glass floor under the blocks. The more hits it still takes, the thicker and paler it is.</summary>
internal static class Glass
{
    /// <summary>
    /// Ordered by hits left: the first entry, with the most cracks, is for the last hit.
    /// </summary>
    private static readonly string[] cracks =
    [
        "M0,62 L44,78 L62,54 L88,0 M62,54 L104,72 L120,108 L200,96 M104,72 L150,40 L158,0 M120,108 L96,150 L110,200 M96,150 L40,138 L0,158 M120,108 L168,152 L200,166",
        "M200,52 L152,68 L122,50 L116,0 M152,68 L158,112 L200,128 M0,140 L40,146 L62,200 M40,146 L48,118",
        "M0,38 L30,42 L44,0 M200,168 L172,164 L160,200",
    ];

    public static void Draw(SKCanvas canvas, int hits)
    {
        using var pane = Shapes.Box(3, 3, 197, 197, 14);
        // Gives 110 at 1 hit and 230 at 4. At 5 the sum is 270, which no longer fits a byte.
        var strength = (byte)(70 + hits * 40);
        canvas.Fade(pane, new SKColor(214, 246, 255, strength), new SKColor(126, 205, 255, strength), new SKColor(96, 150, 245, strength));
        canvas.Save();
        canvas.ClipPath(pane, antialias: true);
        using var shine = Outline.Svg("M-10,120 L120,-10 L150,-10 L-10,150 Z M-10,176 L176,-10 L186,-10 L-10,186 Z M110,210 L210,110 L210,140 L140,210 Z");
        canvas.Fill(shine, SKColors.White.WithAlpha((byte)(40 + hits * 12)));
        // With three crack patterns, glass at 4 hits stays whole.
        if (hits <= cracks.Length)
        {
            using var crack = Outline.Svg(cracks[hits - 1]);
            // A dark copy, shifted down and right and drawn first, gives the white crack depth.
            using var depth = crack.Moved(1.5f, 3);
            canvas.Stroke(depth, new SKColor(30, 60, 150, 130), 4);
            canvas.Stroke(crack, SKColors.White.WithAlpha(235), 3);
        }
        canvas.Restore();
        canvas.Bevel(pane, 2 + hits * 1.5f, 170);
        using var edge = Shapes.Box(5, 5, 195, 195, 13);
        canvas.Stroke(edge, new SKColor(225, 248, 255, 210), 1.5f + hits);
    }
}
