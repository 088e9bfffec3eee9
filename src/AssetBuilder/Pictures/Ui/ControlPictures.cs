/*
 * Lists the pictures of the controls and holds the few painters they share. Entries pair a name
 * and a size with a drawing callback; Bar, Badge and Tag wrap that for families of pictures and
 * work out sizes or borders. Groove paints the hollow of toggles, sliders and gauges, Liquid the
 * filling that lies in it, and Knob the handle. Pictures that lie upon or replace one another
 * share their sizes and borders, so a change to one usually has to be made to its partner as well.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Toggles, sliders, text fields, scroll bars, gauges and badges.</summary>
internal static class ControlPictures
{
    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "toggle_on", 152, 88, canvas =>
        {
            Groove(canvas, 152, 88, new(0xFF0D9C9A), new(0xFF2FE0C8));
            // The two knob positions mirror each other across the 152 pixels: 44 from the left
            // when off, 152 - 44 = 108 when on.
            Knob(canvas, 108, 43, 35, ButtonPictures.Cyan);
        }),
        new("img_ui", "toggle_off", 152, 88, canvas =>
        {
            Groove(canvas, 152, 88, new(0xFF150A38), new(0xFF2B1B5C));
            Knob(canvas, 44, 43, 35, ButtonPictures.Grey);
        }),
        new("img_ui", "checkbox_off", 72, 72, canvas => Box(canvas)),
        new("img_ui", "checkbox_on", 72, 72, canvas =>
        {
            // Both states start from the same box, so nothing shifts when one replaces the other.
            // The glow comes before the tick, or it would veil it.
            Box(canvas);
            using var tick = Outline.Pen("M18 37 L31 50 L56 20", 12);
            canvas.Glow(tick, Palette.NeonCyan.WithAlpha(150), 10);
            canvas.Drop(tick, SKColors.White, Palette.NeonCyan);
        }),
        Bar("slider_track", 40, (canvas, width) => Groove(canvas, width, 40, new(0xFF12082F), new(0xFF241450))),
        Bar("slider_fill", 40, (canvas, width) => Liquid(canvas, width, 40, 7, ButtonPictures.Pink)),
        new("img_ui", "slider_knob", 80, 80, canvas => Knob(canvas, 40, 38, 33, ButtonPictures.Pink)),
        new PictureSource("img_ui", "field", 120, 96, canvas =>
        {
            using var body = Shapes.Box(2, 2, 118, 94, 26);
            canvas.Drop(body, new(0xFF130930), new(0xFF1D0F49));
            canvas.Lining(body, Palette.Lilac.WithAlpha(140), 3, 0);
        }) { Border = new(34, 34, 34, 34) },
        // A ring of light around what beginners should look at.
        new PictureSource("img_ui", "lesson_light", 96, 96, static canvas =>
        {
            using var ring = Shapes.Box(10, 10, 86, 86, 20);
            // The wide faint line goes first and the narrow bright one on top of it. Nothing fills
            // the box, so what lies behind stays visible. Its corners end at 10 + 20 = 30 pixels,
            // inside the border of 36.
            canvas.Lining(ring, new SKColor(0x6662F0FF), 16, 0);
            canvas.Lining(ring, new SKColor(0xFFBFFBFF), 6, 0);
        }) { Border = new SKRectI(36, 36, 36, 36) },
        // The hand that shows beginners the way; its fingertip is near the upper left.
        new PictureSource("img_ui", "lesson_hand", 192, 220, static canvas =>
        {
            // Palm, thumb and fingers are joined into one shape before painting, so that the line
            // runs round the whole hand and not across the places where the parts overlap.
            using var hand = Shapes.Box(58, 10, 98, 150, 20).Plus(Outline.Svg("M58 92 L98 92 L176 112 L172 168 C168 194 152 208 128 208 L100 208 C84 208 74 200 64 188 L58 180 Z"))
                .Plus(Outline.Pen("M32 124 L74 184", 36)).Plus(Shapes.Box(92, 78, 128, 130, 17)).Plus(Shapes.Box(122, 86, 154, 136, 15)).Plus(Shapes.Box(148, 98, 178, 142, 14));
            canvas.Drop(hand, SKColors.White, new(0xFFFFF4FA), new(0xFFFFD3E8));
            canvas.Lining(hand, new SKColor(0xFF7A1459), 8, 0);
            // Joining swallowed the gaps between the fingers; these lines draw them again where
            // the finger boxes overlap, near x = 96, 125 and 152. They move with the boxes.
            using var folds = Outline.Svg("M96 100 L96 132 M125 104 L125 134 M152 112 L152 138");
            canvas.Stroke(folds, new(0xFF7A1459), 6);
        }),
        new PictureSource("img_ui", "field_focus", 120, 96, canvas =>
        {
            // Body and border are the same as in the plain field, so gaining focus changes the
            // colours but not the shape.
            using var body = Shapes.Box(2, 2, 118, 94, 26);
            canvas.Drop(body, new(0xFF130930), new(0xFF24135A));
            canvas.Lining(body, Palette.NeonCyan.WithAlpha(110), 12, 6);
            canvas.Lining(body, Palette.NeonCyan, 4, 0);
        }) { Border = new(34, 34, 34, 34) },
        new PictureSource("img_ui", "scroll_track", 20, 80, canvas =>
        {
            using var body = Shapes.Box(2, 2, 18, 78, 8);
            canvas.Fill(body, new SKColor(0x90100730));
        }) { Border = new(9, 20, 9, 20) },
        new PictureSource("img_ui", "scroll_thumb", 20, 80, canvas =>
        {
            // One pixel narrower on each side than the track, so that a rim of the track shows
            // around the thumb. The gradient's end points are the left and right edges of this
            // box.
            using var body = Shapes.Box(3, 3, 17, 77, 7);
            canvas.Run(body, new(3, 0), new(17, 0), new(0xFFD9C4FF), new(0xFF8E62F0));
        }) { Border = new(9, 20, 9, 20) },
        Bar("gauge_track", 52, (canvas, width) => Groove(canvas, width, 52, new(0xF00E0628), new(0xF0221248))),
        Bar("gauge_pink", 52, (canvas, width) => Liquid(canvas, width, 52, 7, ButtonPictures.Pink)),
        Bar("gauge_cyan", 52, (canvas, width) => Liquid(canvas, width, 52, 7, ButtonPictures.Cyan)),
        Bar("gauge_amber", 52, (canvas, width) => Liquid(canvas, width, 52, 7, ButtonPictures.Amber)),
        Bar("gauge_green", 52, (canvas, width) => Liquid(canvas, width, 52, 7, ButtonPictures.Green)),
        Badge("badge_dot", 36, ButtonPictures.Pink).Finer(2),
        Badge("badge_count", 64, ButtonPictures.Pink),
        Badge("badge_count_cyan", 64, ButtonPictures.Cyan),
        Tag("badge_new", "NEW", ButtonPictures.Pink),
        Tag("badge_hot", "HOT", Palette.Red),
        Tag("badge_sale", "SALE", ButtonPictures.Amber),
        new("img_ui", "spinner", 128, 128, canvas =>
        {
            for (var i = 0; i < 10; i++)
            {
                // Ten dots at 36 degrees close the circle, growing from radius 4 to 10.3 and from
                // alpha 40 to 247. The count, the 36 and the 9 belong together: an eleventh dot
                // would ask for alpha 270, which the cast to byte wraps round to 14.
                var at = Shapes.Polar(64, 64, 46, i * 36);
                using var dot = Shapes.Circle(at.X, at.Y, 4 + i * 0.7f);
                canvas.Fill(dot, Palette.NeonCyan.Mix(Palette.NeonPink, i / 9f).WithAlpha((byte)(40 + i * 23)));
            }
        }),
    ];

    /// <summary>A bar that is hardly longer than its two ends. A long middle would be squeezed to a smear where a gauge has just begun.</summary>
    private static PictureSource Bar(string name, int height, Action<SKCanvas, int> draw)
    {
        // The ends hold the half circles, and for an even height 4 columns remain between them:
        // height 40 gives ends of 24 and a width of 52, height 52 gives 30 and 64. The upper and
        // lower borders leave 2 rows.
        var (end, width) = (height / 2 + 4, height + 12);
        return new("img_ui", name, width, height, canvas => draw(canvas, width)) { Border = new(end, height / 2 - 1, end, height / 2 - 1) };
    }

    private static void Groove(SKCanvas canvas, float width, float height, SKColor top, SKColor bottom)
    {
        // The box is height - 4 high, so this radius is exactly half of it and makes both ends
        // round.
        using var body = Shapes.Box(2, 2, width - 2, height - 2, height / 2 - 2);
        canvas.Drop(body, top, bottom);
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        canvas.InnerEdge(body, new(0xA0060218), 0, height * 0.1f, height * 0.07f);
        canvas.Restore();
        // Drawn after the restore, as the clip would cut off whatever part of the line falls
        // outside the body.
        canvas.Lining(body, Palette.Lilac.WithAlpha(120), 3, 0);
    }

    private static void Liquid(SKCanvas canvas, float width, float height, float inset, Tint tint)
    {
        // The inset keeps the filling clear of a groove of the same size: with 7 against the
        // groove's 2, a rim of 5 pixels stays visible all round.
        using var body = Shapes.Box(inset, inset, width - inset, height - inset, height / 2 - inset);
        canvas.Drop(body, tint.Light, tint.Base, tint.Dark);
        canvas.Lining(body, tint.Light.WithAlpha(200), 2, 0.6f);
        // The sheen starts 8 pixels further in at both ends, so the width must exceed twice inset
        // + 8, which is 30 for an inset of 7. The narrowest bar, 52 wide, leaves it 22.
        using var sheen = Shapes.Box(inset + 8, inset + 4, width - inset - 8, inset + 4 + (height - inset * 2) * 0.28f, 8);
        canvas.Fill(sheen, SKColors.White.WithAlpha(120));
    }

    private static void Knob(SKCanvas canvas, float x, float y, float radius, Tint tint)
    {
        using var ball = Shapes.Circle(x, y, radius);
        canvas.SoftShadow(ball, 2);
        canvas.Drop(ball, SKColors.White, new(0xFFF3EBFF), new(0xFFC5B4EC));
        using var heart = Shapes.Circle(x, y, radius * 0.42f);
        // The tint runs from dark to light here, against the ball's light to dark, which makes the
        // middle look hollowed out.
        canvas.Drop(heart, tint.Dark, tint.Base, tint.Light);
    }

    private static void Box(SKCanvas canvas)
    {
        using var body = Shapes.Box(3, 3, 69, 69, 18);
        canvas.Drop(body, new(0xFF130930), new(0xFF2A1762));
        canvas.Lining(body, Palette.Lilac, 4, 0);
    }

    private static PictureSource Badge(string name, int size, Tint tint) => new("img_ui", name, size, size, canvas =>
    {
        using var rim = Shapes.Circle(size / 2f, size / 2f, size / 2f - 2);
        canvas.Fill(rim, SKColors.White);
        // What the body leaves free of the white disc becomes the rim. It grows with the size:
        // about 4.5 pixels at 64 and 2.5 at 36.
        using var body = Shapes.Circle(size / 2f, size / 2f, size / 2f - 2 - size * 0.07f);
        canvas.Drop(body, tint.Base, tint.Dark);
    });

    private static PictureSource Tag(string name, string word, Tint tint)
    {
        // The word is measured at size 30, the size it is set in below, so the two must change
        // together. The 48 leaves about 24 pixels on either side.
        var width = (int)Lettering.Width(word, 30) + 48;
        return new("img_ui", name, width, 64, canvas =>
        {
            using var body = Shapes.Box(3, 3, width - 3, 59, 20);
            canvas.SoftShadow(body, 0);
            canvas.Drop(body, tint.Light.Mix(tint.Base, 0.4f), tint.Base, tint.Dark);
            canvas.Lining(body, SKColors.White, 4, 0);
            // 31 is the middle of the body, which runs from 3 to 59, and not of the 64 pixel
            // picture.
            using var text = Lettering.Centred(word, width / 2f, 31, 30);
            // The outline goes first, since half of its width falls inside the letters and would
            // thin them if it came after the white.
            canvas.Stroke(text, tint.Line, 7);
            canvas.Fill(text, SKColors.White);
        });
    }
}
