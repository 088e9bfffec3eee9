/*
 * Draws one wing on a square canvas and hangs that drawing on two sheets, one for each side of the
 * back. Each public method picks a look, a reach and a painting routine, and Pair turns the
 * finished texture into the left and right pieces. The drawings start near the left edge at about
 * row 330, which Pair's placing brings to the root between the shoulders, so the two must change
 * together. Light and Angel share the feather layout from Feathers and the contour from Feather,
 * and differ only in paint.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wings are drawn on sheets that stand out from between the shoulder blades.</summary>
internal static class Wings
{
    /// <summary>
    /// The paths and offsets below are written in pixels of a sheet of this size, so changing it
    /// alone would shift or crop the wings.
    /// </summary>
    private const int Size = 512;

    private static readonly Vector3 root = new(0, 0.870f, -0.080f);

    /// <summary>Feathers of nothing but light.</summary>
    public static List<Piece> Light(SKColor inner, SKColor outer) => Pair(SurfaceLook.Glow, 0.27f, Card.Draw(Size, Size, canvas =>
    {
        foreach (var (turn, length, width) in Feathers())
        {
            // Each feather is drawn along the X axis from 0,0, and the canvas is moved and turned
            // instead. Without the matching Restore the turns would add up from feather to
            // feather.
            canvas.Save();
            canvas.Translate(26, 330);
            canvas.RotateDegrees(turn);
            using var feather = Outline.Svg(Feather(length, width));
            canvas.Halo(feather, outer.WithAlpha(110), 9);
            // The gradient runs in the feather's own turned space, so it fades from root to tip
            // whatever the angle.
            canvas.Run(feather, new(0, 0), new(length, 0), inner.WithAlpha(230), outer.WithAlpha(190), outer.WithAlpha(40));
            canvas.Stroke(feather, SKColors.White.WithAlpha(150), 2.5f);
            canvas.Restore();
        }
    }));

    /// <summary>Soft white feathers in three rows.</summary>
    public static List<Piece> Angel(SKColor light, SKColor shade, SKColor line) => Pair(SurfaceLook.Veil, 0.25f, Card.Draw(Size, Size, canvas =>
    {
        foreach (var (turn, length, width) in Feathers())
        {
            canvas.Save();
            canvas.Translate(26, 330);
            canvas.RotateDegrees(turn);
            // Feathers are a quarter wider than in Light, so neighbours overlap more.
            using var feather = Outline.Svg(Feather(length, width * 1.25f));
            canvas.Run(feather, new(0, 0), new(length, 0), shade, light, SKColors.White);
            canvas.Stroke(feather, line, 4);
            // The quill starts at 35% of the length and ends at 92%, short of the tip. Invariant
            // formatting keeps a decimal point in every culture; a decimal comma would break the
            // path.
            using var quill = Outline.Svg(FormattableString.Invariant($"M{length * 0.35f},2 C{length * 0.6f},-3 {length * 0.8f},-2 {length * 0.92f},2"));
            canvas.Stroke(quill, shade, 3);
            canvas.Restore();
        }
    }));

    public static List<Piece> Butterfly(SKColor inner, SKColor outer, SKColor line) => Pair(SurfaceLook.Veil, 0.24f, Card.Draw(Size, Size, canvas =>
    {
        // The upper wing comes first, so the lower one lies over it where they meet.
        foreach (var path in (ReadOnlySpan<string>)["M24,330 C60,150 250,20 430,40 C500,60 470,220 380,290 C290,350 120,350 24,330 Z",
            "M24,336 C140,340 300,330 330,400 C340,470 230,500 150,470 C80,440 40,390 24,336 Z"])
        {
            using var wing = Outline.Svg(path);
            // Both wings use the same gradient points, so the colour runs on from one to the
            // other.
            canvas.Run(wing, new(24, 330), new(430, 120), inner, inner.Mix(outer, 0.5f), outer);
            canvas.Lining(wing, line, 13, 2);
        }
        using (var veins = Outline.Svg("M30,328 C140,240 270,140 410,90 M30,330 C160,280 300,240 400,230 M34,338 C130,370 210,400 270,430")) canvas.Stroke(veins, line.WithAlpha(190), 5);
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(392, 92, 17), (420, 136, 12), (408, 182, 14), (350, 250, 12), (270, 446, 12), (214, 462, 9)])
        {
            using var dot = Shapes.Circle(x, y, radius);
            canvas.Fill(dot, SKColors.White.WithAlpha(235));
        }
    }));

    /// <summary>Leather between long fingers.</summary>
    public static List<Piece> Bat(SKColor inner, SKColor outer, SKColor line) => Pair(SurfaceLook.Veil, 0.26f, Card.Draw(Size, Size, canvas =>
    {
        using (var wing = Outline.Svg("M24,330 C70,220 120,110 210,60 C300,44 400,70 492,150 C430,160 404,196 404,250 C352,226 306,240 282,300 C240,272 196,284 178,344 C130,320 70,322 24,330 Z"))
        {
            canvas.Run(wing, new(40, 330), new(420, 100), inner, inner.Mix(outer, 0.4f), outer);
            canvas.Lining(wing, line, 12, 2);
        }
        // Three of the fingers branch from the joint at 212,64 and end near the points of the
        // wing's edge.
        using var fingers = Outline.Svg("M26,328 C80,220 130,120 212,64 M212,64 C310,90 400,110 488,150 M212,64 C290,120 360,180 402,246 M212,64 C240,150 266,230 282,296 M212,64 C200,170 186,260 180,338");
        canvas.Stroke(fingers, line, 9);
        // The claw is painted last and covers the joint where the fingers meet.
        using var claw = Outline.Svg("M204,66 C196,40 204,22 226,10 C222,34 226,50 222,66 Z");
        canvas.Fill(claw, outer.Mix(SKColors.White, 0.6f));
    }));

    /// <summary>Cut crystals in two rows that hold together by magic.</summary>
    public static List<Piece> Crystal(SKColor light, SKColor middle, SKColor deep) => Pair(SurfaceLook.Veil, 0.27f, Card.Draw(Size, Size, canvas =>
    {
        // The first six crystals are the long back row; the five shorter ones follow and so lie in
        // front.
        foreach (var (turn, length, width) in (ReadOnlySpan<(float, float, float)>)
            [(44, 210, 58), (24, 300, 70), (3, 390, 82), (-18, 450, 90), (-39, 440, 86), (-60, 350, 74), (34, 130, 46), (9, 190, 56), (-16, 240, 62), (-41, 220, 58), (-66, 160, 48)])
        {
            canvas.Save();
            canvas.Translate(30, 330);
            canvas.RotateDegrees(turn);
            // The corners are shares of length and width, so crystals of every size are cut alike.
            // For length 390 and width 82 the ridge starts at 117,3.28 and the peak lies at
            // 288.6,-3.28.
            SKPoint foot = new(22, 0), tip = new(length, 0), ridge = new(length * 0.30f, width * 0.04f), peak = new(length * 0.74f, -width * 0.04f);
            SKPoint over = new(length * 0.26f, -width * 0.34f), shoulder = new(length * 0.72f, -width * 0.50f), under = new(length * 0.24f, width * 0.34f), hip = new(length * 0.66f, width * 0.50f);
            using var shard = Shapes.Polygon(0, foot, over, shoulder, tip, hip, under);
            canvas.Halo(shard, middle.WithAlpha(150), 7);
            canvas.Run(shard, foot, tip, deep, middle, light);
            // Each facet takes the light in its own way.
            Facet(SKColors.White.WithAlpha(150), over, shoulder, peak, ridge);
            // The facets leave the part next to the foot uncovered, where the gradient shows
            // through.
            Facet(SKColors.White.WithAlpha(215), shoulder, tip, peak);
            Facet(deep.WithAlpha(120), under, hip, peak, ridge);
            Facet(middle.WithAlpha(110), hip, tip, peak);
            // The line comes after the facets, which would otherwise cover its inner half.
            canvas.Stroke(shard, deep.Mix(SKColors.Black, 0.35f), 4);
            canvas.Restore();
        }

        // It draws in the turned space of the current crystal, so it must be called before
        // Restore.
        void Facet(SKColor colour, params SKPoint[] corners)
        {
            using var facet = Shapes.Polygon(0, corners);
            canvas.Fill(facet, colour);
        }
    }));

    private static List<Piece> Pair(SurfaceLook look, float reach, Texture drawing)
    {
        var pieces = new List<Piece>();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The side only flips X, so both sheets sweep equally far back and share one drawing.
            // Along is scaled to the reach after it is made a unit vector.
            Vector3 along = Fields.Unit(new Vector3(side * 0.88f, 0.10f, -0.46f)) * reach, up = new(0, reach, -0.02f);
            // Along and up are half the sheet's width and height. The middle lies 0.30 of up above
            // the root, so the root is at 1.30 / 2 = 65% from the top, about row 333 of 512.
            pieces.Add(Card.Make(side > 0 ? "wing_l" : "wing_r", look, root + along * 0.98f + up * 0.30f, along, up, new(0, 0, 0.035f), drawing));
        }
        return pieces;
    }

    /// <summary>
    /// Rows come longest first, so shorter feathers cover the roots of longer ones. Positive turns
    /// point down, as Y grows downwards on the canvas: the first row goes from 34 to -53 degrees,
    /// its length from 300 to about 446 in the middle and back to about 364.
    /// </summary>
    private static IEnumerable<(float Turn, float Length, float Width)> Feathers()
    {
        for (var i = 0; i < 7; i++) yield return (34 - i * 14.5f, 300 + 150 * MathF.Sin(i * 0.45f), 38);
        for (var i = 0; i < 6; i++) yield return (24 - i * 14.5f, 200 + 100 * MathF.Sin(i * 0.5f), 34);
        for (var i = 0; i < 5; i++) yield return (14 - i * 14.5f, 120 + 50 * MathF.Sin(i * 0.6f), 30);
    }

    /// <summary>
    /// The contour is closed, begins and ends at 0,0 and has its tip at X = length. Width sets the
    /// pull of the curves, so the feather itself is narrower than twice that value.
    /// </summary>
    private static string Feather(float length, float width) => FormattableString.Invariant(
        $"M0,0 C{length * 0.3f},{-width * 0.9f} {length * 0.75f},{-width} {length},{-width * 0.1f} C{length * 0.86f},{width * 0.7f} {length * 0.4f},{width * 0.8f} 0,0 Z");
}
