using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>The skyline behind the streets, and the things that stand on them here and there.</summary>
public static class StreetSkies
{
    private const string bundle = "img_street";

    private const int Width = 1600, Height = 420;

    private static readonly (uint Top, uint Middle, uint Low, uint Far, uint Near, uint Lit)[] evenings =
    [
        (0x1A1054, 0x5A2A98, 0xE070B0, 0x5A3A9E, 0x3A2480, 0xFFD890),
        (0x2A1040, 0x8A2A70, 0xFF9A70, 0x7A3470, 0x4A2058, 0xFFC070),
        (0x0A1450, 0x2A3AA0, 0x6AA0F0, 0x34489E, 0x202E7C, 0xA0F0FF),
        (0x102A60, 0x3A6AA8, 0xFFC0A0, 0x4A6AA0, 0x2E4A80, 0xFFE8B0),
        (0x2A0E48, 0x7A2A80, 0xFFA860, 0x6A2E70, 0x451E5C, 0xFFE0A0),
    ];

    public static IEnumerable<PictureSource> All =>
    [
        .. evenings.Select(static (evening, number) => new PictureSource(bundle, $"street_sky_{number}", Width, Height, canvas =>
        {
            using var sky = Shapes.Box(0, 0, Width, Height);
            canvas.Drop(sky, Opaque(evening.Top), Opaque(evening.Middle), Opaque(evening.Low));
            var random = new Random(number);
            for (var i = 0; i < 130; i++)
            {
                using var star = Shapes.Circle(random.Next(Width), random.Next(Height / 2), 0.7f + random.NextSingle());
                canvas.Fill(star, SKColors.White.WithAlpha((byte)(60 + random.Next(150))));
            }
            canvas.Spot(330 + number * 190, 84, 74, new(0x50FFF0D0));
            using var moon = Shapes.Circle(330 + number * 190, 84, 25);
            canvas.Fill(moon, new(0xFFFFF4DC));
            Houses(canvas, random, 150, 250, Opaque(evening.Far), Opaque(evening.Lit).WithAlpha(120));
            Houses(canvas, random, 90, 180, Opaque(evening.Near), Opaque(evening.Lit).WithAlpha(200));
        })),
        new(bundle, "street_bench", 260, 120, static canvas =>
        {
            foreach (var x in (float[])[34, 214])
            {
                using var leg = Shapes.Box(x, 60, x + 14, 116, 5);
                canvas.Solid(leg, Palette.Ink, 5);
            }
            for (var i = 0; i < 3; i++)
            {
                using var board = Shapes.Box(10, 6 + i * 20, 250, 22 + i * 20, 7);
                Plank(canvas, board);
            }
            using var seat = Shapes.Box(4, 62, 256, 82, 8);
            Plank(canvas, seat);
        }),
    ];

    private static SKColor Opaque(uint colour) => new(0xFF000000 | colour);

    /// <summary>Lit from above: light from the side would split what is so long into a bright and a dark half.</summary>
    private static void Plank(SKCanvas canvas, SKPath board)
    {
        canvas.Stroke(board, Palette.Bronze.Line, 5);
        canvas.Drop(board, Palette.Bronze.Light, Palette.Bronze.Base, Palette.Bronze.Dark);
        canvas.Bevel(board, 3);
    }

    private static void Houses(SKCanvas canvas, Random random, float low, float high, SKColor wall, SKColor lit)
    {
        for (var x = -10f; x < Width;)
        {
            var (width, height) = (46 + random.Next(70), low + random.NextSingle() * (high - low));
            using var house = Shapes.Box(x, Height - height, x + width, Height + 10, 4);
            canvas.Fill(house, wall);
            for (var row = Height - height + 12; row < Height - 40; row += 17)
                for (var column = x + 9; column < x + width - 12; column += 15)
                {
                    if (random.Next(4) != 0) continue;
                    using var window = Shapes.Box(column, row, column + 7, row + 9, 1.5f);
                    canvas.Fill(window, lit);
                }
            x += width + random.Next(14);
        }
    }
}
