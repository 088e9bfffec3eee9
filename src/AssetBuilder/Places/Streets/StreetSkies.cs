using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>The sky over the town behind the streets, and the things that stand on them here and there.</summary>
public static class StreetSkies
{
    private const string Bundle = "img_street";

    private const int Width = 1600, Height = 226;

    /// <summary>How many pixels a unit of the sky has in each direction, since a sky is stretched over much of the street.</summary>
    private const float Fineness = 1.5f;

    /// <summary>The colours of each stretch's sky, and where the moon stands: in a gap between houses, or still behind one when the player arrives.</summary>
    private static readonly (uint Top, uint Middle, uint Low, uint Far, uint Near, uint Lit, int Moon)[] evenings =
    [
        (0x1A1054, 0x5A2A98, 0xE070B0, 0x5A3A9E, 0x3A2480, 0xFFD890, 369),
        (0x2A1040, 0x8A2A70, 0xFF9A70, 0x7A3470, 0x4A2058, 0xFFC070, 855),
        (0x0A1450, 0x2A3AA0, 0x6AA0F0, 0x34489E, 0x202E7C, 0xA0F0FF, 855),
        (0x102A60, 0x3A6AA8, 0xFFC0A0, 0x4A6AA0, 0x2E4A80, 0xFFE8B0, 327),
        (0x2A0E48, 0x7A2A80, 0xFFA860, 0x6A2E70, 0x451E5C, 0xFFE0A0, 410),
    ];

    public static IEnumerable<PictureSource> All =>
    [
        .. evenings.Select(static (evening, number) => new PictureSource(Bundle, $"street_sky_{number}", (int)(Width * Fineness), (int)(Height * Fineness), canvas =>
        {
            canvas.Scale(Fineness);
            using var sky = Shapes.Box(0, 0, Width, Height);
            canvas.Drop(sky, Tint.Opaque(evening.Top), Tint.Opaque(evening.Middle), Tint.Opaque(evening.Low));
            var random = new Random(number);
            for (var i = 0; i < 130; i++)
            {
                using var star = Shapes.Circle(random.Next(Width), random.Next(Height), 0.7f + random.NextSingle());
                canvas.Fill(star, SKColors.White.WithAlpha((byte)(60 + random.Next(150))));
            }
            canvas.Spot(evening.Moon, 84, 74, new(0x50FFF0D0));
            using var moon = Shapes.Circle(evening.Moon, 84, 25);
            canvas.Fill(moon, new(0xFFFFF4DC));
            Houses(canvas, random, 53, 108, Tint.Opaque(evening.Far), Tint.Opaque(evening.Lit).WithAlpha(120));
            Houses(canvas, random, 20, 76, Tint.Opaque(evening.Near), Tint.Opaque(evening.Lit).WithAlpha(200));
        })),
        new(Bundle, "street_bench", 260, 120, static canvas =>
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

    /// <summary>A long board, lit from above. Light from the side would split it into a bright and a dark half.</summary>
    private static void Plank(SKCanvas canvas, SKPath board)
    {
        canvas.Stroke(board, Palette.Bronze.Line, 5);
        canvas.Drop(board, Palette.Bronze.Light, Palette.Bronze.Base, Palette.Bronze.Dark);
        canvas.Bevel(board, 3);
    }

    private static void Houses(SKCanvas canvas, Random random, int low, int high, SKColor wall, SKColor lit)
    {
        const int column = 14, row = 17;
        for (var x = -10f; x < Width;)
        {
            var (columns, top) = (3 + random.Next(5), Height - random.Next(low, high));
            var (width, roof) = (columns * column + 10, random.Next(4));
            using var house = Shapes.Box(x, top, x + width, Height);
            canvas.Fill(house, wall);
            // On the roof there is a gable, a hut or a mast.
            using var above = roof switch
            {
                0 => Shapes.Polygon(0, new(x - 3, top + 1), new(x + width / 2f, top - 20), new(x + width + 3, top + 1)),
                1 => Shapes.Box(x + 10, top - 11, x + 30, top + 1),
                _ => Shapes.Box(x + width - 16, top - 26, x + width - 13.5f, top + 1),
            };
            canvas.Fill(above, wall);
            for (var y = top + 10; y < Height; y += row)
            {
                for (var i = 0; i < columns; i++)
                {
                    if (random.Next(3) != 0) continue;
                    using var window = Shapes.Box(x + 8 + i * column, y, x + 16 + i * column, y + 10, 1);
                    canvas.Fill(window, lit);
                }
            }
            x += width + random.Next(16);
        }
    }
}
