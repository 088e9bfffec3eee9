/*
 * Builds the pictures for ranks, from numbered badges to worded plates. Each entry of All holds a
 * size and a delegate that draws in units of that size, with the number of the rank captured in
 * it. The private methods turn that number into colour, shape and count: Grade splits it into a
 * metal and a number of stars, while Level and Fashion pick a block colour and a number of rays or
 * points. Battle differs in that it measures its word first, because the picture's width depends
 * on it.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// Marks of rank: grades, levels, fashion levels and battle grades. They grow richer as they rise. Most are twice as fine as other pictures, since new ones
/// are shown large.
/// </summary>
internal static class GradePictures
{
    private static readonly Tint ruby = Tint.Of(0xFFC0D0, 0xFF3E74, 0xC00E50, 0x5C0630);
    private static readonly Tint diamond = Tint.Of(0xFFFFFF, 0x9AF0FF, 0x3AA8F0, 0x123C86);
    /// <summary>
    /// Indexed by rank in Grade, from 0 to 4. Static fields are set in the order of the text, so
    /// ruby and diamond must stay above this line.
    /// </summary>
    private static readonly Tint[] metals = [Palette.Bronze, Palette.Silver, Palette.Gold, ruby, diamond];

    public static IEnumerable<PictureSource> All =>
    [
        .. Enumerable.Range(1, 15).Select(grade => new PictureSource("img_icon", $"grade_{grade:00}", 176, 176, canvas => Grade(canvas, grade)).Finer(2)),
        .. Enumerable.Range(0, 10).Select(tens => new PictureSource("img_icon", $"level_tens_{tens}", 128, 128, canvas => Level(canvas, tens)).Finer(2)),
        .. new[] { ("bronze", Palette.Bronze), ("silver", Palette.Silver), ("gold", Palette.Gold) }.SelectMany(metal => new PictureSource[]
        {
            new PictureSource("img_icon", $"level_border_{metal.Item1}", 180, 180, canvas =>
            {
                using var ring = Shapes.Ring(90, 90, 68, 54);
                canvas.Solid(ring, metal.Item2, 7);
            }).Finer(2),
            new PictureSource("img_icon", $"level_star_{metal.Item1}", 48, 48, canvas =>
            {
                using var star = Shapes.Star(24, 25, 20, 10, 5, 3);
                canvas.Solid(star, metal.Item2, 6);
            }).Finer(2),
        }),
        .. Enumerable.Range(1, 10).Select(level => new PictureSource("img_fp_mark", $"fp_mark_{level}", 128, 128, canvas => Fashion(canvas, level)).Finer(2)),
        Battle("legend", "LEGEND", ruby),
        Battle("supermaster", "S.MASTER", Palette.Purple),
        Battle("master", "MASTER", Palette.Gold),
        Battle("average", "AVERAGE", Palette.Blue),
        Battle("novice", "NOVICE", Palette.Green),
        Battle("bad", "BRAVE", Palette.Steel),
    ];

    /// <summary>
    /// Three grades share a metal and differ by one to three stars. Grade 8 gives rank 7 / 3 = 2
    /// and step 7 % 3 = 1: gold, wings, no crown, two stars. The limit of 4 takes effect only above
    /// grade 15 and keeps the index within metals.
    /// </summary>
    private static void Grade(SKCanvas canvas, int grade)
    {
        var rank = Math.Min((grade - 1) / 3, 4);
        var step = (grade - 1) % 3;
        var tint = metals[rank];
        // Wings and crown are drawn before the shield, so that it covers their roots.
        if (rank >= 2)
            Wings(canvas, tint, rank);
        if (rank >= 3)
        {
            using var crown = Outline.Svg("M56 36 L50 13 L72 25 L88 7 L104 25 L126 13 L120 36 Z").Grown(2);
            canvas.Solid(crown, Palette.Gold, 7);
        }
        using var shield = rank == 0 ? Shapes.Circle(88, 84, 56)
            : rank == 1 ? Shapes.Polygon(14, new(88, 24), new(142, 54), new(142, 116), new(88, 146), new(34, 116), new(34, 54))
            : Outline.Svg("M88 26 C104 36 124 40 140 38 C144 90 130 126 88 150 C46 126 32 90 36 38 C52 40 72 36 88 26 Z");
        canvas.Candy(shield, tint, 9, 0.6f);
        using var field = shield.Scaled(0.74f, 88, 86);
        canvas.Drop(field, tint.Dark, tint.Line);
        canvas.Lining(field, tint.Light.WithAlpha(150), 2.5f, 0.5f);
        using var number = Lettering.Centred(grade.ToString(), 88, 84, grade > 9 ? 46 : 54, 32, 4);
        canvas.Stroke(number, tint.Line, 9);
        canvas.Drop(number, SKColors.White, tint.Light);
        for (var i = 0; i <= step; i++)
        {
            using var star = Shapes.Star(88 + (i - step / 2f) * 34, 149 - (i == 1 && step == 2 ? -5 : 0), 18, 9, 5, 3);
            canvas.Solid(star, Palette.Yellow, 7);
        }
    }

    private static void Wings(SKCanvas canvas, Tint tint, int rank)
    {
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Save();
            canvas.Translate(88, 84);
            canvas.Scale(side, 1);
            for (var feather = rank; feather >= 0; feather--)
            {
                using var plume = Outline.Svg("M30 10 C50 -6 70 -10 84 -8 C78 8 60 24 36 28 Z").At(0, feather * 8 - 6, 1, feather * 14 - 30);
                canvas.Solid(plume, feather % 2 == 0 ? Palette.White : tint, 6);
            }
            canvas.Restore();
        }
    }

    private static void Level(SKCanvas canvas, int tens)
    {
        var tint = Palette.Blocks[(tens * 5 + 3) % 6];
        using var disc = Shapes.Circle(64, 64, 56);
        canvas.Drop(disc, tint.Base, tint.Dark, tint.Line);
        canvas.Save();
        canvas.ClipPath(disc, antialias: true);
        var rays = 5 + tens;
        for (var i = 0; i < rays; i++)
        {
            using var ray = Outline.Svg("M0 0 L-9 -80 L9 -80 Z").At(64, 64, 1, i * 360f / rays);
            canvas.Fill(ray, tint.Light.WithAlpha(70));
        }
        canvas.Restore();
        canvas.Lining(disc, tint.Line, 4, 2);
    }

    private static void Fashion(SKCanvas canvas, int level)
    {
        var tint = Palette.Blocks[level * 5 % 6];
        using var rosette = Shapes.Star(64, 58, 54, 44, 8 + level, 5);
        using var ribbons = Outline.Svg("M40 84 L28 119 L48 111 L58 121 L66 90 Z M88 84 L100 119 L80 111 L70 121 L62 90 Z");
        canvas.Solid(ribbons, tint, 7);
        canvas.Candy(rosette, tint, 8, 0.5f);
        using var centre = Shapes.Circle(64, 58, 33);
        canvas.Solid(centre, level > 5 ? Palette.Gold : Palette.White, 6);
        using var hanger = GlyphPictures.Get("hanger").At(38, 31, 0.52f);
        canvas.Fill(hanger, tint.Line);
    }

    private static PictureSource Battle(string name, string word, Tint tint)
    {
        var width = (int)Lettering.Width(word, 52) + 108;
        return new("img_icon", "tex_ui_battle_grade_" + name, width, 120, canvas =>
        {
            using var plate = Shapes.Polygon(14, new(6, 60), new(34, 14), new(width - 34, 14), new(width - 6, 60), new(width - 34, 102), new(34, 102));
            canvas.Candy(plate, tint, 9, 0.4f);
            using var text = Lettering.Centred(word, width / 2f, 58, 52);
            canvas.Stroke(text, tint.Line, 12);
            canvas.Drop(text, SKColors.White, tint.Light);
        });
    }
}
