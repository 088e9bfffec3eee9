/*
 * Pairs the name of each currency icon with an action that paints it on a canvas of 200 units. The
 * coins go through Emblems.Coin and differ in tint and sign, while hearts, the ruby and the star
 * have methods of their own. The infinite heart and the gleaming star first paint the plain icon
 * and then add to it, so a change to Heart or MasterStar shows up in them as well.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Icons of everything the player counts: den, ruby, hearts, experience, points and stars.</summary>
internal static class Currencies
{
    /// <summary>How many pictures the animation has in which a gleam runs over the icon "master_star".</summary>
    private const int GlintFrames = 5;

    private static readonly Tint lilac = Tint.Of(0xF2DCFF, 0xB684FF, 0x7A3CE0, 0x35107E);
    private static readonly Tint rose = Tint.Of(0xFFE0F0, 0xFF86C2, 0xE8388E, 0x720E50);

    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> All =>
    [
        ("den_price", canvas => Emblems.Coin(canvas, 100, 96, 84, Palette.Gold, Shapes.Note(97, 100, 38))),
        ("den_obtain", canvas =>
        {
            // The largest coin comes last and overlaps the other two. Each note measures about
            // 0.45 of its coin's radius.
            Emblems.Coin(canvas, 60, 70, 48, Palette.Gold, Shapes.Note(58, 72, 21));
            Emblems.Coin(canvas, 142, 84, 46, Palette.Gold, Shapes.Note(140, 86, 20));
            Emblems.Coin(canvas, 94, 130, 56, Palette.Gold, Shapes.Note(92, 132, 25));
            canvas.Sparkle(164, 40, 18);
        }),
        ("token_price", Ruby),
        ("heart", canvas => Heart(canvas)),
        ("infinite_heart", canvas =>
        {
            Heart(canvas);
            using var loop = Outline.Pen("M100 100 C116 78 146 80 146 101 C146 122 116 124 100 102 C84 80 54 80 54 101 C54 122 84 122 100 100 Z", 15);
            // The dark red stroke has to precede the white filling, or it would cover the loop
            // instead of framing it.
            canvas.Stroke(loop, Palette.Red.Line, 9);
            canvas.Drop(loop, SKColors.White, new(0xFFFFE2B0));
        }),
        ("exp", canvas =>
        {
            using var shield = Shapes.Polygon(16, new(100, 8), new(182, 54), new(182, 146), new(100, 192), new(18, 146), new(18, 54));
            canvas.Candy(shield, Palette.Blue, 10);
            using var text = Lettering.Centred("EXP", 100, 101, 56, 28, 16);
            canvas.Stroke(text, Palette.Blue.Line, 13);
            canvas.Drop(text, SKColors.White, new(0xFFFFE9A0));
        }),
        ("rankoin", canvas => Emblems.Coin(canvas, 100, 96, 84, lilac, GlyphPictures.Get("crown").At(52, 46, 0.96f))),
        ("fp", canvas => Emblems.Coin(canvas, 100, 96, 84, rose, GlyphPictures.Get("hanger").At(46, 42, 1.08f))),
        ("master_star", MasterStar),
        .. Enumerable.Range(0, GlintFrames).Select(frame => ($"master_star_{frame}", (Action<SKCanvas>)(canvas =>
        {
            MasterStar(canvas);
            // Slightly smaller than the star in MasterStar, 90 against 94, so the gleam leaves the
            // rim alone.
            using var star = Shapes.Star(100, 106, 90, 48, 5, 14);
            // The slanted band moves 70 units per frame, from x -40 to 240. In frames 0 and 4 it
            // lies wholly outside the star, so the animation begins and ends with the plain icon.
            // Another count of frames needs another step.
            using var glint = Outline.Svg("M-14 -130 L22 -130 L-38 130 L-74 130 Z").At(frame * 70 - 40, 100, 1).Within(star);
            canvas.Fill(glint, SKColors.White.WithAlpha(150));
        }))),
    ];

    private static void MasterStar(SKCanvas canvas)
    {
        using var star = Shapes.Star(100, 106, 94, 50, 5, 14);
        canvas.Glow(star, new(0x90B46BFF), 12);
        canvas.Candy(star, lilac, 10);
        // A sign scaled by 0.76 has its middle at 38, so 62 and 66 put the crown's centre at (100,
        // 104).
        Emblems.Raise(canvas, GlyphPictures.Get("crown").At(62, 66, 0.76f), Palette.Gold);
    }

    private static void Heart(SKCanvas canvas)
    {
        using var heart = Shapes.Heart(100, 104, 88);
        canvas.Candy(heart, Palette.Red, 11);
        canvas.Sparkle(148, 58, 16);
    }

    private static void Ruby(SKCanvas canvas)
    {
        using var gem = Outline.Svg("M56 26 L144 26 L186 78 L100 182 L14 78 Z").Grown(3);
        canvas.SoftShadow(gem, 8);
        canvas.Stroke(gem, new(0xFF66062E), 13);
        canvas.Drop(gem, new(0xFFFF7A9C), new(0xFFFF2A62), new(0xFFB00648));
        // The six facets share their corners on the line y 78 and tile the gem without gaps.
        // Moving a corner means changing it in each facet that touches it, and in the outline
        // above.
        foreach (var (facet, color) in ((string, uint)[])
        [
            ("M56 26 L74 78 L14 78 Z", 0xFFFF9AB4), ("M56 26 L144 26 L126 78 L74 78 Z", 0xFFFFC2D0), ("M144 26 L186 78 L126 78 Z", 0xFFFF5A84),
            ("M14 78 L74 78 L100 182 Z", 0xFFF01C58), ("M74 78 L126 78 L100 182 Z", 0xFFFF5078), ("M126 78 L186 78 L100 182 Z", 0xFFBE0A4C),
        ])
        {
            using var face = Outline.Svg(facet);
            canvas.Fill(face, new SKColor(color));
            canvas.Stroke(face, SKColors.White.WithAlpha(70), 2);
        }
        using var shine = Outline.Svg("M66 34 L112 34 L92 70 L78 70 Z");
        canvas.Fill(shine, SKColors.White.WithAlpha(130));
        canvas.Sparkle(150, 44, 22);
    }
}
