/*
 * Paints the coffee machine from back to front: body and niche, hopper with beans, plate and
 * spout, then the jug and the foot. DrawMachine turns the hits left into a fill level, which
 * DrawJug paints as coffee clipped to the glass. DrawCup stands apart and draws the cup on its
 * saucer.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The coffee machine, two cells high, whose jug fills with every hit, and the cup to bring home.</summary>
internal static class Coffee
{
    /// <summary>
    /// Must match the number of hits that Obstacles gives the Dripper, as the fill level is a share
    /// of it.
    /// </summary>
    private const int HitsToFill = 4;

    public static void DrawMachine(SKCanvas canvas, int hits)
    {
        using var back = Shapes.Box(24, 96, 176, 384, 26);
        canvas.Candy(back, Palette.Mint, 8, 0.7f);
        using var niche = Shapes.Box(40, 206, 160, 352, 16);
        canvas.Fade(niche, Palette.Ink.Line, Palette.Ink.Dark);

        using var hopper = Outline.Svg("M40,26 L160,26 L146,112 Q100,124 54,112 Z");
        canvas.SoftShadow(hopper);
        canvas.Stroke(hopper, Palette.Mint.Line, 8);
        canvas.Fade(hopper, new SKColor(0xFFBFE9FF), new SKColor(0xFF6D8FDA));
        // The lower edge repeats that of the hopper, so the beans fill it to the rim of the glass.
        // Change both together.
        using var beans = Outline.Svg("M46,58 Q76,44 100,56 Q128,68 154,54 L146,112 Q100,124 54,112 Z");
        canvas.Fade(beans, Palette.Cocoa.Light, Palette.Cocoa.Dark);
        canvas.Gloss(hopper);
        using var lid = Shapes.Box(30, 14, 170, 38, 11);
        canvas.Solid(lid, Palette.Pink, 7);

        using var plate = Shapes.Box(16, 112, 184, 182, 22);
        canvas.Candy(plate, Palette.Cream, 8, 0.8f);
        using var note = Shapes.Note(98, 147, 24);
        canvas.Fill(note, Palette.Pink.Base);
        using var spout = Outline.Svg("M78,184 L122,184 L112,212 L88,212 Z");
        canvas.Solid(spout, Palette.Silver, 6);

        // The extra 0.35 leaves a little coffee in an untouched machine: 4 hits give 0.09 and 1
        // hit gives 0.84.
        DrawJug(canvas, (HitsToFill - hits + 0.35f) / HitsToFill);
        using var foot = Shapes.Box(14, 350, 186, 388, 15);
        canvas.Solid(foot, Palette.Cream, 8);
    }

    private static void DrawJug(SKCanvas canvas, float filled)
    {
        using var jug = Outline.Svg("M64,232 L136,232 L136,246 C150,262 154,284 154,306 Q154,346 126,346 L74,346 Q46,346 46,306 C46,284 50,262 64,246 Z");
        canvas.Fill(jug, Palette.Lilac.WithAlpha(90));
        canvas.Save();
        // The coffee is a plain box, and the clip gives it the shape of the jug. Restore lifts the
        // clip before the outline, which would otherwise lose its outer half.
        canvas.ClipPath(jug, antialias: true);
        // The jug's bottom is at 346 and its neck starts at 246, so 1 means full to the neck. A
        // fill of 0.84 puts the surface near 262.
        var level = 346 - 100 * filled;
        using var coffee = Shapes.Box(40, level, 160, 350);
        canvas.Fade(coffee, Palette.Cocoa.Light, Palette.Cocoa.Base);
        using var surface = Shapes.Ellipse(100, level, 56, 5);
        canvas.Fill(surface, Palette.Cream.Dark);
        canvas.Restore();
        canvas.Stroke(jug, SKColors.White.WithAlpha(235), 5);
        canvas.Gloss(jug);
    }

    public static void DrawCup(SKCanvas canvas)
    {
        using var saucer = Shapes.Ellipse(100, 164, 86, 20);
        canvas.Candy(saucer, Palette.Pink, 7, 0.5f);
        // Drawn before the cup, which covers the handle's left side and makes it look attached.
        using var handle = Shapes.Ellipse(156, 104, 25, 27);
        canvas.Stroke(handle, Palette.White.Line, 23);
        canvas.Stroke(handle, Palette.White.Base, 10);
        using var cup = Outline.Svg("M22,66 L158,66 C158,126 136,166 108,166 L72,166 C44,166 22,126 22,66 Z");
        canvas.Candy(cup, Palette.White, 7, 0.9f);
        // Spans x 22 to 158, exactly the cup's upper edge. Move them together.
        using var rim = Shapes.Ellipse(90, 66, 68, 20);
        canvas.Solid(rim, Palette.White, 6);
        using var coffee = Shapes.Ellipse(90, 67, 56, 14);
        canvas.Fade(coffee, Palette.Cocoa.Dark, Palette.Cocoa.Light);
        using var heart = Shapes.Heart(90, 118, 23);
        canvas.Candy(heart, Palette.Red, 0, 0.6f);
        using var steam = Outline.Svg("M70,50 C58,38 82,30 70,14 M104,50 C92,38 116,30 104,14");
        canvas.Stroke(steam, SKColors.White.WithAlpha(200), 8);
    }
}
