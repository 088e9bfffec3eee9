/*
 * Draws a stack of macarons, or a glass jar filled with small ones. Both entry methods rely on
 * DrawMacaron, which fits one macaron into any rectangle, and both take their colours from the
 * same array of flavours. Later shapes cover earlier ones, so the loops and the calls run from
 * back to front.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Pictures of macarons, one in the stack for each hit that they still take, and of the jar that throws them.</summary>
internal static class Sweets
{
    /// <summary>
    /// Layer 0 is the top of the stack. DrawMacarons uses the layer as index without wrapping, so
    /// it takes at most three hits; a fourth would be out of range.
    /// </summary>
    private static readonly Tint[] flavours = [Palette.Pink, Palette.Mint, Palette.Cream];

    public static void DrawMacarons(SKCanvas canvas, int hits)
    {
        var height = hits switch { 1 => 128f, 2 => 88f, _ => 59f };
        var width = hits switch { 1 => 172f, 2 => 160f, _ => 148f };
        // Centres the stack on 100: two layers of 88 start at 100 - 88 = 12 and end at 188.
        var top = 100 - height * hits / 2;
        // Runs from the lowest layer upwards, so that each macaron overlaps the one beneath it.
        for (var layer = hits - 1; layer >= 0; layer--)
            DrawMacaron(canvas, flavours[layer], 100 - width / 2, top + layer * height, width, height);
    }

    private static void DrawMacaron(SKCanvas canvas, Tint flavour, float x, float y, float width, float height)
    {
        // The outlines live in a unit square and are scaled as paths. Scaling the canvas instead
        // would stretch the strokes and shadows too.
        using var upper = Outline.Svg("M0.04,0.42 C-0.02,0.1 0.24,0.02 0.5,0.02 C0.76,0.02 1.02,0.1 0.96,0.42 Q0.5,0.5 0.04,0.42 Z");
        using var lower = Outline.Svg("M0.04,0.62 Q0.5,0.7 0.96,0.62 C1,0.88 0.8,0.98 0.5,0.98 C0.2,0.98 0,0.88 0.04,0.62 Z");
        using var cream = Outline.Svg("M0.07,0.4 L0.93,0.4 Q1,0.52 0.93,0.66 L0.07,0.66 Q0,0.52 0.07,0.4 Z");
        var place = SKMatrix.CreateScaleTranslation(width, height, x, y);
        using var top = upper.Placed(place);
        using var bottom = lower.Placed(place);
        using var filling = cream.Placed(place);
        canvas.Candy(bottom, flavour, 7, 0);
        // A cream shell gets a pink filling, or the two would merge.
        canvas.Solid(filling, flavour == Palette.Cream ? Palette.Pink : Palette.Cream, 6);
        canvas.Candy(top, flavour, 7);
        for (var foot = 0; foot < 9; foot++)
        {
            // Nine bubbles stand at 0.1 to 0.9 of the width. The sine is 0 at both ends and 1 in
            // the middle, so the row sags from 0.43 to 0.46 of the height, like the shell's lower
            // edge.
            using var bubble = Shapes.Circle(x + width * (0.1f + foot * 0.1f), y + height * (0.43f + 0.03f * MathF.Sin(foot * MathF.PI / 8)), height * 0.045f);
            canvas.Fill(bubble, flavour.Light);
        }
    }

    public static void DrawJar(SKCanvas canvas, int hits)
    {
        using var glass = Outline.Svg("M46,48 L154,48 C158,62 184,68 184,96 L184,160 Q184,188 156,188 L44,188 Q16,188 16,160 L16,96 C16,68 42,62 46,48 Z");
        canvas.SoftShadow(glass, 8);
        canvas.Stroke(glass, Palette.Blue.Line, 8);
        canvas.Fade(glass, new SKColor(0xFF6FC4EE), new SKColor(0xFF3A63C9));
        ReadOnlySpan<SKPoint> places = [new(30, 134), new(78, 140), new(122, 134), new(38, 98), new(112, 94), new(74, 100)];
        for (var i = 0; i < places.Length; i++) DrawMacaron(canvas, flavours[i % 3], places[i].X, places[i].Y, 52, 42);
        // This second, translucent coat lies over the macarons and puts them behind the glass.
        canvas.Fade(glass, SKColors.White.WithAlpha(90), SKColors.White.WithAlpha(5), Palette.NeonCyan.WithAlpha(50));
        canvas.Gloss(glass);
        canvas.Bevel(glass, 4, 110);
        if (hits == 1)
        {
            // The crack starts beyond the glass, at x = 186 and x = 14, and is cut off at its
            // edge. The clip stays on the canvas after the return.
            canvas.ClipPath(glass, antialias: true);
            using var crack = Outline.Svg("M186,84 L152,100 L160,118 L126,128 L138,150 M152,100 L136,88 L112,92 M14,150 L42,142 L48,156");
            canvas.Stroke(crack, Palette.Blue.Line.WithAlpha(170), 7);
            canvas.Stroke(crack, SKColors.White, 3.5f);
            return;
        }
        using var lid = Shapes.Box(34, 16, 166, 54, 14);
        canvas.Candy(lid, Palette.Pink, 7);
        using var heart = Shapes.Heart(100, 36, 11);
        canvas.Fill(heart, SKColors.White);
    }
}
