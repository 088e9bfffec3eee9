using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Signs laid over blocks: the dance souls and the counters.</summary>
internal static class Marks
{
    private const int DigitWidth = 60;
    private const int DigitHeight = 84;

    private static readonly string[] digits =
    [
        "M30,16 C12,16 12,68 30,68 C48,68 48,16 30,16 Z",
        "M20,26 L33,16 L33,68",
        "M15,28 C18,10 46,12 44,30 C43,44 22,52 16,67 L46,67",
        "M16,18 L43,18 L28,36 C50,36 50,68 28,68 C21,68 17,65 14,61",
        "M36,68 L36,16 L13,52 L47,52",
        "M43,17 L19,17 L17,39 C46,28 52,68 28,68 C21,68 17,65 14,61",
        "M39,16 C22,24 14,40 15,52 C17,74 46,72 46,52 C46,34 22,34 16,50",
        "M14,17 L45,17 L25,68",
        "M30,16 C10,16 12,40 30,40 C48,40 50,16 30,16 Z M30,40 C8,40 8,68 30,68 C52,68 52,40 30,40 Z",
        "M21,68 C38,60 46,44 45,32 C43,10 14,12 14,32 C14,50 38,50 44,34",
    ];

    public static IEnumerable<PictureSource> Pictures()
    {
        for (var index = 1; index <= BlockFaces.Count; index++)
        {
            var color = index;
            yield return BoardPictures.Cell($"Soul_Type_{color}", canvas => DrawSoul(canvas, color));
        }
        yield return BoardPictures.Cell("Mark_Time", DrawTime);
        for (var value = 0; value < digits.Length; value++)
        {
            var digit = value;
            yield return new PictureSource(BoardPictures.Bundle, $"Digit_{digit}", DigitWidth, DigitHeight, canvas => DrawDigit(canvas, digit));
        }
    }

    /// <summary>A winged disc with the sign of its colour, large and white, and a note on it.</summary>
    private static void DrawSoul(SKCanvas canvas, int color)
    {
        var tint = BlockFaces.Tint(color);
        using var wing = Outline.Svg("M66,92 C36,34 6,40 6,56 C6,70 14,74 20,76 C12,88 22,98 30,98 C28,110 42,118 66,116 Z");
        using var otherWing = wing.Placed(SKMatrix.CreateScale(-1, 1, 100, 0));
        using var disc = Shapes.Circle(100, 104, 60);
        canvas.Glow(disc, tint.Light.WithAlpha(200), 30);
        canvas.Solid(wing, Palette.White, 6);
        canvas.Solid(otherWing, Palette.White, 6);
        canvas.Candy(disc, tint, 7, 0);
        // The gem is drawn larger, since its shape has the least surface.
        using var sign = BlockFaces.Small(color, 100, 104, color == 5 ? 0.58f : 0.5f);
        canvas.Sign(sign, tint);
        using var note = Shapes.Note(98, 107, 21);
        canvas.Fill(note, tint.Dark.Mix(tint.Line, 0.5f));
    }

    /// <summary>
    /// A stopwatch in black and white, which stands out from every colour, and by its outline from all other signs. It leaves
    /// the block's own shape to be seen.
    /// </summary>
    private static void DrawTime(SKCanvas canvas)
    {
        using var dial = Shapes.Circle(132, 136, 43);
        using var buttons = Outline.Svg("M132,92 L132,76 M120,75 L144,75 M166,101 L173,94");
        foreach (var (color, width) in (ReadOnlySpan<(SKColor, float)>)[(SKColors.White, 28), (Palette.Night, 15)])
        {
            foreach (var part in (ReadOnlySpan<SKPath>)[buttons, dial])
                canvas.Stroke(part, color, width);
        }
        canvas.Fill(dial, SKColors.White);
        using var hands = Outline.Svg("M132,111 L132,138 L151,149");
        canvas.Stroke(hands, Palette.Night, 13);
    }

    private static void DrawDigit(SKCanvas canvas, int digit)
    {
        using var path = Outline.Svg(digits[digit]);
        canvas.Stroke(path, Palette.Ink.Line, 21);
        canvas.Stroke(path, SKColors.White, 11);
    }
}
