/*
 * Lists the button pictures and draws the face and the sign they are made of. Each entry joins a
 * name and a size with a callback that draws on a canvas; Wide and RoundOne only fix size, radius
 * and lip, and leave the painting to Face. A sign goes on with Glyph after Face, as the close
 * button shows, since Face would cover it. The tints here also colour the knobs, gauges and badges
 * of ControlPictures.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Buttons stand on a thick lip, so that they look pressable; the game shrinks them when they are.</summary>
internal static class ButtonPictures
{
    public static readonly Tint Pink = Tint.Of(0xFFA3CF, 0xFF4FA0, 0xE22C88, 0x8E1466);
    public static readonly Tint Violet = Tint.Of(0xB592FF, 0x8656EE, 0x6B3CD6, 0x3A1C8E);
    public static readonly Tint Cyan = Tint.Of(0xA8F7FF, 0x2CCBF2, 0x129FDD, 0x0A5798);
    public static readonly Tint Green = Tint.Of(0xC6FF9E, 0x53D95E, 0x26B656, 0x0C6A48);
    public static readonly Tint Amber = Tint.Of(0xFFEA9E, 0xFFB92E, 0xFF9612, 0xA34C06);
    public static readonly Tint Grey = Tint.Of(0x9C92BC, 0x776C9C, 0x665B8B, 0x3D3562);

    public static IEnumerable<PictureSource> All =>
    [
        Wide("button_primary", Pink),
        Wide("button_secondary", Violet),
        Wide("button_green", Green),
        Wide("button_buy", Amber),
        RoundOne("button_round", Violet),
        RoundOne("button_round_primary", Pink),
        new("img_ui", "button_close", 112, 112, canvas =>
        {
            Face(canvas, 112, 112, 56, 8, Pink);
            using var cross = Outline.Pen("M40 36 L72 68 M72 36 L40 68", 13);
            Glyph(canvas, cross);
        }),
    ];

    /// <summary>A white sign that stands slightly raised on a coloured face.</summary>
    public static void Glyph(SKCanvas canvas, SKPath sign)
    {
        // The shade is the same sign 4 pixels lower. It is painted first, so that only its lower
        // edge shows beneath the sign.
        using var shade = sign.Moved(0, 4);
        canvas.Fill(shade, new SKColor(0x6A1A0840));
        canvas.Drop(sign, SKColors.White, new(0xFFF2E9FF));
    }

    public static void Face(SKCanvas canvas, float width, float height, float radius, float lip, Tint tint)
    {
        // The foot fills the full height and the face ends lip pixels higher, so a strip in the
        // line colour stays visible below as the lip.
        using var foot = Shapes.Box(2, 2, width - 2, height - 2, radius);
        canvas.Fill(foot, tint.Line);
        using var face = Shapes.Box(2, 2, width - 2, height - 2 - lip, radius - 1);
        canvas.Drop(face, tint.Light.Mix(tint.Base, 0.4f), tint.Base, tint.Base, tint.Dark);
        canvas.Lining(face, tint.Light.WithAlpha(130), 9, 5);
        canvas.Lining(face, tint.Light.WithAlpha(210), 3, 0.5f);
        // The clip keeps the inner edge on the face. Restoring lifts it again, so that it does not
        // cut the sheen or a sign drawn later.
        canvas.Save();
        canvas.ClipPath(face, antialias: true);
        canvas.InnerEdge(face, SKColors.White.WithAlpha(215), 0, 5, 1.6f);
        canvas.Restore();
        // Round faces need a sheen that is inset further, or it would stick out over the curve. A
        // wide button (44 against 52) takes 0.3 of the radius, 13.2; a round one (64 against 56)
        // takes a fifth of the width, 25.6.
        var inset = radius >= height / 2 - 8 ? width * 0.2f : radius * 0.3f;
        using var sheen = Shapes.Box(inset, 9, width - inset, 9 + (height - lip) * 0.36f, (height - lip) * 0.18f);
        canvas.Drop(sheen, SKColors.White.WithAlpha(82), SKColors.White.WithAlpha(14));
    }

    /// <summary>
    /// The 56 pixels of border at the sides hold the whole corner of radius 44. Above and below, 56
    /// and 58 leave 6 of the 120 rows between them, so a larger radius or lip needs these numbers
    /// checked.
    /// </summary>
    private static PictureSource Wide(string name, Tint tint) =>
        new("img_ui", name, 192, 120, canvas => Face(canvas, 192, 120, 44, 11, tint)) { Border = new(56, 56, 56, 58) };

    private static PictureSource RoundOne(string name, Tint tint) =>
        new("img_ui", name, 128, 128, canvas => Face(canvas, 128, 128, 64, 9, tint));
}
