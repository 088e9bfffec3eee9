/*
 * Draws one eye as layered vector shapes, with a method for each state of the lids. Open paints
 * from back to front: eyeball, iris, shade under the lid, lights, then lids and lashes. Angry
 * reuses Open under a clip that removes the top, while Happy and Closed draw only lines. The
 * canvas must already be moved to the eye, with x growing towards the temple, so one of the two
 * eyes is drawn mirrored; side undoes this for the lights.
 */
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>One eye round (0, 0), in thousandths of a metre. x grows outwards, to the temple.</summary>
internal static class EyeDrawing
{
    private static readonly SKColor ink = new(0xFF32183C), lash = new(0xFF2A1434);

    /// <param name="side">1 for the left eye, -1 for the right: the lights sit on the same side of both.</param>
    public static void Open(SKCanvas canvas, FaceStyle style, Expression mood, int side)
    {
        // Wide eyes get a taller ball and a smaller iris, so more white shows round it.
        var isWide = mood is Expression.Wow or Expression.Worry;
        using var ball = Outline.Svg(isWide
            ? "M-25,6 C-26,-18 -13,-31 4,-31 C21,-31 30,-18 29,0 C28,19 17,30 2,30 C-13,30 -24,21 -25,6 Z"
            : "M-25,7 C-25,-14 -13,-27 4,-28 C20,-28 30,-17 29,0 C28,18 17,29 2,29 C-13,29 -24,21 -25,7 Z");
        canvas.Fill(ball, new(0xFFFFFDFF));
        canvas.Save();
        // Iris and shade reach past the eyeball, so they are clipped to it; the clip must end
        // before the lids and lashes, which lie partly outside.
        canvas.ClipPath(ball, antialias: true);
        Iris(canvas, style, isWide ? 0.84f : 1);
        using (var shade = Outline.Svg("M-34,8 C-30,-30 -10,-40 8,-38 C26,-36 36,-18 34,8 C30,-12 18,-19 4,-19 C-10,-19 -22,-10 -34,8 Z"))
            canvas.Fill(shade, new(0x5A3A1C6E));
        canvas.Restore();
        // Drawn after the shade, so that it doesn't dim the lights.
        Lights(canvas, mood, side);

        using (var upper = Outline.Svg("M-28,10 C-29,-16 -14,-34 5,-35 C21,-35 32,-23 33,-3 C33,2 31,5 29,6 C29,-12 19,-25.500 4,-25.500 C-11,-25 -22,-13 -24.500,8 C-25,11 -28,12 -28,10 Z"))
            canvas.Fill(upper, lash);
        if (style.Lashes > 0.3f) Lashes(canvas, style.Lashes);
        using (var lower = Outline.Svg("M30,4 C28,18 19,28 7,30.500 C18,27 25,18 27.500,6 Z")) canvas.Fill(lower, new(0xFF6A3452));
        if (isWide) return;
        using var fold = Outline.Svg("M-17,-35 C-8,-42 13,-43 25,-33");
        canvas.Stroke(fold, new(0xB4C0727A), 1.7f);
    }

    /// <summary>The lids are pulled down at the nose.</summary>
    public static void Angry(SKCanvas canvas, FaceStyle style, int side)
    {
        canvas.Save();
        // Keeps only what is below a slanted edge, which lies at -7 by the nose and -27 by the
        // temple. Open's own save and restore nest inside, so this clip holds for all it draws.
        using (var below = Outline.Svg("M-40,-7 C-18,-15 12,-25 42,-27 L42,50 L-40,50 Z")) canvas.ClipPath(below, antialias: true);
        Open(canvas, style, Expression.Angry, side);
        canvas.Restore();
        // Drawn after the restore, since the lid's line lies on the clip's edge and would lose its
        // upper part.
        using var lid = Outline.Svg("M-29,-7 C-14,-13 8,-22 31,-22 C36,-21 35,-15 31,-15 C10,-15 -12,-7 -27,0 C-31,0 -32,-5 -29,-7 Z");
        canvas.Fill(lid, lash);
    }

    /// <summary>Closed by a smile.</summary>
    public static void Happy(SKCanvas canvas, FaceStyle style)
    {
        using var line = Outline.Svg("M-28,10 C-20,-19 20,-22 31,6 C32,9 28,10 27,7 C16,-11 -12,-9 -24,11 C-26,14 -29,13 -28,10 Z");
        canvas.Fill(line, lash);
        // The same threshold as in Open and Closed, so a style shows lashes in all moods or in
        // none.
        if (style.Lashes <= 0.3f) return;
        using var wing = Outline.Svg("M26,-3 L37,-8 L31,4 Z");
        canvas.Fill(wing, lash);
    }

    public static void Closed(SKCanvas canvas, FaceStyle style)
    {
        using var line = Outline.Svg("M-27,3 C-16,19 17,20 31,1 C33,0 34,2 33,4 C20,25 -16,25 -28,6 C-29,3 -28,2 -27,3 Z");
        canvas.Fill(line, lash);
        if (style.Lashes <= 0.3f) return;
        using var ends = Outline.Svg("M20,14 L29,23 L26,11 Z M27,8 L38,14 L31,3 Z");
        canvas.Fill(ends, lash);
    }

    private static void Iris(SKCanvas canvas, FaceStyle style, float size)
    {
        canvas.Save();
        canvas.Translate(0, 1.5f);
        // Scales all that follows, outlines included: at 0.84 the disc's half-width of 21.5
        // becomes 18.06 and the rim's 3 becomes 2.52.
        canvas.Scale(size);
        using var disc = Shapes.Ellipse(0, 0, 21.5f, 28);
        canvas.Run(disc, new(0, -24), new(0, 27), style.Deep, style.Deep.Mix(style.Iris, 0.75f), style.Iris, style.Iris.Mix(style.Shine, 0.8f));
        canvas.Save();
        // Holds the glow and the crescent inside the iris. The rim is stroked after the restore,
        // or its outer half would be cut away.
        canvas.ClipPath(disc, antialias: true);
        canvas.Spot(0, 19, 19, style.Shine.WithAlpha(215), SKBlendMode.SrcOver);
        using (var crescent = Outline.Svg("M-16,8 C-12,24 12,24 16,8 C14,30 -14,30 -16,8 Z")) canvas.Fill(crescent, style.Shine.Mix(SKColors.White, 0.35f).WithAlpha(170));
        canvas.Restore();
        canvas.Stroke(disc, style.Deep.Mix(ink, 0.45f), 3);
        using var pupil = Shapes.Ellipse(0, -3, 8.6f, 12.5f);
        canvas.Fill(pupil, style.Deep.Mix(ink, 0.7f));
        canvas.Restore();
    }

    private static void Lights(SKCanvas canvas, Expression mood, int side)
    {
        // Multiplying by side cancels the mirroring: x is -8.5 for the left eye and 8.5 for the
        // right, which is the same side of the face's picture.
        using var large = Shapes.Ellipse(-8.5f * side, -10, 7.4f, 8.8f);
        canvas.Fill(large, SKColors.White);
        using var small = Shapes.Ellipse(9.5f * side, 11, 3.6f, 4.2f);
        canvas.Fill(small, new(0xF0FFFFFF));
        // Only pleading eyes go on to the tear along the lower lid and two more lights.
        if (mood != Expression.Plead) return;
        using var tear = Outline.Svg("M-19,23 C-9,31 11,31 22,20 C12,26 -8,27 -19,23 Z");
        canvas.Fill(tear, new(0xF0DCF4FF));
        using var third = Shapes.Ellipse(-11 * side, 13, 4.2f, 4.6f);
        canvas.Fill(third, SKColors.White);
        using var fourth = Shapes.Ellipse(3 * side, 20, 2.4f, 2.4f);
        canvas.Fill(fourth, SKColors.White);
    }

    private static void Lashes(SKCanvas canvas, float length)
    {
        // Length moves the tips further than the roots: at 1 the upper tip is at 40, at 0.5 at
        // 36.5. The invariant format matters, since a decimal comma would be read as a separator
        // in the path.
        using var wings = Outline.Svg(FormattableString.Invariant(
            $"M24,-22 C29,-20 {32 + 4 * length},-23 {33 + 7 * length},-28 C{36 + 6 * length},-18 {34 + 3 * length},-10 30,-6 Z M30,-8 C33,-7 {34 + 5 * length},-10 {35 + 6 * length},-14 C{37 + 4 * length},-4 34,3 29,5 Z"));
        canvas.Fill(wings, lash);
    }
}
