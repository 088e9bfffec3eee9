/*
 * Draws one mouth for an expression, filled shapes for open mouths and plain strokes for closed
 * ones. The caller must already have moved the origin to the mouth and set the scale; y runs
 * downwards. Open and Line serve the expressions that share a form, and the rest are drawn in the
 * switch itself.
 */
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The mouth round (0, 0), in thousandths of a metre.</summary>
internal static class MouthDrawing
{
    private static readonly SKColor ink = new(0xFF4A1E36), inside = new(0xFF8E2446), tongue = new(0xFFFF8490);

    public static void Draw(SKCanvas canvas, FaceStyle style, Expression mood)
    {
        switch (mood)
        {
            case Expression.Joy or Expression.Wink:
                Open(canvas, 1);
                break;
            case Expression.Laugh:
                Open(canvas, 1.22f);
                break;
            case Expression.Wow:
                using (var round = Shapes.Ellipse(0, 6, 7.5f, 9.5f))
                {
                    canvas.Fill(round, inside);
                    canvas.Stroke(round, ink, 2.4f);
                }
                break;
            case Expression.Worry:
                Line(canvas, "M-15,7 C-11,-3 -6,0 -1,3 C4,6 10,-4 15,6", 3.4f);
                break;
            case Expression.Plead:
                // The corners hang at 8 while the middle spans about -1.75 to 5.75, which makes a
                // small arch with pointed ends.
                using (var small = Outline.Svg("M-11,8 C-8,-5 8,-5 11,8 C5,5 -5,5 -11,8 Z"))
                {
                    canvas.Fill(small, inside);
                    canvas.Stroke(small, ink, 2.6f);
                }
                break;
            case Expression.Angry:
                using (var shout = Outline.Svg("M-15,11 C-16,-4 -8,-7 0,-7 C8,-7 16,-4 15,11 C6,8 -6,8 -15,11 Z"))
                {
                    canvas.Fill(shout, inside);
                    canvas.Save();
                    // The teeth are drawn wider than the mouth and trimmed by this clip. It is
                    // lifted before the outline is stroked, or the outer half of the line would be
                    // lost.
                    canvas.ClipPath(shout, antialias: true);
                    using (var teeth = Outline.Svg("M-20,-10 L20,-10 L12,0 C5,1.500 -5,1.500 -12,0 Z")) canvas.Fill(teeth, SKColors.White);
                    canvas.Restore();
                    canvas.Stroke(shout, ink, 2.6f);
                }
                break;
            case Expression.Sad:
                Line(canvas, "M-11,6 C-6,-1 6,-1 11,6", 3.2f);
                break;
            // Expressions without a case of their own, such as Blink, get this closed smile. It is
            // the one mouth that takes a colour from the style.
            default:
                Line(canvas, "M-17,-2 C-9,6.500 8,7 17,-3", 3f);
                Line(canvas, "M16,-5 L18.500,-1.500", 2.2f);
                using (var lip = Outline.Svg("M-5,11 C-2,12.500 2,12.500 5,11")) canvas.Stroke(lip, style.Lip.WithAlpha(150), 2.4f);
                break;
        }
    }

    private static void Open(SKCanvas canvas, float size)
    {
        canvas.Save();
        // Scales the outline's width too: 2.6 becomes about 3.2 for a laugh.
        canvas.Scale(size);
        using var mouth = Outline.Svg("M-19,-5 C-12,-2 -6,-1 0,-1 C6,-1 12,-2 19,-5 C21,10 11,20 0,20 C-11,20 -21,10 -19,-5 Z");
        canvas.Fill(mouth, inside);
        canvas.Save();
        canvas.ClipPath(mouth, antialias: true);
        // The tongue's top is at 21 - 10 = 11, and the clip cuts off what hangs below the mouth.
        // The teeth end near 4.4 in the middle, so a dark gap stays between them.
        using (var lower = Shapes.Ellipse(0, 21, 12.5f, 10)) canvas.Fill(lower, tongue);
        using (var teeth = Outline.Svg("M-22,-8 L22,-8 L16,2.500 C6,5 -6,5 -16,2.500 Z")) canvas.Fill(teeth, SKColors.White);
        canvas.Restore();
        canvas.Stroke(mouth, ink, 2.6f);
        canvas.Restore();
    }

    private static void Line(SKCanvas canvas, string path, float width)
    {
        using var line = Outline.Svg(path);
        canvas.Stroke(line, ink, width);
    }
}
