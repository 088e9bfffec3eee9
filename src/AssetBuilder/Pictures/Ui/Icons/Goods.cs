/*
 * Supplies named drawing actions for icons of cloth rolls, a gift, price packs, cartons and sheets
 * of paper. RewardPictures joins these pairs with those of three other classes in one dictionary,
 * so a name used twice among them makes ToDictionary throw. The drawings are laid out for the 200
 * by 200 canvas that RewardPictures asks for. Roll and Paper are shared by several icons: Roll is
 * placed by position and scale, while Paper sets up a tilted sheet and calls back for what stands
 * on it.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Cloth, gifts, packs, boxes and papers.</summary>
internal static class Goods
{
    private static readonly Tint carton = Tint.Of(0xFFE3B0, 0xF0AE66, 0xC0743A, 0x5E2E1A);

    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> All =>
    [
        ("fabric_1", canvas => Roll(canvas, Palette.Red, 96, 96, 0.92f)),
        ("fabric_2", canvas => Roll(canvas, Palette.Blue, 96, 96, 0.92f)),
        ("fabric_3", canvas => Roll(canvas, Palette.Green, 96, 96, 0.92f)),
        ("friend_gift", Gift),
        ("support_pack_price", canvas => Emblems.Pack(canvas, Palette.Blue, Palette.Gold, GlyphPictures.Get("star"))),
        ("style_pack_price", canvas => Emblems.Pack(canvas, Palette.Pink, Palette.Silver, GlyphPictures.Get("hanger"))),
        ("design", Design),
        ("fabric_box", canvas => Emblems.Carton(canvas, carton, () =>
        {
            // The blue roll is drawn last, so it lies over the inner parts of the green and red
            // ones.
            Roll(canvas, Palette.Green, 62, 66, 0.55f);
            Roll(canvas, Palette.Red, 138, 66, 0.55f);
            Roll(canvas, Palette.Blue, 100, 58, 0.6f);
        }, GlyphPictures.Get("help"))),
        ("face_box", canvas => Emblems.Carton(canvas, carton, () =>
        {
            using var face = Shapes.Circle(100, 62, 46);
            canvas.Candy(face, Tint.Of(0xFFF0DC, 0xFFD0A8, 0xF0A07A, 0x6E3424), 9, 0.5f);
            using var hair = Outline.Svg("M54 66 C46 4 154 4 146 66 C136 48 120 40 92 42 C76 44 62 50 54 66 Z").Grown(2);
            canvas.Candy(hair, Palette.Purple, 7, 0.5f);
            using var eyes = Shapes.Ellipse(84, 66, 5, 8).Plus(Shapes.Ellipse(116, 66, 5, 8));
            canvas.Fill(eyes, Palette.Night);
        }, GlyphPictures.Get("help"))),
        ("requisition", canvas => Paper(canvas, Palette.Cream, () =>
        {
            using var lines = Outline.Pen("M62 58 L138 58 M62 80 L138 80 M62 102 L112 102", 8);
            canvas.Fill(lines, Palette.Cocoa.Base.WithAlpha(170));
            using var stamp = Shapes.Star(86, 142, 30, 25, 12, 3);
            canvas.Candy(stamp, Palette.Red, 7, 0.4f);
            using var tick = Outline.Pen("M74 142 L83 151 L99 133", 7);
            canvas.Fill(tick, SKColors.White);
        })),
    ];

    /// <summary>
    /// The roll is laid out around the origin. The transform set last acts first on a point, so the
    /// shapes are turned, then scaled, then moved, and x and y give the place of the origin
    /// whatever the scale.
    /// </summary>
    private static void Roll(SKCanvas canvas, Tint tint, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.RotateDegrees(-28);
        using var sheet = Outline.Svg("M-62 16 L70 16 L62 82 C30 72 10 90 -18 80 C-36 74 -46 84 -58 80 Z").Grown(3);
        canvas.Candy(sheet, tint, 10, 0);
        using var roll = Shapes.Box(-84, -44, 74, 30, 34);
        canvas.Candy(roll, tint, 10, 0.7f);
        for (var i = 0; i < 4; i++)
        {
            // The stars stand at x = -50, -22, 6 and 34 and switch between y = -8 and 8, a zigzag
            // along the roll.
            using var dot = Shapes.Star(-50 + i * 28, i % 2 == 0 ? -8 : 8, 8, 4, 5, 1);
            canvas.Fill(dot, SKColors.White.WithAlpha(170));
        }
        // Drawn after the roll to cover its right end; -7 is the middle of the box's height from
        // -44 to 30.
        using var end = Shapes.Ellipse(66, -7, 22, 36);
        canvas.Solid(end, tint, 8);
        using var turn = Outline.Pen("M66 -30 C82 -26 82 14 66 16 C54 14 54 -16 66 -16 C74 -14 74 2 66 4", 4);
        canvas.Fill(turn, tint.Line);
        canvas.Restore();
    }

    private static void Gift(SKCanvas canvas)
    {
        using var box = Shapes.Box(30, 88, 170, 186, 12);
        canvas.Candy(box, Palette.Pink, 10, 0.3f);
        using var lid = Shapes.Box(18, 62, 182, 102, 11);
        canvas.Candy(lid, Palette.Pink, 10, 0.5f);
        // The band crosses both lid and box, so it must follow them; the bow, knot and heart then
        // lie over it.
        using var band = Shapes.Box(86, 64, 114, 184, 2);
        canvas.Drop(band, Palette.Gold.Light, Palette.Gold.Base, Palette.Gold.Dark);
        using var bow = Outline.Svg("M100 62 C76 10 22 18 38 48 C48 66 78 64 100 62 C122 64 152 66 162 48 C178 18 124 10 100 62 Z").Grown(2);
        canvas.Candy(bow, Palette.Gold, 9, 0.5f);
        using var knot = Shapes.Circle(100, 58, 14);
        canvas.Candy(knot, Palette.Gold, 7, 0.4f);
        using var heart = Shapes.Heart(100, 142, 27);
        canvas.Candy(heart, Palette.Red, 8, 0.7f);
    }

    private static void Design(SKCanvas canvas) => Paper(canvas, Palette.Blue, () =>
    {
        using var grid = Outline.Svg("M40 50 L160 50 M40 80 L160 80 M40 110 L160 110 M40 140 L160 140 M64 24 L64 176 M94 24 L94 176 M124 24 L124 176");
        canvas.Stroke(grid, SKColors.White.WithAlpha(60), 2.5f);
        using var shirt = Outline.Svg("M78 52 C88 64 112 64 122 52 L154 68 L144 96 L130 92 L130 146 L70 146 L70 92 L56 96 L46 68 Z");
        // A faint fill lets the grid show through the shirt, while the outline stays opaque.
        canvas.Fill(shirt, SKColors.White.WithAlpha(50));
        canvas.Stroke(shirt, SKColors.White, 7);
    });

    /// <summary>
    /// Content is drawn in the coordinates of the upright page, since the turn is already set. It
    /// must undo each Save of its own, or the Restore at the end takes back the wrong state.
    /// </summary>
    private static void Paper(SKCanvas canvas, Tint tint, Action content)
    {
        canvas.Save();
        canvas.RotateDegrees(7, 100, 100);
        using var sheet = Shapes.Box(32, 16, 168, 184, 10);
        canvas.SoftShadow(sheet, 8);
        // The stroke goes under the fill, which hides its inner part and leaves the outline
        // outside the sheet.
        canvas.Stroke(sheet, tint.Line, 11);
        canvas.Drop(sheet, tint.Light.Mix(tint.Base, 0.4f), tint.Base);
        content();
        // The fold comes after the content and covers whatever reaches the lower right corner:
        // first a dark triangle over the page, then the turned flap.
        using var curl = Outline.Svg("M168 148 L168 184 L128 184 Z");
        canvas.Fill(curl, tint.Line);
        using var corner = Outline.Svg("M168 148 L128 184 C128 164 138 150 168 148 Z");
        canvas.Drop(corner, SKColors.White, tint.Light);
        canvas.Restore();
    }
}
