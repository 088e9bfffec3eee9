/*
 * Supplies the balloon and ribbon pictures for the board as sources that carry their drawing
 * callbacks. The table of bunches drives both sides: its length sets how many sizes Pictures
 * names, and Draw takes the row for the hits left. Both families share all shapes and differ only
 * in tint.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Pictures of two families of balloons, with one balloon for each hit that the bunch still takes, and of the ribbons that tie neighbours.</summary>
internal static class Balloons
{
    /// <summary>
    /// Drawn around the origin at unit size, with the knot at the bottom, so a size of 80 makes it
    /// 128 pixels wide.
    /// </summary>
    private static readonly SKPath balloon = Outline.Svg("M0,0.82 C-0.5,0.6 -0.8,0.2 -0.8,-0.2 C-0.8,-0.66 -0.44,-0.96 0,-0.96 C0.44,-0.96 0.8,-0.66 0.8,-0.2 C0.8,0.2 0.5,0.6 0,0.82 L0.14,0.98 L-0.14,0.98 Z");

    /// <summary>
    /// Row n - 1 holds n balloons, each with its centre, scale and lean in degrees. Later ones are
    /// painted over earlier ones.
    /// </summary>
    private static readonly (float X, float Y, float Size, float Lean)[][] bunches =
    [
        [(100, 92, 80, 0)],
        [(134, 88, 62, 14), (68, 84, 66, -12)],
        [(148, 92, 54, 20), (52, 90, 54, -20), (100, 72, 62, 0)],
        [(68, 62, 52, -10), (134, 60, 52, 10), (50, 108, 50, -26), (150, 108, 50, 26)],
    ];

    public static IEnumerable<PictureSource> Pictures()
    {
        foreach (var (family, tint) in new[] { (1, Palette.Pink), (2, Palette.Mint) })
        {
            for (var hits = 1; hits <= bunches.Length; hits++)
            {
                // One hit yields a single picture; three yield Block_Balloon1x3 and then the same
                // name with _3, _2 and _1.
                foreach (var look in BoardPictures.Looks($"Balloon{family}x{hits}", hits, (canvas, left) => Draw(canvas, tint, left)))
                    yield return look;
            }
            yield return BoardPictures.Cell($"Ribbon{family}_Right", canvas => DrawRibbon(canvas, tint, 0));
            yield return BoardPictures.Cell($"Ribbon{family}_Up", canvas => DrawRibbon(canvas, tint, 90));
        }
    }

    private static void Draw(SKCanvas canvas, Tint tint, int count)
    {
        foreach (var (x, y, size, lean) in bunches[count - 1])
        {
            using var upright = balloon.Placed(SKMatrix.CreateScaleTranslation(size, size, x, y));
            using var shape = upright.Turned(lean, x, y);
            using var thread = new SKPathBuilder();
            // The angle follows the lean, so that the thread starts at the knot of the tilted
            // balloon.
            var end = Shapes.Polar(x, y, size, 90 + lean);
            thread.MoveTo(end);
            thread.QuadTo(new(end.X, 170), new(100, 178));
            using var line = thread.Detach();
            // The thread comes before its balloon, whose body then covers the upper end.
            canvas.Stroke(line, tint.Line, 8);
            canvas.Stroke(line, SKColors.White, 3);
            canvas.Candy(shape, tint, 7);
        }
        // Painted last, to hide the point where the threads meet.
        using var bow = Outline.Svg("M100,178 L74,164 L74,192 Z M100,178 L126,164 L126,192 Z");
        canvas.Candy(bow, Palette.Gold, 6, 0);
    }

    /// <summary>A ribbon from the middle of one cell to the middle of the next. Its picture is centred on their border.</summary>
    private static void DrawRibbon(SKCanvas canvas, Tint tint, float turn)
    {
        using var wave = Outline.Svg("M8,100 C40,72 70,128 100,100 C130,72 160,128 192,100");
        using var ribbon = wave.Turned(turn);
        canvas.Stroke(ribbon, tint.Line, 20);
        canvas.Stroke(ribbon, tint.Base, 12);
        // Shifted after the turn, so the shine falls on the same side in both directions.
        using var light = ribbon.Moved(-1, -3);
        canvas.Stroke(light, tint.Light, 4);
    }
}
