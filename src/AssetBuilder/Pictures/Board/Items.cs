using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The player's own helpers: toy hammer, yo-yo and boxing glove.</summary>
internal static class Items
{
    public static IEnumerable<PictureSource> Pictures() =>
    [
        BoardPictures.Cell("Item_ToyHammer", DrawHammer),
        BoardPictures.Cell("Item_YoYo", DrawYoYo),
        BoardPictures.Cell("Item_Glove", DrawGlove),
    ];

    private static void DrawHammer(SKCanvas canvas)
    {
        canvas.Scale(0.86f, 0.86f, 94, 104);
        canvas.RotateDegrees(32, 100, 100);
        using var handle = Shapes.Box(87, 84, 113, 196, 12);
        canvas.Candy(handle, Palette.Yellow, 8);
        using var bellows = Shapes.Box(44, 30, 156, 90, 8);
        canvas.Candy(bellows, Palette.Red, 8, 0.5f);
        using var folds = Outline.Svg("M66,34 L66,86 M134,34 L134,86");
        canvas.Stroke(folds, Palette.Red.Line.WithAlpha(150), 5);
        foreach (var x in (ReadOnlySpan<float>)[16, 150])
        {
            using var face = Shapes.Box(x, 20, x + 34, 100, 13);
            canvas.Candy(face, Palette.Yellow, 8);
        }
        using var star = Shapes.Star(100, 61, 22, 10, rounding: 3);
        canvas.Fill(star, SKColors.White);
    }

    private static void DrawYoYo(SKCanvas canvas)
    {
        using var thread = Outline.Svg("M142,60 C160,30 176,40 178,14");
        canvas.Stroke(thread, Palette.White.Line, 11);
        canvas.Stroke(thread, SKColors.White, 5);
        using var loop = Shapes.Circle(176, 16, 9);
        canvas.Stroke(loop, Palette.White.Line, 10);
        canvas.Stroke(loop, SKColors.White, 4.5f);
        using var back = Shapes.Circle(104, 112, 74);
        canvas.Candy(back, Palette.Pink, 8, 0);
        using var front = Shapes.Circle(90, 112, 72);
        canvas.Candy(front, Palette.Blue, 8);
        using var face = Shapes.Circle(90, 112, 42);
        canvas.Solid(face, Palette.White, 5);
        using var star = Shapes.Star(90, 114, 34, 16, rounding: 5);
        canvas.Candy(star, Palette.Yellow, 5, 0.6f);
    }

    private static void DrawGlove(SKCanvas canvas)
    {
        canvas.Translate(-2, -3);
        canvas.RotateDegrees(-14, 100, 100);
        using var cuff = Shapes.Box(54, 144, 140, 190, 12);
        canvas.Candy(cuff, Palette.White, 8, 0.7f);
        using var stripe = Shapes.Box(56, 160, 138, 172);
        canvas.Fill(stripe, Palette.Blue.Base);
        using var fist = Outline.Svg("M48,148 C20,116 14,44 52,22 C92,2 154,8 170,44 C184,84 172,120 148,148 Z");
        canvas.Candy(fist, Palette.Red, 8);
        using var thumb = Outline.Svg("M48,92 C34,68 54,52 74,64 L110,84 C130,98 114,124 92,116 C70,110 56,106 48,92 Z");
        canvas.Candy(thumb, Palette.Red, 7, 0.8f);
    }
}
