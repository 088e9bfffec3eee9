/*
 * Yields three pictures for each of two trophies, all from one drawing per trophy. The drawings
 * are laid out 200 units wide and 400 high, and the argument shorter moves their lower parts up so
 * that they also fit a lower picture. DrawCup and DrawMicrophone both end with DrawFoot and must
 * pass their own value on, or the stem would miss the foot.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Trophies buried under the glass: a cup and a golden microphone, one by two cells or two by three.</summary>
internal static class Trophies
{
    public static IEnumerable<PictureSource> Pictures()
    {
        // Each round has its own product and draw, so the lambdas keep the right trophy even when
        // they run after the loop has moved on.
        foreach (var (product, draw) in new (string, Action<SKCanvas, float>)[] { ("Trophy1", DrawCup), ("Trophy2", DrawMicrophone) })
        {
            yield return BoardPictures.Cells($"Block_{product}", 1, 2, canvas => draw(canvas, 0));
            yield return BoardPictures.Cells($"Block_{product}_Small", 1, 2, canvas => draw(canvas, 0));
            yield return BoardPictures.Cells($"Block_{product}_Large", 2, 3, canvas =>
            {
                // With cells of 200, two by three are 400 by 600. At double scale that leaves 200
                // by 300 units, so the layout of 400 has to give up 100.
                canvas.Scale(2);
                draw(canvas, -100);
            });
        }
    }

    /// <param name="canvas">100 units to each side of the middle, 400 high.</param>
    /// <param name="shorter">How much the stem gives up so that the cup fits a lower place.</param>
    private static void DrawCup(SKCanvas canvas, float shorter)
    {
        using var handles = Outline.Svg("M48,58 C0,40 4,128 62,126 M152,58 C200,40 196,128 138,126");
        canvas.Stroke(handles, Palette.Gold.Line, 22);
        canvas.Stroke(handles, Palette.Gold.Base, 12);
        using var stem = Outline.Svg($"M88,150 L112,150 L116,{318 + shorter} L84,{318 + shorter} Z");
        canvas.Solid(stem, Palette.Gold, 7);
        // The ball moves by only a fifth of the change, from 190 to 170, because the stem's upper
        // end stays in place.
        using var ball = Shapes.Circle(100, 190 + shorter * 0.2f, 20);
        canvas.Candy(ball, Palette.Pink, 7);
        using var bowl = Outline.Svg("M34,30 L166,30 C168,108 144,160 100,166 C56,160 32,108 34,30 Z");
        canvas.Candy(bowl, Palette.Gold, 8);
        using var rim = Shapes.Box(24, 18, 176, 42, 11);
        canvas.Solid(rim, Palette.Gold, 7);
        using var star = Shapes.Star(100, 94, 38, 18, rounding: 6);
        canvas.Candy(star, Palette.White, 6, 0.5f);
        DrawFoot(canvas, shorter);
    }

    private static void DrawMicrophone(SKCanvas canvas, float shorter)
    {
        using var handle = Outline.Svg($"M74,126 L126,126 L114,{322 + shorter} L86,{322 + shorter} Z");
        canvas.Candy(handle, Palette.Silver, 8, 0.7f);
        using var head = Shapes.Circle(100, 80, 62);
        canvas.Candy(head, Palette.Gold, 8);
        canvas.Save();
        canvas.ClipPath(head, antialias: true);
        // Each round draws two diagonals that cross at the height of the head's centre, with
        // crossings 18 units apart. They run past the head, so the clip trims them.
        for (var wire = -3; wire <= 3; wire++)
        {
            using var mesh = Outline.Svg($"M{100 + wire * 18 - 60},20 L{100 + wire * 18 + 60},140 M{100 + wire * 18 + 60},20 L{100 + wire * 18 - 60},140");
            canvas.Stroke(mesh, Palette.Gold.Line.WithAlpha(90), 3);
        }
        // The collar reaches below the head, to 148 against 142, so the clip has to end first.
        canvas.Restore();
        using var collar = Shapes.Box(60, 122, 140, 148, 11);
        canvas.Solid(collar, Palette.Pink, 7);
        DrawFoot(canvas, shorter);
    }

    private static void DrawFoot(SKCanvas canvas, float shorter)
    {
        // The step starts 6 units above the end of the cup's stem and hides the joint. With -100
        // the foot ends at 288, inside the 300 available.
        using var step = Shapes.Box(46, 312 + shorter, 154, 346 + shorter, 9);
        canvas.Solid(step, Palette.Gold, 7);
        using var foot = Shapes.Box(26, 336 + shorter, 174, 388 + shorter, 12);
        canvas.Candy(foot, Palette.Ink, 8, 0.7f);
        using var plate = Shapes.Box(62, 350 + shorter, 138, 374 + shorter, 5);
        canvas.Solid(plate, Palette.Gold, 4);
    }
}
