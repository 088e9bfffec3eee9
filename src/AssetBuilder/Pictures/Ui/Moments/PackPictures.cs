/*
 * Draws the shared back of the cards, a front for each grade and a badge with the grade's letter.
 * The grades table drives fronts and badges: a row's index goes into their names, and on a front
 * it also sets the strength of the rays and the number of stars. Back and Front paint from the
 * outside in, with a clip around the rays so that they end at the inner panel.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The cards that lie in packs, and the letters of their grades.</summary>
internal static class PackPictures
{
    private const string Bundle = "img_support_pack";
    private const int Width = 600, Height = 820;

    /// <summary>
    /// From lowest to highest. The order is a rule: index 0 gives "pack_card_0" with one star,
    /// index 3 gives "pack_card_3" with four.
    /// </summary>
    private static readonly (string Letter, Tint Tint)[] grades = [("C", Palette.Steel), ("B", Palette.Blue), ("A", Palette.Purple), ("S", Palette.Gold)];

    public static IEnumerable<PictureSource> All =>
    [
        new(Bundle, "pack_card_back", Width, Height, Back),
        .. grades.Select(static (grade, i) => new PictureSource(Bundle, $"pack_card_{i}", Width, Height, canvas => Front(canvas, grade.Tint, i))),
        .. grades.Select(static (grade, i) => new PictureSource(Bundle, $"pack_class_{i}", 200, 200, canvas => Class(canvas, grade.Letter, grade.Tint)).Finer(2)),
    ];

    private static void Back(SKCanvas canvas)
    {
        // The margin is 10 above and 18 below, so the card's middle is at (10 + 802) / 2 = 406.
        // That is why the things centred on it use Height / 2 - 4.
        using var card = Shapes.Box(14, 10, Width - 14, Height - 18, 58);
        canvas.SoftShadow(card, 12);
        canvas.Stroke(card, Palette.Violet.Mix(Palette.Night, 0.5f), 10);
        canvas.Drop(card, Palette.Gold.Light, Palette.Gold.Base, Palette.Gold.Dark);
        using var inside = Shapes.Box(34, 30, Width - 34, Height - 38, 42);
        canvas.Run(inside, new(0, 0), new(Width, Height), new(0xFF5B2BC0), new(0xFF2B1270), new(0xFF6A1C90));
        canvas.Save();
        canvas.ClipPath(inside, antialias: true);
        // Sixteen rays at 22.5 degrees make a full turn, strong and faint by turns. At 620 long
        // they reach past the panel's corners, about 460 away, and the clip cuts them off.
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.Translate(Width / 2, Height / 2 - 4);
            canvas.RotateDegrees(i * 22.5f);
            using var ray = Outline.Svg("M0 0 L-38 -620 L38 -620 Z");
            canvas.Fill(ray, new SKColor(0xFFFF6FD0).WithAlpha(i % 2 == 0 ? (byte)46 : (byte)16));
            canvas.Restore();
        }
        for (var i = 0; i < 36; i++)
        {
            // The remainders scatter the stars without a random source, so each build gives the
            // same card. For i = 3, x is 60 + 633 % 480 = 213, y is 70 + 1011 % 680 = 401 and the
            // outer radius 5 + 21 % 9 = 8.
            using var star = Shapes.Star(60 + i * 211 % (Width - 120), 70 + i * 337 % (Height - 140), 5 + i * 7 % 9, 2 + i * 7 % 9 * 0.4f, 4, 1);
            // The opacity stays between 60 and 179, so the cast to a byte loses nothing.
            canvas.Fill(star, SKColors.White.WithAlpha((byte)(60 + i * 31 % 120)));
        }
        // Ends the clip before the linings, which follow the panel's edge.
        canvas.Restore();
        canvas.Lining(inside, Palette.NeonPink, 7, 0);
        canvas.Lining(inside, Palette.NeonPink.WithAlpha(120), 26, 12);

        using var disc = Shapes.Circle(Width / 2, Height / 2 - 4, 158);
        canvas.Halo(disc, Palette.NeonPink.WithAlpha(150), 30);
        canvas.Candy(disc, Palette.Gold, 14, 0.5f);
        using var well = Shapes.Circle(Width / 2, Height / 2 - 4, 128);
        canvas.Drop(well, new(0xFF3A1788), new(0xFF7A2BC8));
        canvas.Lining(well, Palette.Gold.Line, 6, 2);
        using var sign = Shapes.Star(Width / 2, Height / 2 + 2, 104, 52, 5, 12);
        canvas.Candy(sign, Palette.Gold, 12, 0.7f);
        // The word stands at 110 and 702, equally far from the middle at 406, and the lower one is
        // turned about its own middle. The card thus reads the same when it is upside down.
        foreach (var (y, degrees) in ((float, float)[])[(110, 0), (Height - 118, 180)])
        {
            canvas.Save();
            canvas.RotateDegrees(degrees, Width / 2, y);
            using var word = Lettering.Centred("ENCORE", Width / 2, y, 56);
            canvas.Stroke(word, new(0xFF2A0E60), 14);
            canvas.Drop(word, SKColors.White, Palette.Gold.Light, Palette.Gold.Base);
            canvas.Restore();
        }
    }

    /// <summary>
    /// The grade runs from 0 to 3 and is the index in the grades table.
    /// </summary>
    private static void Front(SKCanvas canvas, Tint tint, int grade)
    {
        using var card = Shapes.Box(14, 10, Width - 14, Height - 18, 58);
        canvas.SoftShadow(card, 12);
        canvas.Stroke(card, tint.Line, 10);
        canvas.Run(card, new(0, 0), new(Width, Height), tint.Light, tint.Base, tint.Light, tint.Dark, tint.Base);
        canvas.Lining(card, SKColors.White.WithAlpha(190), 5, 1);
        using var inside = Shapes.Box(38, 34, Width - 38, Height - 42, 38);
        canvas.Drop(inside, tint.Base.Mix(Palette.Night, 0.35f), tint.Dark.Mix(Palette.Night, 0.35f), tint.Line.Mix(Palette.Night, 0.5f));
        canvas.Save();
        canvas.ClipPath(inside, antialias: true);
        for (var i = 0; i < 14; i++)
        {
            canvas.Save();
            // The rays meet at y = 320, above the card's middle, because the name plate takes the
            // part from 586 to 746.
            canvas.Translate(Width / 2, 320);
            canvas.RotateDegrees(i * 360f / 14);
            using var ray = Outline.Svg("M0 0 L-44 -700 L44 -700 Z");
            // Higher grades shine more: the opacity is 24, 36, 48 or 60.
            canvas.Fill(ray, tint.Light.WithAlpha((byte)(24 + grade * 12)));
            canvas.Restore();
        }
        canvas.Spot(Width / 2, 320, 300, tint.Light.WithAlpha(190));
        canvas.Restore();
        canvas.Lining(inside, tint.Line, 6, 1);

        // Where the name is written.
        using var plate = Shapes.Box(60, 586, Width - 60, 746, 34);
        canvas.Fill(plate, Palette.Night.WithAlpha(215));
        canvas.Lining(plate, tint.Light.WithAlpha(200), 4, 0);
        for (var i = 0; i < grade + 1; i++)
        {
            // Keeps the row of stars centred for odd and even counts. Grade 3 gives x = 207, 269,
            // 331 and 393; grade 1 gives 269 and 331, which needs the half from 2f.
            var x = Width / 2 + (i - grade / 2f) * 62;
            using var star = Shapes.Star(x, 586, 30, 15, 5, 4);
            canvas.Candy(star, grade == 3 ? Palette.Gold : tint, 8, 0.6f);
        }
    }

    private static void Class(SKCanvas canvas, string letter, Tint tint)
    {
        using var burst = Shapes.Star(100, 100, 92, 74, 12, 6);
        canvas.Candy(burst, tint, 10, 0.5f);
        using var well = Shapes.Circle(100, 100, 62);
        canvas.Drop(well, tint.Line, tint.Dark);
        using var sign = Lettering.Centred(letter, 100, 100, 92, 34);
        // The outline is stroked before the letter is filled, so that it doesn't eat into the
        // letter.
        canvas.Stroke(sign, tint.Line, 14);
        canvas.Drop(sign, SKColors.White, tint.Light);
    }
}
