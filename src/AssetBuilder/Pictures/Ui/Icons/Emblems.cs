/*
 * Paints the bodies of reward icons in layers, from the shadow and the dark outline up to the sign
 * and its highlights. Coin takes a sign that already stands at its final place. Ticket, Pack and
 * Carton expect one drawn in a square of 100 and do the scaling and moving themselves. Ticket and
 * Pack tilt the canvas and restore it before they return, and Raise gives the sign its relief in
 * three of the four bodies.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The bodies that reward icons share: coins, tickets, packs and boxes, each with a sign on it. 200 pixels square.</summary>
internal static class Emblems
{
    public static void Coin(SKCanvas canvas, float x, float y, float radius, Tint tint, SKPath sign)
    {
        // The rim is the same circle lowered by 9 percent of the radius, about 7.6 units for 84,
        // and shows below the face as the coin's thickness.
        using var edge = Shapes.Circle(x, y + radius * 0.09f, radius);
        canvas.SoftShadow(edge, 8);
        canvas.Stroke(edge, tint.Line, 9);
        canvas.Drop(edge, tint.Dark, tint.Line.Mix(tint.Dark, 0.5f));
        using var face = Shapes.Circle(x, y, radius);
        canvas.Stroke(face, tint.Line, 7);
        canvas.Drop(face, tint.Light, tint.Base, tint.Dark);
        canvas.Lining(face, SKColors.White.WithAlpha(170), 4, 1);
        using var well = Shapes.Circle(x, y, radius * 0.76f);
        // The tones run from dark to light, the reverse of the face, which makes the well look
        // sunken. The floor covers all but a thin ring of it.
        canvas.Drop(well, tint.Dark, tint.Base, tint.Light);
        using var floor = Shapes.Circle(x, y + 2, radius * 0.72f);
        canvas.Drop(floor, tint.Base, tint.Base.Mix(tint.Dark, 0.5f));
        Raise(canvas, sign, tint);
        // The two bands are drawn for a radius of 100 and scaled to the coin, then cut to its
        // face. They come after the sign, so the gleam runs over it too.
        using var glint = Outline.Svg("M-34 -130 L-6 -130 L-60 130 L-88 130 Z M18 -130 L28 -130 L-26 130 L-36 130 Z").At(x + radius * 0.3f, y, radius / 100).Within(face);
        canvas.Fill(glint, SKColors.White.WithAlpha(70));
    }

    /// <summary>A sign embossed in the material that it stands on.</summary>
    public static void Raise(SKCanvas canvas, SKPath sign, Tint tint)
    {
        using var foot = sign.Moved(0, 5);
        canvas.Fill(foot, tint.Line.WithAlpha(190));
        canvas.Drop(sign, SKColors.White, tint.Light);
    }

    public static void Ticket(SKCanvas canvas, Tint tint, SKPath sign, float degrees = -12)
    {
        canvas.Save();
        canvas.RotateDegrees(degrees, 100, 100);
        // Turned by 12 degrees, the paper would reach about 99 units from the centre even before
        // its outline. The scale brings that down to about 93, within the picture.
        canvas.Scale(0.94f, 0.94f, 100, 100);
        using var paper = Shapes.Box(10, 48, 190, 152, 14).Minus(Shapes.Circle(58, 44, 11)).Minus(Shapes.Circle(58, 156, 11));
        canvas.SoftShadow(paper, 8);
        canvas.Stroke(paper, tint.Line, 11);
        canvas.Drop(paper, tint.Light, tint.Base, tint.Dark);
        canvas.Lining(paper, SKColors.White.WithAlpha(170), 4, 1);
        // The dots run between the two notches, which share their x of 58.
        using var tear = Outline.Pen("M58 68 L58 70 M58 84 L58 86 M58 100 L58 102 M58 116 L58 118 M58 132 L58 134", 6);
        canvas.Fill(tear, tint.Line.WithAlpha(150));
        using var window = Shapes.Box(72, 61, 178, 139, 9);
        canvas.Fill(window, SKColors.White.WithAlpha(70));
        using var stub = Shapes.Star(33, 100, 15, 7, 5, 2);
        canvas.Fill(stub, SKColors.White.WithAlpha(220));
        // Half of the scaled sign is 50 * 0.78 = 39, so subtracting 39 centres it on (125, 100),
        // the middle of the window.
        using var placed = sign.At(125 - 39, 100 - 39, 0.78f);
        canvas.Stroke(placed, tint.Line, 7);
        canvas.Drop(placed, SKColors.White, tint.Light);
        canvas.Restore();
    }

    /// <summary>A sealed foil bag.</summary>
    public static void Pack(SKCanvas canvas, Tint tint, Tint seal, SKPath sign)
    {
        canvas.Save();
        canvas.RotateDegrees(7, 100, 100);
        using var bag = Outline.Svg("M42 24 L158 24 C152 60 152 140 160 178 L40 178 C48 140 48 60 42 24 Z").Grown(4);
        canvas.SoftShadow(bag, 8);
        canvas.Stroke(bag, tint.Line, 11);
        canvas.Run(bag, new(40, 60), new(160, 140), tint.Light, tint.Base, tint.Dark, tint.Base);
        using var shine = Outline.Svg("M60 48 C54 80 56 130 60 156 L76 156 C70 130 70 80 78 48 Z");
        canvas.Fill(shine, SKColors.White.WithAlpha(90));
        // The two seals cover the upper and lower ends of the bag, so they have to be painted
        // after it.
        foreach (var y in (float[])[14, 160])
        {
            using var crimp = Shapes.Box(36, y, 164, y + 26, 5);
            canvas.Solid(crimp, seal, 8);
            for (var x = 46; x < 160; x += 10)
            {
                using var fold = Shapes.Box(x, y + 4, x + 3, y + 22, 1);
                canvas.Fill(fold, seal.Line.WithAlpha(110));
            }
        }
        using var label = Shapes.Circle(100, 101, 41);
        canvas.Drop(label, tint.Line, tint.Dark);
        canvas.Lining(label, SKColors.White.WithAlpha(200), 4, 0.5f);
        using var placed = sign.At(100 - 30, 101 - 30, 0.6f);
        Raise(canvas, placed, tint);
        canvas.Restore();
    }

    /// <summary>An open carton. <paramref name="inside"/> draws what looks out of it, before the front is drawn.</summary>
    public static void Carton(SKCanvas canvas, Tint tint, Action inside, SKPath sign)
    {
        using var back = Outline.Svg("M30 92 L170 92 L160 70 L40 70 Z").Grown(3);
        canvas.Solid(back, tint, 9, true);
        // Runs between the back and the front, so whatever reaches below y 96 disappears behind
        // the front. The action must leave the canvas's transform as it found it, because the
        // front is painted with it.
        inside();
        using var front = Shapes.Box(28, 96, 172, 184, 12);
        canvas.Candy(front, tint, 9, 0);
        using var left = Outline.Svg("M28 96 L100 96 L84 122 L10 116 Z").Grown(3);
        using var right = Outline.Svg("M172 96 L100 96 L116 122 L190 116 Z").Grown(3);
        canvas.Solid(left, tint, 8);
        canvas.Solid(right, tint, 8);
        // The flaps hang down to y 122 and the front ends at 184, so 153 is the middle of the free
        // area.
        using var placed = sign.At(100 - 28, 153 - 28, 0.56f);
        Raise(canvas, placed, tint);
    }
}
