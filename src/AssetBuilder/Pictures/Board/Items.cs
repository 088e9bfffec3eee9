/*
 * Draws the three helpers and offers them in two forms: All pairs plain names with drawing
 * actions, and Pictures wraps the same actions as board cells. A change to one drawing therefore
 * shows in both. A new helper has to be added to both lists. Hammer and Glove change the canvas
 * transform and restore it before they return.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The player's own helpers: toy hammer, yo-yo and boxing glove.</summary>
internal static class Items
{
    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> All =>
    [
        ("toy_hammer", Hammer),
        ("yoyo", YoYo),
        ("glove", Glove),
    ];

    /// <summary>The items as they look when they strike the board.</summary>
    public static IEnumerable<PictureSource> Pictures() =>
    [
        BoardPictures.Cell("Item_ToyHammer", Hammer),
        BoardPictures.Cell("Item_YoYo", YoYo),
        BoardPictures.Cell("Item_Glove", Glove),
    ];

    private static void Hammer(SKCanvas canvas)
    {
        canvas.Save();
        // The calls work on the shapes in reverse: they are turned about (100, 100), shrunk
        // towards the origin, then shifted. The centre goes to (84, 84) and ends at (81, 110).
        canvas.Translate(-3, 26);
        canvas.Scale(0.84f);
        canvas.RotateDegrees(32, 100, 100);
        using var handle = Shapes.Box(87, 70, 113, 202, 12);
        canvas.Candy(handle, Palette.Yellow, 9, 0.5f);
        using var grip = Shapes.Box(84, 158, 116, 204, 12);
        canvas.Candy(grip, Palette.Blue, 8, 0.4f);
        using var neck = Shapes.Box(52, 26, 148, 88, 8);
        canvas.Candy(neck, Palette.Red, 9, 0.8f);
        // The head is built from parts that meet: on the left, the cap spans 8 to 32, the folds 32
        // to 42 and 42 to 52, and the neck starts at 52. Moving one part means moving its
        // neighbours.
        foreach (var x in (float[])[32, 150])
        {
            for (var fold = 0; fold < 2; fold++)
            {
                using var bellows = Shapes.Box(x + fold * 10, 20, x + 10 + fold * 10, 94, 5);
                canvas.Solid(bellows, Palette.Yellow, 5);
            }
        }
        foreach (var x in (float[])[8, 170])
        {
            using var cap = Shapes.Box(x, 10, x + 24, 104, 11);
            canvas.Candy(cap, Palette.Red, 9, 0.7f);
        }
        using var star = Shapes.Star(100, 58, 22, 11, 5, 3);
        canvas.Fill(star, SKColors.White);
        canvas.Restore();
    }

    private static void YoYo(SKCanvas canvas)
    {
        // The cord starts at (128, 84), inside the disc drawn later, so its end is hidden and it
        // seems to come from between the halves.
        using var cord = Outline.Pen("M128 84 C170 60 186 34 158 18 C140 8 126 22 138 34", 7);
        canvas.Stroke(cord, Palette.White.Line, 8);
        canvas.Fill(cord, SKColors.White);
        // The back half sits 14 to the right of the front disc and 6 lower, and the strip that
        // stays visible gives the toy its thickness.
        using var back = Shapes.Circle(100, 120, 70);
        canvas.Candy(back, Palette.Purple, 10, 0);
        using var disc = Shapes.Circle(86, 114, 72);
        canvas.Candy(disc, Palette.Purple, 10);
        using var ring = Shapes.Circle(86, 114, 46);
        canvas.Candy(ring, Palette.Yellow, 7, 0.6f);
        using var star = Shapes.Star(86, 116, 32, 16, 5, 4);
        canvas.Candy(star, Palette.White, 6, 0.3f);
    }

    private static void Glove(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(5, 2);
        // Shrinking towards the origin takes the centre to (95, 95), and the shift brings it back
        // to (100, 97).
        canvas.Scale(0.95f);
        canvas.RotateDegrees(-18, 100, 100);
        using var cuff = Shapes.Box(56, 134, 146, 188, 14);
        canvas.Candy(cuff, Palette.White, 10, 0.5f);
        using var band = Shapes.Box(62, 154, 140, 168, 4);
        canvas.Fill(band, Palette.Yellow.Base);
        // Overlaps the top of the cuff, so the hand seems to come out of it. The thumb follows, as
        // it lies across the fist.
        using var fist = Outline.Svg("M52 140 C26 104 26 44 64 24 C104 4 164 14 174 62 C180 96 164 122 150 142 Z").Grown(2);
        canvas.Candy(fist, Palette.Red, 11);
        using var thumb = Outline.Svg("M44 118 C14 112 8 74 30 64 C50 56 58 80 76 88 C98 98 88 128 66 126 Z").Grown(2);
        canvas.Candy(thumb, Palette.Red, 9, 0.6f);
        using var seam = Outline.Svg("M118 108 C140 104 154 92 160 74");
        canvas.Stroke(seam, Palette.Red.Line.WithAlpha(170), 6);
        canvas.Restore();
    }
}
