/*
 * Paints an examination stage 2560 units wide from back to front, so the order of the calls
 * decides what hides what. Draw sets the backdrop, its warm glow and the floor, then has Folds
 * hang one curtain on each side, and covers the curtains' upper ends with swags. Beams, footlights
 * and the crowd come after that, in front of the stage.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The examination stage: heavy curtains, footlights and one warm spotlight.</summary>
internal static class Theatre
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF1A0A34), new(0xFF3E1358), new(0xFF6E1F62));
        canvas.Haze(60, soft => soft.Spot(1280, 620, 900, new(0xA0FFB060)));
        canvas.Floor(new(0xFFB5563E), new(0xFF6E2A4E), new(0xFF2C1038));
        canvas.FloorLines(new(0x40200820), 1, 26);
        Folds(canvas, 0, 620, 9);
        // A negative width mirrors the curtain: it is fixed at 2560 and reaches left to 1940, as
        // the other one reaches from 0 to 620.
        Folds(canvas, 2560, -620, 9);
        for (var i = 0; i < 8; i++)
        {
            // Swags are 360 wide and 366 apart. The first and last are centred at 0 and 2562, so
            // the picture's sides cut them in half.
            using var swag = Outline.Svg("M-180 -20 L180 -20 C170 190 -170 190 -180 -20 Z").At(i * 366, 0);
            canvas.Drop(swag, new(0xFF6E0F3E), new(0xFFD42A5E), new(0xFF7C1242));
            using var fringe = Outline.Pen("M-178 0 C-168 186 168 186 178 0", 12).At(i * 366, 0);
            canvas.Drop(fringe, new(0xFFFFE9A0), Palette.NeonAmber, new(0xFFB05A12));
        }
        canvas.Haze(8, soft =>
        {
            soft.Beam(330, -40, -30, 1700, 240, new(0x90FFD27A));
            soft.Beam(2230, -40, 30, 1700, 240, new(0x90FFD27A));
        });
        for (var i = 0; i < 17; i++)
        {
            var x = 80 + i * 150;
            canvas.Spot(x, 1236, 110, new(0xA0FFC860));
            using var shell = Outline.Svg("M-44 40 C-44 -24 44 -24 44 40 Z").At(x, 1236);
            canvas.Drop(shell, new(0xFFFFE08A), new(0xFF9A4A1C));
        }
        canvas.Crowd(21, 1322, 1, new(0xFF2C0E3C), new(0xB0FF9A5A));
        canvas.Bokeh(22, 26, 260, 1200, Palette.NeonAmber, new(0xFFFF7AA8));
        canvas.Settle(new(0xFF260C38));
    }

    /// <summary>A curtain that hangs from one side and is gathered towards it by a golden cord.</summary>
    private static void Folds(SKCanvas canvas, float edge, float width, int count)
    {
        using var cloth = Outline.Svg($"M{edge} -10 L{edge + width} -10 C{edge + width} 420 {edge + width * 0.8f} 640 {edge + width * 0.5f} 760 C{edge + width * 0.72f} 880 {edge + width * 0.78f} 1040 {edge + width * 0.8f} 1180 L{edge} 1180 Z");
        // The halo has to come before the clip, which would cut off the part that falls outside
        // the cloth.
        canvas.Halo(cloth, new(0xA0100418), 26);
        canvas.Save();
        canvas.ClipPath(cloth, antialias: true);
        for (var i = 0; i < count; i++)
        {
            var (from, to) = (edge + width * i / count, edge + width * (i + 1) / count);
            // With a negative width, from lies to the right of to, so the box sorts them. The
            // extra unit makes neighbouring folds overlap and leaves no seam, while the gradient
            // still runs from the fixed edge inwards.
            using var fold = Shapes.Box(Math.Min(from, to), -10, Math.Max(from, to) + 1, 1180);
            canvas.Run(fold, new(from, 0), new(to, 0), new(0xFF5A0A38), new(0xFFE0305E), new(0xFF8E1546), new(0xFF4C0830));
        }
        canvas.Lining(cloth, new(0x90300420), 30, 18);
        canvas.Restore();
        // Cord and tassel are drawn once the clip is lifted, so that they can stand out over the
        // cloth's edge. They meet near half the width, where the outline is narrowest, at a height
        // of 760.
        using var cord = Outline.Pen($"M{edge} 806 Q{edge + width * 0.3f} 812 {edge + width * 0.53f} 758", 26);
        canvas.Solid(cord, Palette.Gold, 8);
        using var tassel = Outline.Svg("M-16 0 L16 0 L26 96 L-26 96 Z").Grown(3).At(edge + width * 0.5f, 770);
        canvas.Solid(tassel, Palette.Gold, 8);
    }
}
