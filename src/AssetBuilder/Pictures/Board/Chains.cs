/*
 * Draws chains, studs and a padlock over a block, adding parts as the hit count rises. Draw lays
 * one or two diagonals through DrawLinks, pins their ends with studs and puts the padlock on last,
 * over the crossing. DrawLinks also serves the short chains in Obstacles.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Chains over a block: one, two crossed, then two with a padlock.</summary>
internal static class Chains
{
    public static void Draw(SKCanvas canvas, int hits)
    {
        DrawLinks(canvas, new(26, 174), new(174, 26));
        if (hits >= 2) DrawLinks(canvas, new(26, 26), new(174, 174));
        for (var corner = 0; corner < 4; corner++)
        {
            // A single chain runs from bottom left to top right, so the studs at the other two
            // corners, 0 and 2, would hold nothing.
            if (hits == 1 && corner % 2 == 0) continue;
            using var stud = Shapes.Circle(25, 25, 13);
            using var place = stud.Turned(corner * 90);
            canvas.Candy(place, Palette.Silver, 6);
        }
        if (hits >= 3) DrawPadlock(canvas);
    }

    /// <summary>
    /// The points must lie more than 13 apart, or count rounds to 0 and is then the divisor. The
    /// diagonal is 209 long, which gives count 8 and nine links, 0 to 8.
    /// </summary>
    public static void DrawLinks(SKCanvas canvas, SKPoint from, SKPoint to)
    {
        const float step = 26;
        var way = to - from;
        var count = (int)MathF.Round(way.Length / step);
        var turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        for (var pass = 0; pass < 2; pass++)
        {
            // Even links, seen flat, come first. The odd ones, seen edge-on, then cover the gaps
            // between them.
            for (var link = pass; link <= count; link += 2)
            {
                canvas.Save();
                canvas.Translate(from.X + way.X * link / count, from.Y + way.Y * link / count);
                canvas.RotateDegrees(turn);
                using var ring = pass == 0 ? Oval(23, 14, 7) : Oval(21, 6, 0);
                canvas.Solid(ring, Palette.Silver, 6, shadow: true);
                canvas.Restore();
            }
        }
    }

    private static SKPath Oval(float length, float width, float hole)
    {
        using var outer = Shapes.Box(-length, -width, length, width, width);
        // The outer path is disposed on return, so the caller gets a path of its own to dispose.
        if (hole == 0) return outer.Moved(0, 0);
        using var inner = Shapes.Box(hole - length, hole - width, length - hole, width - hole, width - hole);
        return outer.Op(inner, SKPathOp.Difference);
    }

    private static void DrawPadlock(SKCanvas canvas)
    {
        using var shackle = Outline.Svg("M76,92 L76,74 C76,42 124,42 124,74 L124,92");
        canvas.Stroke(shackle, Palette.Silver.Line, 20);
        canvas.Stroke(shackle, Palette.Silver.Base, 10);
        using var body = Shapes.Box(60, 84, 140, 148, 14);
        canvas.Candy(body, Palette.Gold, 7);
        using var keyhole = Outline.Svg("M100,102 A9,9 0 0 1 105,118 L108,132 L92,132 L95,118 A9,9 0 0 1 100,102 Z");
        canvas.Fill(keyhole, Palette.Gold.Line);
    }
}
