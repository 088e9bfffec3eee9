/*
 * Paints three separate pictures for the board: a round button with a bolt, a darkened cell with a
 * switched-off lamp, and a faint glow. Each method stands alone, shares no state and paints from
 * back to front on the canvas it is given. None of them clears the canvas, so what lies below
 * stays visible wherever the paint is translucent or absent.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Dark stage cells, the power that lights them, and places held free.</summary>
internal static class StageLights
{
    public static void DrawPower(SKCanvas canvas, int hits)
    {
        using var cell = Shapes.Circle(100, 100, 76);
        canvas.Glow(cell, Palette.NeonCyan.WithAlpha(150), 16);
        canvas.Candy(cell, Palette.Ink, 8);
        using var ring = Shapes.Ring(100, 100, 70, 57);
        canvas.Fill(ring, Palette.NeonCyan);
        canvas.Bevel(ring, 2);
        using var bolt = Shapes.Bolt(100, 100, 56);
        canvas.Glow(bolt, Palette.NeonAmber.WithAlpha(200), 18);
        canvas.Candy(bolt, Palette.Yellow, 7, 0.6f);
        // Only the last hit shows the bare button; any other count adds all four clamps.
        if (hits == 1) return;
        for (var side = 0; side < 4; side++)
        {
            using var clamp = Outline.Svg("M76,6 L124,6 L132,38 L118,46 L82,46 L68,38 Z");
            // The clamp is outlined at the top middle and turned by 45, 135, 225 and 315 degrees,
            // which puts the four on the diagonals.
            using var turned = clamp.Turned(45 + side * 90);
            canvas.Solid(turned, Palette.Silver, 6);
        }
    }

    /// <summary>Lies over a cell; what waits underneath shows through faintly.</summary>
    public static void DrawUnlit(SKCanvas canvas)
    {
        using var dark = Shapes.Box(3, 3, 197, 197, 16);
        // An alpha of 205 out of 255 leaves about a fifth of what lies below.
        canvas.Fill(dark, Palette.Night.WithAlpha(205));
        canvas.Bevel(dark, 3, 60);
        using var beam = Shapes.Polygon(8, new(78, 70), new(122, 70), new(172, 184), new(28, 184));
        canvas.Fade(beam, Palette.Lilac.WithAlpha(80), Palette.Lilac.WithAlpha(10));
        using var bracket = Outline.Svg("M62,22 L138,22 M100,22 L100,40");
        canvas.Stroke(bracket, Palette.Steel.Line, 16);
        // Half as wide as the dark stroke beneath, so 4 units of outline remain on each side.
        canvas.Stroke(bracket, Palette.Steel.Light, 8);
        using var lamp = Outline.Svg("M76,36 L124,36 L136,84 Q100,98 64,84 Z");
        canvas.Solid(lamp, Palette.Steel, 6);
        using var lens = Shapes.Ellipse(100, 85, 34, 10);
        canvas.Solid(lens, Palette.Ink, 5);
        using var off = Shapes.Bolt(100, 140, 26);
        canvas.Stroke(off, Palette.Lilac.WithAlpha(190), 5);
    }

    /// <summary>Barely a shimmer: the place is taken, but nothing stands there.</summary>
    public static void DrawHeldPlace(SKCanvas canvas)
    {
        using var place = Shapes.Circle(100, 100, 40);
        canvas.Glow(place, Palette.Lilac.WithAlpha(22), 50);
    }
}
