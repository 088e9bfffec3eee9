/*
 * Paints the bare head, the open eyes, the shut eyes and the mouth as separate parts in the same
 * skull coordinates. That lets DancerRig slide eyes and mouth together across a resting head when
 * the face turns. Face.Lashes chooses between two sets of outlines and Face.Smile the mouth. Both
 * eyes come from one drawing, which Eyes mirrors for the left.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Heads without hair, and their features. The middle of the skull is (0, 0).</summary>
internal static class Faces
{
    /// <summary>
    /// Shut has its lids written out around x -40 and 40 and doesn't use these, so moving the eyes
    /// means changing both.
    /// </summary>
    private const float EyeX = 39, EyeY = 22, EyeSize = 1.07f;

    private static readonly SKColor Lash = new(0xFF2A1038);

    public static void Head(Cel cel, DancerLook look)
    {
        var skin = look.Skin;
        // Ears come first so that the face covers their inner halves: they span 73 to 95 from the
        // middle, and the face ends near 85.
        using var ears = Shapes.Ellipse(-84, 24, 11, 16).Plus(Shapes.Ellipse(84, 24, 11, 16));
        cel.Part(ears, skin, 5);
        using var face = Outline.Svg(look.Face.Lashes
            ? "M-85 -8 C-88 -86 88 -86 85 -8 C87 34 62 62 20 81 C8 87 -8 87 -20 81 C-62 62 -87 34 -85 -8 Z"
            : "M-83 -8 C-86 -86 86 -86 83 -8 C84 26 74 48 58 62 L22 84 C10 90 -10 90 -22 84 L-58 62 C-74 48 -84 26 -83 -8 Z");
        cel.Part(face, skin, 7);
        // The hair throws its shade on the forehead.
        using var shade = Outline.Svg("M-90 -90 L90 -90 L90 14 C80 -14 50 -18 0 -14 C-50 -18 -80 -14 -90 14 Z");
        // The shade is drawn wider than the face, to 90 on both sides, and is therefore laid in as
        // an inlay of the face.
        cel.Inlay(shade, face, skin.Dark.WithAlpha(130));
        var blush = new SKColor(0xFFFF5C84).WithAlpha((byte)(look.Face.Lashes ? 150 : 70));
        cel.Canvas.Spot(-56, 47, 19, blush, SKBlendMode.SrcOver);
        cel.Canvas.Spot(56, 47, 19, blush, SKBlendMode.SrcOver);
    }

    public static void Eyes(Cel cel, DancerLook look)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            cel.Canvas.Save();
            cel.Canvas.Translate(side * EyeX, EyeY);
            // A negative width mirrors the eye: the lid's corner at x 24 lands near 65 for the
            // right eye and near -65 for the left.
            cel.Canvas.Scale(side * EyeSize, EyeSize);
            Eye(cel, look, side);
            cel.Canvas.Restore();
        }
    }

    public static void Shut(Cel cel, DancerLook look)
    {
        cel.Mark("M-60 24 C-52 34 -30 34 -20 24 M20 24 C30 34 52 34 60 24", Lash, 5.5f);
        if (look.Face.Lashes) cel.Mark("M-59 25 L-66 30 M59 25 L66 30", Lash, 4);
    }

    public static void Mouth(Cel cel, DancerLook look)
    {
        cel.Mark("M-1.5 43 L2 44", look.Skin.Dark, 4);
        // A smirk is only lines, so it leaves before the open mouth with its tongue and teeth.
        if (look.Face.Smile == Smile.Smirk)
        {
            cel.Mark("M-13 61 C-3 66 10 64 17 55", Lash, 4.4f);
            cel.Mark("M17 52 L20 57", Lash, 3.4f);
            return;
        }
        using var mouth = Outline.Svg(look.Face.Smile == Smile.Open
            ? "M-19 53 C-7 57 7 57 19 53 C18 68 9 75 0 75 C-9 75 -18 68 -19 53 Z"
            : "M-22 52 C-8 57 10 57 24 49 C24 66 10 73 0 72 C-12 72 -20 64 -22 52 Z");
        // Stroked before it is filled, so that the fill covers whatever part of the line falls
        // inside the mouth.
        cel.Canvas.Stroke(mouth, Lash, 5);
        cel.Canvas.Fill(mouth, new(0xFF8E1638));
        using var tongue = Shapes.Ellipse(1, 75, 13, 9);
        cel.Inlay(tongue, mouth, new(0xFFFF7388));
        // The box starts at 44, above the lip, so the lip's curve shapes the top of the teeth and
        // only the lower edge is straight.
        using var teeth = Shapes.Box(-24, 44, 26, look.Face.Smile == Smile.Open ? 59.5f : 62, 2);
        cel.Inlay(teeth, mouth, SKColors.White);
    }

    /// <summary>The right eye; outwards is right. The lights in both eyes come from the same side.</summary>
    private static void Eye(Cel cel, DancerLook look, float side)
    {
        var canvas = cel.Canvas;
        var round = look.Face.Lashes;
        using var white = Outline.Svg(round
            ? "M-19 0 C-16 -25 14 -29 21 -4 C22 12 14 26 1 26 C-12 26 -19 14 -19 0 Z"
            : "M-20 0 C-12 -14 12 -17 22 -5 C21 8 13 18 1 18 C-12 18 -18 10 -20 0 Z");
        canvas.Fill(white, SKColors.White);
        canvas.Save();
        // Iris, pupil and lid shade stay within the white; the narrow eye cuts off the top of its
        // iris this way. The clip has to end before the lid, which reaches far outside.
        canvas.ClipPath(white, antialias: true);
        using var iris = Shapes.Ellipse(1, 1, 15, round ? 23 : 18);
        canvas.Drop(iris, look.EyeTint.Mix(Lash, 0.8f), look.EyeTint.Mix(Lash, 0.3f), look.EyeTint, look.EyeTint.Mix(SKColors.White, 0.45f));
        canvas.Lining(iris, Lash, 2.2f, 0.4f);
        using var pupil = Shapes.Ellipse(1, 0, 6.5f, 9.5f);
        canvas.Fill(pupil, Lash);
        using var shade = Shapes.Box(-30, -34, 30, round ? -12 : -9);
        canvas.Fill(shade, Lash.WithAlpha(110));
        canvas.Restore();
        // Side undoes the mirroring. The large glint is at x -5 in the right eye and at 7 in the
        // left, which the mirror turns into -7, so both lie to the viewer's left.
        using var glints = Shapes.Ellipse(1 - side * 6, -8, 5.8f, 7).Plus(Shapes.Circle(1 + side * 7, 12, 3.4f));
        canvas.Fill(glints, SKColors.White);
        using var lid = Outline.Svg(round
            ? "M-23 3 C-20 -30 14 -38 24 -10 L35 -17 C33 -4 27 2 21 2 C16 -22 -12 -23 -19 0 Z"
            : "M-25 1 C-16 -19 14 -25 29 -7 C27 -3 25 0 22 0 C12 -13 -10 -11 -20 2 Z");
        canvas.Fill(lid, Lash);
        if (round) cel.Mark("M26 -4 L36 -6", Lash, 4);
        // The brow has the hair's line colour and belongs to the open eyes; Shut draws none.
        cel.Swell(new(-22, round ? -38 : -22), new(4, round ? -52 : -40), new(28, round ? -36 : -31), look.HairTint.Line, round ? 4 : 9);
    }
}
