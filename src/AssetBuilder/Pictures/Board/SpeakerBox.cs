/*
 * Paints a square loudspeaker box centred on (100, 100), from back to front: shadow, casing, front
 * panel, cone, and then the metal fittings. Draw is the entry and chooses parts and metals from
 * the hit count alone. The three helpers only add to what is already on the canvas, so the order
 * of the calls decides what covers what.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// Pictures of the speaker box, an obstacle. The more hits it still takes, the stronger it looks: with corners, then straps, and in the end
/// a steel case.
/// </summary>
internal static class SpeakerBox
{
    public static void Draw(SKCanvas canvas, int hits)
    {
        using var box = Shapes.Box(15, 15, 185, 185, 20);
        canvas.SoftShadow(box, 8);
        canvas.Solid(box, hits == 4 ? Palette.Steel : Palette.Bronze, 8);
        using var front = Shapes.Box(29, 29, 171, 171, 12);
        canvas.Fade(front, hits == 4 ? Palette.Steel.Dark : Palette.Cocoa.Base, hits == 4 ? Palette.Ink.Dark : Palette.Cocoa.Dark);
        canvas.Bevel(front, -2.5f, 110);

        // The parts add up with the hits: 1 gives a torn cone and no metal, 2 silver corners, 3
        // silver straps as well, and 4 the same parts in gold on steel.
        DrawCone(canvas, torn: hits == 1);
        if (hits >= 3) DrawStraps(canvas, hits == 4 ? Palette.Gold : Palette.Silver);
        if (hits >= 2) DrawCorners(canvas, hits == 4 ? Palette.Gold : Palette.Silver);
    }

    private static void DrawCone(SKCanvas canvas, bool torn)
    {
        using var rim = Shapes.Circle(100, 100, 59);
        using var cone = Shapes.Circle(100, 100, 47);
        using var cap = Shapes.Circle(100, 100, 20);
        canvas.Solid(rim, Palette.Silver, 5);
        canvas.Fade(cone, Palette.Ink.Line, Palette.Ink.Dark, Palette.Ink.Light);
        using var wave = Shapes.Circle(100, 100, 34);
        canvas.Stroke(wave, Palette.Ink.Light.WithAlpha(120), 3);
        canvas.Candy(cap, Palette.Pink, 4);
        if (!torn) return;
        using var tear = Outline.Svg("M28,36 L52,62 L46,74 L74,84 L66,96 L84,102 M52,62 L66,58 M172,150 L150,134 L152,122 L132,116");
        // The light copy, moved by (2, 3), goes down first, so that it peeks out below right of
        // the dark tear like a lifted edge.
        using var edge = tear.Moved(2, 3);
        canvas.Stroke(edge, Palette.Bronze.Light, 6);
        canvas.Stroke(tear, Palette.Cocoa.Line, 6);
    }

    private static void DrawStraps(SKCanvas canvas, Tint metal)
    {
        foreach (var turn in (ReadOnlySpan<float>)[45, -45])
        {
            using var strap = Shapes.Box(2, 90, 198, 110, 4);
            using var turned = strap.Turned(turn);
            // Save and Restore confine the clip to one strap; the lock plate and the note are
            // drawn without it.
            canvas.Save();
            using var inside = Shapes.Box(15, 15, 185, 185, 20);
            canvas.ClipPath(inside, antialias: true);
            canvas.Solid(turned, metal, 5);
            canvas.Restore();
        }
        // Drawn after both straps to hide their crossing. Its radius of 23 also covers the cone's
        // cap of radius 20.
        using var lockPlate = Shapes.Circle(100, 100, 23);
        canvas.Candy(lockPlate, metal, 5);
        using var note = Shapes.Note(98, 101, 14);
        canvas.Fill(note, metal.Line);
    }

    private static void DrawCorners(SKCanvas canvas, Tint metal)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            using var plate = Outline.Svg("M12,32 Q12,12 32,12 L62,12 Q62,26 50,28 Q30,30 28,50 Q26,62 12,62 Z");
            using var turned = plate.Turned(corner * 90);
            canvas.Solid(turned, metal, 5);
            // The screw gets the same turn as its plate, so the two stay together at each corner.
            using var screw = Shapes.Circle(27, 27, 4.5f);
            using var place = screw.Turned(corner * 90);
            canvas.Fill(place, metal.Line.WithAlpha(190));
        }
    }
}
