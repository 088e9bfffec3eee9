/*
 * Describes the pictures of the game's heads-up display, each as a name, a size in pixels and an
 * action that paints it on a canvas. Shapes are layered from back to front: shadow or glow, body,
 * sunken well, lining and then the sign. Frame adds border widths to a picture, and Title builds
 * on it for the three coloured headings. Disc and Portrait hold the designs that two pictures
 * share with different colours. Colours given as numbers have their opacity in the first byte, so
 * 0xF0 is slightly transparent.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The frames around the board: moves, time, mission, score, items, dance slots and the skill.</summary>
internal static class HudPictures
{
    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "hud_moves", 264, 264, canvas => Disc(canvas, Palette.NeonPink, Palette.NeonAmber)),
        new("img_ui", "hud_time", 264, 264, canvas => Disc(canvas, Palette.NeonCyan, new(0xFF8B55F2))),
        Frame("hud_mission", 260, 220, canvas =>
        {
            using var body = Shapes.Box(4, 4, 256, 216, 46);
            canvas.SoftShadow(body, 0);
            PanelPictures.Ground(canvas, body, new(0xFF6A44CC), new(0xFF3D2190), new(0xFF341A80), new(0xFF27125E));
            using var well = Shapes.Box(18, 66, 242, 202, 32);
            canvas.Drop(well, new(0xC0120832), new(0xC01F1050));
            canvas.Lining(well, Palette.Lilac.WithAlpha(60), 3, 0);
        }, new(60, 80, 60, 60)),
        Title("hud_title", new(0xFFFF9AD2), Palette.NeonPink, new(0xFFC02E9C)),
        Title("hud_title_rival", new(0xFF9AE2FF), new(0xFF2E8CFF), new(0xFF1E4CC8)),
        Title("hud_title_character", new(0xFFD2B4FF), new(0xFF8B55F2), new(0xFF5226B4)),
        Frame("hud_score", 320, 132, canvas =>
        {
            using var body = Shapes.Box(4, 4, 316, 124, 44);
            canvas.SoftShadow(body, 0);
            PanelPictures.Ground(canvas, body, new(0xF0553398), new(0xF0331A78), new(0xF0261159));
        }, new(60, 62, 60, 66)),
        Frame("hud_score_track", 120, 40, canvas =>
        {
            using var body = Shapes.Box(2, 2, 118, 38, 18);
            canvas.Drop(body, new(0xFF0E0628), new(0xFF1E1048));
            canvas.Lining(body, Palette.Lilac.WithAlpha(120), 3, 0);
        }, new(22, 19, 22, 19)),
        Frame("hud_score_fill", 240, 40, canvas =>
        {
            // Lies 4 units inside the body of "hud_score_track", at y 6 to 34 against 2 to 38, so
            // a rim of the track stays visible when both are laid over each other. The two share
            // their height and their borders for that.
            using var body = Shapes.Box(6, 6, 234, 34, 14);
            canvas.Drop(body, Palette.NeonAmber, Palette.NeonPink);
            using var sheen = Shapes.Box(14, 10, 226, 17, 3.5f);
            canvas.Fill(sheen, SKColors.White.WithAlpha(120));
        }, new(22, 19, 22, 19)),
        new("img_ui", "hud_item", 184, 184, canvas =>
        {
            ButtonPictures.Face(canvas, 184, 184, 50, 11, ButtonPictures.Violet);
            using var well = Shapes.Box(15, 14, 169, 158, 38);
            canvas.Drop(well, new(0x78180A48), new(0x50180A48));
            canvas.Lining(well, ButtonPictures.Violet.Light.WithAlpha(90), 3, 0);
        }),
        new("img_ui", "hud_item_selected", 232, 232, canvas =>
        {
            // The box is 184 wide, as large as the whole "hud_item" picture, and the 24 units
            // around it leave room for the light. With both pictures centred on one point, the
            // tube follows the item's edge.
            using var edge = Shapes.Box(24, 24, 208, 208, 52);
            canvas.Tube(edge, Palette.NeonAmber, 8);
        }),
        new("img_ui", "hud_item_lock", 96, 96, canvas =>
        {
            // At scale 0.88 the sign's middle lands at 4 + 44 = 48, half of the picture's width.
            using var sign = GlyphPictures.Get("lock").At(4, 2, 0.88f);
            // The dark stroke goes first, so the white filling covers what falls inside the sign
            // and only an outer rim remains.
            canvas.Stroke(sign, new SKColor(0xFF1A0B40), 9);
            canvas.Drop(sign, SKColors.White, new(0xFFCDBBF5));
        }),
        new("img_ui", "hud_pause", 136, 136, canvas =>
        {
            ButtonPictures.Face(canvas, 136, 136, 46, 9, ButtonPictures.Violet);
            // The sign is 100 wide, so 18 centres it in 136. The 13 lifts it 5 units above the
            // middle of the picture.
            using var sign = GlyphPictures.Get("pause").At(18, 13);
            ButtonPictures.Glyph(canvas, sign);
        }),
        new("img_ui", "hud_skill_track", 240, 240, canvas =>
        {
            using var back = Shapes.Circle(120, 120, 114);
            canvas.Drop(back, new(0xE8160A3C), new(0xE82E1768));
            canvas.Lining(back, Palette.Lilac.WithAlpha(150), 4, 0);
        }),
        new("img_ui", "hud_skill_gauge", 240, 240, canvas =>
        {
            // The band from 88 to 108 fits inside the track's radius of 114, with 6 units of the
            // track left outside it.
            using var ring = Shapes.Ring(120, 120, 108, 88);
            canvas.Halo(ring, Palette.NeonCyan.WithAlpha(120), 5);
            canvas.Drop(ring, new(0xFFB8FBFF), Palette.NeonCyan, new(0xFF5F7CFF), new(0xFFC05BFF));
        }),
        new("img_ui", "hud_skill_full", 288, 288, canvas =>
        {
            // Larger by 24 on each side than the track and gauge, so the centres match when the
            // pictures are centred on each other. The radius of 112 runs just outside the gauge.
            using var ring = Shapes.Circle(144, 144, 112);
            canvas.Tube(ring, Palette.NeonCyan, 9);
        }),
        new("img_ui", "hud_skill_banned", 128, 128, canvas =>
        {
            // The bar is as thick as the ring, 15 units, and its ends lie within the ring's band,
            // so they don't stick out.
            using var sign = Shapes.Ring(64, 64, 54, 39).Plus(Outline.Pen("M32 32 L96 96", 15));
            canvas.Solid(sign, Palette.Red, 8, true);
        }),
        new("img_ui", "dance_slot_empty", 132, 132, canvas =>
        {
            using var body = Shapes.Circle(66, 66, 58);
            canvas.Drop(body, new(0xE8130930), new(0xE82A1460));
            using var edge = Outline.Pen("M66 10 A56 56 0 1 1 65.9 10 Z", 5);
            canvas.Drop(edge, Palette.Lilac, new(0xFF6A45C0));
            using var note = Shapes.Note(62, 70, 27);
            canvas.Fill(note, Palette.Lilac.WithAlpha(90));
        }),
        Portrait("tag_player", ButtonPictures.Pink),
        Portrait("tag_opponent", ButtonPictures.Cyan),
    ];

    /// <summary>
    /// The corners end 4 + 36 = 40 units from the left and right sides, inside the border of 44. A
    /// larger radius needs a wider border too.
    /// </summary>
    private static PictureSource Title(string name, SKColor light, SKColor tone, SKColor dark) => Frame(name, 260, 84, canvas =>
    {
        using var body = Shapes.Box(4, 4, 256, 76, 36);
        canvas.SoftShadow(body, 0);
        canvas.Drop(body, light, tone, dark);
        canvas.Lining(body, SKColors.White.WithAlpha(170), 3, 0.6f);
    }, new(44, 40, 44, 42));

    /// <summary>
    /// The border holds the left, top, right and bottom widths in that order. For the title's 260
    /// by 84 they leave a middle of 172 by 2.
    /// </summary>
    private static PictureSource Frame(string name, int width, int height, Action<SKCanvas> draw, SKRectI border) =>
        new("img_ui", name, width, height, draw) { Border = border };

    /// <summary>A vinyl record in a neon ring: the counter stands on its label.</summary>
    private static void Disc(SKCanvas canvas, SKColor from, SKColor to)
    {
        using var edge = Shapes.Circle(132, 132, 112);
        canvas.Glow(edge, from.WithAlpha(140), 20);
        canvas.Drop(edge, from.Mix(SKColors.White, 0.45f), from, to);
        using var disc = Shapes.Circle(132, 132, 101);
        canvas.Drop(disc, new(0xFF2A1462), new(0xFF170A3E));
        // Draws three grooves, at 94, 88 and 82. The limit keeps them clear of the label, whose
        // radius is 72.
        for (var radius = 94f; radius > 76; radius -= 6)
        {
            using var groove = Shapes.Circle(132, 132, radius);
            canvas.Stroke(groove, Palette.Lilac.WithAlpha(34), 2);
        }
        // The stops are fractions of a full turn. The light peaks at 0.12 and 0.62, half a turn
        // apart, so two gleams lie opposite each other and the rest stays clear. The dark end is
        // white without opacity, so the gleams fade without turning grey.
        var (dark, lit) = (SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(80));
        using (var shader = SKShader.CreateSweepGradient(new(132, 132), [dark, lit, dark, dark, lit, dark], [0.05f, 0.12f, 0.2f, 0.55f, 0.62f, 0.7f]))
        using (var shine = new SKPaint { IsAntialias = true, Shader = shader })
            canvas.DrawPath(disc, shine);
        // Painted after the shine, so that it covers the centre where the gleams run together.
        using var label = Shapes.Circle(132, 132, 72);
        canvas.Drop(label, new(0xFF5B35B4), new(0xFF361B84));
        canvas.Lining(label, Palette.Lilac.WithAlpha(120), 3, 0);
    }

    private static PictureSource Portrait(string name, Tint tint) => new("img_ui", name, 176, 176, canvas =>
    {
        // Sits 2 units above the middle, which leaves 10 below and 6 above, and so more room for
        // the shadow.
        using var frame = Shapes.Circle(88, 86, 80);
        canvas.SoftShadow(frame, 0);
        canvas.Drop(frame, tint.Light, tint.Base, tint.Dark);
        using var well = Shapes.Circle(88, 86, 67);
        canvas.Drop(well, new(0xFF4A2AA0), new(0xFF21104E));
        canvas.Lining(well, tint.Line, 4, 1);
    });
}
