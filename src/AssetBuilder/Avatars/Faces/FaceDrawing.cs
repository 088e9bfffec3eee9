/*
 * Draws two sheets of facial expressions, one with cheeks, eyes, nose and mouth and one with
 * eyebrows alone, through a single loop that gives each expression its own cell. That loop moves
 * the canvas to the cell and scales it to thousandths of a metre, with x from the middle of the
 * face and y downwards from the top of the square. The drawing code then works in those units,
 * whatever the cell's size in pixels. What is drawn twice runs over the sides 1 and -1, where 1 is
 * positive x.
 */
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Faces are drawings without skin, which are laid on the head from the front: the head's own skin shines through. A sheet holds all
/// expressions, five in a row. Eyebrows are a sheet of their own, since they show through the fringe.
/// </summary>
internal static class FaceDrawing
{
    /// <summary>Where the square of the head begins that the drawing covers, in metres.</summary>
    public const float Left = -0.13f, Top = 1.30f;

    /// <summary>The side of the square of the head that the drawing covers, in metres.</summary>
    public const float Size = 0.26f;

    public const int Columns = 5, Rows = 2;

    /// <summary>
    /// In thousandths of a metre, y counted down from Top: the eyes lie at 1.300 - 0.152 = 1.148 m.
    /// </summary>
    private const float EyeX = 49, EyeY = 152, MouthY = 208;

    public static void DrawSheet(SKCanvas canvas, FaceStyle style, int cell) => ForEachMood(canvas, cell, mood => DrawFace(canvas, style, mood));

    public static void DrawBrowSheet(SKCanvas canvas, FaceStyle style, int cell) => ForEachMood(canvas, cell, mood => DrawBrows(canvas, style, mood));

    private static void ForEachMood(SKCanvas canvas, int cell, Action<Expression> draw)
    {
        foreach (var mood in Enum.GetValues<Expression>())
        {
            canvas.Save();
            // The expression's number picks the cell: 7 goes to column 2, row 1. Numbers must stay
            // below Columns * Rows, or the drawing lands off the sheet.
            canvas.Translate((int)mood % Columns * cell, (int)mood / Columns * cell);
            // Clipped while units are still pixels, so that no stroke spills into a neighbouring
            // expression.
            canvas.ClipRect(new SKRect(0, 0, cell, cell));
            canvas.Scale(cell / (Size * 1000));
            canvas.Translate(-Left * 1000, 0);
            draw(mood);
            canvas.Restore();
        }
    }

    private static void DrawFace(SKCanvas canvas, FaceStyle style, Expression mood)
    {
        // Used as an alpha, so the product must stay within 255: a Blush of 1.3 gives about 182
        // when laughing.
        var warmth = (mood is Expression.Plead or Expression.Laugh or Expression.Joy ? 140 : 100) * style.Blush;
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            canvas.Save();
            canvas.Translate(side * 65, 189);
            canvas.Scale(1, 0.56f);
            canvas.Spot(0, 0, 23, new SKColor(255, 96, 118, (byte)warmth), SKBlendMode.SrcOver);
            canvas.Restore();
            if (style.HasFreckles)
            {
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(54, 185), (62, 190), (70, 184)])
                {
                    using var freckle = Shapes.Circle(side * x, y, 1.5f);
                    canvas.Fill(freckle, new(0xA0B8604E));
                }
            }
        }
        if (style.HasBeautySpot)
        {
            using var spot = Shapes.Circle(73, 181, 2.1f);
            canvas.Fill(spot, new(0xFF5A2C3A));
        }

        ForEachEye(canvas, style, side =>
        {
            // Laughing closes both eyes, but winking only the one at negative x, since && binds
            // before ||.
            if (mood == Expression.Laugh || mood == Expression.Wink && side < 0) EyeDrawing.Happy(canvas, style);
            else if (mood is Expression.Blink or Expression.Sad) EyeDrawing.Closed(canvas, style);
            else if (mood == Expression.Angry) EyeDrawing.Angry(canvas, style, side);
            else EyeDrawing.Open(canvas, style, mood, side);
        });
        using (var nose = Outline.Svg("M-1.500,183 C0,186 2.500,186.500 4,184.500")) canvas.Stroke(nose, new(0xC8C0606A), 2.3f);
        // Not undone here: the Restore in ForEachMood takes this shift back.
        canvas.Translate(0, MouthY);
        MouthDrawing.Draw(canvas, style, mood);
    }

    private static void DrawBrows(SKCanvas canvas, FaceStyle style, Expression mood)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // Since y runs downwards, negative values raise the brow and positive ones lower it.
            var lift = mood switch
            {
                Expression.Joy or Expression.Laugh or Expression.Wow => -6,
                Expression.Worry or Expression.Plead => 2,
                Expression.Angry => 9,
                Expression.Sad => 5,
                Expression.Wink => side < 0 ? 3 : -6,
                _ => 0,
            };
            canvas.Save();
            canvas.Translate(side * EyeX, EyeY);
            canvas.Scale(side * 1.09f, 1.09f);
            canvas.Translate(3, -45 + lift);
            // Positive angles drop the outer end and raise the inner one. At rest, a style's Lift
            // of 7 gives -1, so the brows follow the slant of the eyes.
            canvas.RotateDegrees(mood switch
            {
                Expression.Worry or Expression.Plead => 18,
                Expression.Sad => 24,
                Expression.Angry => -20,
                _ => 6 - style.Lift,
            });
            // Scaled after the turn, so weight thickens the brow across its own length without
            // making it longer.
            canvas.Scale(1, style.BrowWeight);
            using var brow = Outline.Svg("M-21,2 C-9,-5.500 10,-6.500 26,3 C11,-1.500 -6,-1 -19,5.500 C-23,7 -24,4.500 -21,2 Z");
            canvas.Fill(brow, style.Brow);
            canvas.Restore();
        }
    }

    private static void ForEachEye(SKCanvas canvas, FaceStyle style, Action<int> draw)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            canvas.Save();
            canvas.Translate(side * EyeX, EyeY);
            // The negative scale mirrors the second eye, so the turn that follows lifts the outer
            // corner on both sides.
            canvas.Scale(side * style.Wide * 1.07f, style.Tall * 1.07f);
            canvas.RotateDegrees(-style.Lift);
            draw(side);
            canvas.Restore();
        }
    }
}
