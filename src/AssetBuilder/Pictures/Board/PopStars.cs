/*
 * Draws a star with sunglasses whose dress shows the hits left. Draw stacks glow, an optional gold
 * star, the pink face, an optional crown, then glasses and smile. The star outline is built once
 * and shared by all calls, so it must not be changed or disposed.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Pictures of the pop star, an obstacle in sunglasses. If it still takes several hits it shines in gold, and with three it wears a crown.</summary>
internal static class PopStars
{
    private static readonly SKPath body = Shapes.Star(100, 108, 103, 57, rounding: 24);

    public static void Draw(SKCanvas canvas, int hits)
    {
        canvas.Glow(body, Palette.NeonPink.WithAlpha(110), 12);
        if (hits > 1) canvas.Candy(body, Palette.Gold, 8);
        // Above 1 hit the face shrinks to 0.8, so the gold star beneath shows as a rim. At 1 hit
        // it keeps full size and no gold is drawn.
        using var face = body.Scaled(hits > 1 ? 0.8f : 1, 100, 110);
        canvas.Candy(face, Palette.Pink, hits > 1 ? 5 : 8);
        // Exactly 3: a star with more hits would get the gold rim but no crown.
        if (hits == 3) DrawCrown(canvas);

        using var glasses = Outline.Svg(
            "M46,88 L154,88 L154,98 C152,122 112,126 107,102 Q100,96 93,102 C88,126 48,122 46,98 Z");
        canvas.Candy(glasses, Palette.Ink, 5, 0);
        using var shine = Outline.Svg("M58,94 L72,94 L62,108 Z M118,94 L132,94 L122,108 Z");
        canvas.Fill(shine, Palette.NeonCyan);
        using var smile = Outline.Svg("M84,130 Q102,146 118,128");
        canvas.Stroke(smile, Palette.Pink.Line, 6);
    }

    private static void DrawCrown(SKCanvas canvas)
    {
        using var crown = Shapes.Polygon(4, new(62, 58), new(56, 12), new(82, 32), new(100, 6), new(118, 32), new(144, 12), new(138, 58));
        canvas.Candy(crown, Palette.Gold, 6);
        using var jewel = Shapes.Circle(100, 42, 7);
        canvas.Fill(jewel, Palette.Red.Base);
    }
}
