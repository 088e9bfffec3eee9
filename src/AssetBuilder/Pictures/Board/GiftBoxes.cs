/*
 * Draws a gift box in two states, closed and torn open, with no state kept between them. Both
 * methods build the box from back to front, and later shapes hide the ends of earlier ones, so the
 * order of the calls is part of the picture. Obstacles lists both as cells.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A present with a dark dial for the moves it has left, and what remains when nobody opened it.</summary>
internal static class GiftBoxes
{
    public static void DrawWhole(SKCanvas canvas)
    {
        using var box = Shapes.Box(22, 76, 178, 186, 14);
        canvas.Candy(box, Palette.Purple, 8, 0.4f);
        using var ribbon = Shapes.Box(84, 70, 116, 186);
        canvas.Solid(ribbon, Palette.Gold, 0);
        // The lid covers the top of box and ribbon, which is why the ribbon is continued by a band
        // of its own on the lid.
        using var lid = Shapes.Box(12, 54, 188, 92, 12);
        canvas.Candy(lid, Palette.Purple, 8, 0.8f);
        using var knotBand = Shapes.Box(82, 52, 118, 92);
        canvas.Solid(knotBand, Palette.Gold, 0);
        using var bow = Outline.Svg("M100,50 C80,6 40,4 42,30 C44,52 76,54 100,50 C124,54 156,52 158,30 C160,4 120,6 100,50 Z");
        canvas.Candy(bow, Palette.Gold, 7);
        // Hides the point at (100, 50) where both loops of the bow meet.
        using var knot = Shapes.Circle(100, 48, 12);
        canvas.Candy(knot, Palette.Gold, 6);
        using var dial = Shapes.Circle(100, 138, 37);
        canvas.Solid(dial, Palette.Gold, 6);
        // The face is left empty. Its radius of 30 inside the dial's 37 leaves a gold ring of 7.
        using var face = Shapes.Circle(100, 138, 30);
        canvas.Fade(face, Palette.Ink.Line, Palette.Ink.Base);
    }

    public static void DrawBroken(SKCanvas canvas)
    {
        // The dark inside goes first. The flaps and the jagged front then cover its edges, and it
        // shows between them.
        using var inside = Shapes.Polygon(6, new(30, 84), new(58, 58), new(144, 62), new(172, 86), new(150, 112), new(48, 112));
        canvas.Solid(inside, Palette.Ink, 8);
        using var leftFlap = Shapes.Polygon(6, new(32, 84), new(4, 64), new(34, 44), new(62, 60));
        using var rightFlap = Shapes.Polygon(6, new(170, 86), new(196, 58), new(164, 40), new(140, 62));
        // Purple mixed about half with greys, so the card looks faded beside the whole box. The
        // line colour stays pure to keep the outline strong.
        var card = new Tint(Palette.Purple.Light.Mix(Palette.Silver.Base, 0.5f), Palette.Purple.Base.Mix(Palette.Silver.Dark, 0.55f),
            Palette.Purple.Dark.Mix(Palette.Steel.Base, 0.5f), Palette.Purple.Line);
        canvas.Solid(leftFlap, card, 7);
        canvas.Solid(rightFlap, card, 7);
        using var front = Shapes.Polygon(7,
            new(26, 84), new(54, 100), new(76, 84), new(98, 108), new(122, 86), new(146, 102), new(174, 84), new(166, 182), new(34, 182));
        canvas.SoftShadow(front, 8);
        canvas.Solid(front, card, 8);
        using var ribbon = Outline.Svg("M84,96 L98,110 L116,94 L114,180 L86,180 Z");
        canvas.Solid(ribbon, Palette.Bronze, 0);
        using var loose = Outline.Svg("M100,70 C96,40 70,50 74,26 M104,70 C112,44 130,48 122,24");
        // The wide dark stroke under the narrow one leaves an outline of 3.5 on both sides.
        canvas.Stroke(loose, Palette.Bronze.Line, 15);
        canvas.Stroke(loose, Palette.Bronze.Base, 8);
        // Four short strokes make two crosses, one on either side of the ribbon, like closed eyes.
        using var sad = Outline.Svg("M52,138 L66,152 M66,138 L52,152 M134,138 L148,152 M148,138 L134,152");
        canvas.Stroke(sad, Palette.Purple.Line, 6);
    }
}
