using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The star of the show, in sunglasses. Better known ones wear headphones, then a crown.</summary>
internal static class PopStars
{
    private static readonly SKPath Body = Shapes.Star(100, 112, 92, 56, rounding: 26);

    public static void Draw(SKCanvas canvas, int hits)
    {
        canvas.Glow(Body, Palette.NeonPink.WithAlpha(110), 12);
        canvas.Candy(Body, hits == 3 ? Palette.White : Palette.Pink, 8);
        if (hits >= 2) DrawHeadphones(canvas);
        if (hits == 3) DrawCrown(canvas);

        using var glasses = Shapes.Svg(
            "M46,88 L154,88 L154,98 C152,122 112,126 107,102 Q100,96 93,102 C88,126 48,122 46,98 Z", 0, 0, 1);
        canvas.Candy(glasses, Palette.Ink, 5, 0);
        using var shine = Shapes.Svg("M58,94 L72,94 L62,108 Z M118,94 L132,94 L122,108 Z", 0, 0, 1);
        canvas.Fill(shine, Palette.NeonCyan);
        using var smile = Shapes.Svg("M84,130 Q102,146 118,128", 0, 0, 1);
        canvas.Stroke(smile, Palette.Pink.Line, 6);
    }

    private static void DrawHeadphones(SKCanvas canvas)
    {
        using var band = Shapes.Svg("M34,98 C34,24 166,24 166,98", 0, 0, 1);
        canvas.Stroke(band, Palette.Blue.Line, 18);
        canvas.Stroke(band, Palette.Blue.Base, 9);
        foreach (var x in (ReadOnlySpan<float>)[20, 150])
        {
            using var shell = Shapes.Box(x, 78, x + 30, 128, 14);
            canvas.Candy(shell, Palette.Blue, 6);
        }
    }

    private static void DrawCrown(SKCanvas canvas)
    {
        using var crown = Shapes.Polygon(4, new(62, 58), new(56, 12), new(82, 32), new(100, 6), new(118, 32), new(144, 12), new(138, 58));
        canvas.Candy(crown, Palette.Gold, 6);
        using var jewel = Shapes.Circle(100, 42, 7);
        canvas.Fill(jewel, Palette.Red.Base);
    }
}
