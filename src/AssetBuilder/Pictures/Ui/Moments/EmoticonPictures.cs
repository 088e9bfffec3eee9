/*
 * Draws round faces of 200 by 200, one for a row of the faces table. The row's place in the table,
 * counted from 1, becomes the number in the picture's name, so a row put in the middle renumbers
 * those after it. The lambda in All paints from back to front: head, pen lines, mouth with tongue,
 * and last the row's own extra. Eyes and Tears are helpers that the extras call.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Faces for the chat and for a player's mood. The number at the end of a name is the emoticon's id.</summary>
internal static class EmoticonPictures
{
    private const string OpenEyes = "M66 82 L66 96 M134 82 L134 96";
    private const string HappyEyes = "M54 94 C58 76 74 76 78 94 M122 94 C126 76 142 76 146 94";

    /// <summary>
    /// Lines are open strokes drawn with a pen, so a frown or a crooked smile belongs there; Mouth
    /// is a closed outline that gets filled. An empty string leaves that step out, and a null Extra
    /// adds nothing.
    /// </summary>
    private static readonly (Tint Tint, string Lines, string Mouth, Action<SKCanvas>? Extra)[] faces =
    [
        (Palette.Yellow, OpenEyes, "M62 120 C74 164 126 164 138 120 Z", null),
        (Palette.Yellow, HappyEyes, "M58 116 C66 172 134 172 142 116 Z", canvas => Tears(canvas, Palette.Blue)),
        (Palette.Pink, "", "M66 124 C78 156 122 156 134 124 Z", canvas => Eyes(canvas, (x, y) => Shapes.Heart(x, y, 24), Palette.Red)),
        (Palette.Yellow, "", "M66 124 C78 160 122 160 134 124 Z", canvas => Eyes(canvas, (x, y) => Shapes.Star(x, y, 28, 14, 5, 3), Palette.Orange)),
        (Palette.Blue, "M52 92 L80 84 M148 92 L120 84 M76 146 C88 128 112 128 124 146", "", canvas => Tears(canvas, Palette.White)),
        (Palette.Red, "M50 74 L82 90 M150 74 L118 90 M74 142 L126 142", "", canvas =>
        {
            using var eyes = Shapes.Circle(70, 102, 9).Plus(Shapes.Circle(130, 102, 9));
            canvas.Fill(eyes, Palette.Night);
        }),
        (Palette.Orange, OpenEyes, "M86 128 C86 112 114 112 114 128 C114 152 86 152 86 128 Z", null),
        (Palette.Purple, "M54 92 C60 100 74 100 80 92 M120 92 C126 100 140 100 146 92 M88 138 L112 138", "", canvas =>
        {
            using var sleep = Lettering.Centred("Z", 150, 44, 40).Plus(Lettering.Centred("Z", 176, 20, 26));
            canvas.Stroke(sleep, Palette.Purple.Line, 8);
            canvas.Fill(sleep, SKColors.White);
        }),
        (Palette.Yellow, "M78 138 C94 150 116 148 130 132", "", canvas =>
        {
            // The lenses and the bridge are joined before they are painted, so that they are
            // shaded as one thing.
            using var glasses = Shapes.Box(34, 74, 94, 112, 15).Plus(Shapes.Box(106, 74, 166, 112, 15)).Plus(Shapes.Box(80, 76, 120, 88, 4));
            canvas.Candy(glasses, Palette.Ink, 6, 1);
        }),
        (Palette.Green, "M54 88 L80 88 M134 80 L134 96 M80 136 C94 152 112 150 126 134", "", null),
        (Palette.Pink, HappyEyes, "M84 128 C90 142 110 142 116 128 Z", canvas =>
        {
            canvas.Spot(46, 118, 24, new(0xD0FF3A70), SKBlendMode.SrcOver);
            canvas.Spot(154, 118, 24, new(0xD0FF3A70), SKBlendMode.SrcOver);
        }),
        (Palette.Mint, HappyEyes, "M64 118 C76 156 124 156 136 118 Z", canvas =>
        {
            using var note = Shapes.Note(164, 44, 32);
            canvas.Candy(note, Palette.Pink, 9, 0.5f);
        }),
    ];

    public static IEnumerable<PictureSource> All => faces.Select((face, index) => new PictureSource("img_emoticon", $"emoticon_{index + 1}", 200, 200, canvas =>
    {
        // The middle of the face is x = 100; paired features lie at equal distances from it, such
        // as eyes at 66 and 134.
        using var head = Shapes.Circle(100, 104, 82);
        canvas.Candy(head, face.Tint, 11, 0.8f);
        if (face.Lines != "")
        {
            using var lines = Outline.Pen(face.Lines, 13);
            canvas.Fill(lines, face.Tint.Line.Mix(Palette.Night, 0.5f));
        }
        if (face.Mouth != "")
        {
            using var mouth = Outline.Svg(face.Mouth).Grown(3);
            canvas.Fill(mouth, face.Tint.Line.Mix(Palette.Night, 0.5f));
            // The tongue is cut to the mouth's shape, so a mouth that ends higher shows less of
            // it.
            using var tongue = Shapes.Ellipse(100, 158, 26, 18).Within(mouth);
            canvas.Fill(tongue, new(0xFFFF6A8A));
        }
        // Comes last because glasses, tears and cheeks have to lie over the face.
        face.Extra?.Invoke(canvas);
    }));

    /// <summary>
    /// The shape is made anew for each eye from its middle, so the caller settles the size and this
    /// method the places.
    /// </summary>
    private static void Eyes(SKCanvas canvas, Func<float, float, SKPath> shape, Tint tint)
    {
        canvas.Candy(shape(66, 90), tint, 6, 0.6f);
        canvas.Candy(shape(134, 90), tint, 6, 0.6f);
    }

    private static void Tears(SKCanvas canvas, Tint tint)
    {
        // Each tear is drawn by itself, so that it gets a highlight of its own.
        foreach (var (x, degrees) in ((float, float)[])[(42, 10), (158, -10)])
            canvas.Candy(Outline.Svg("M0 -24 C10 -6 15 2 15 10 C15 28 -15 28 -15 10 C-15 2 -10 -6 0 -24 Z").At(x, 116, 1, degrees), tint, 6, 0.5f);
    }
}
