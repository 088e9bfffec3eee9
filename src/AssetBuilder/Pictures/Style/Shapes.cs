/*
 * Builds outlines as SKPath objects for the pictures to fill, stroke or clip with. Plain shapes go
 * through Build, Star and Bolt only work out corners for Polygon, and Heart and Note scale SVG
 * data of about unit size through Svg. Placed, Scaled, Turned and Moved write into a new path and
 * leave the given one as it was. The caller owns what is returned and has to dispose both the
 * source and the moved copy.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Outlines shared by all pictures. Sizes are in pixels; y runs down.</summary>
public static class Shapes
{
    public static SKPath Circle(float x, float y, float radius) => Ellipse(x, y, radius, radius);

    public static SKPath Ellipse(float x, float y, float radiusX, float radiusY) =>
        Build(path => path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY)));

    /// <summary>
    /// A radius of 0 gives sharp corners. Skia shrinks a radius too large for the sides, so 56 on a
    /// box of 108 by 108 becomes 54, a circle.
    /// </summary>
    public static SKPath Box(float left, float top, float right, float bottom, float radius = 0) =>
        Build(path => path.AddRoundRect(new SKRoundRect(new SKRect(left, top, right, bottom), radius)));

    public static SKPath Ring(float x, float y, float outer, float inner)
    {
        using var whole = Circle(x, y, outer);
        using var hole = Circle(x, y, inner);
        // Op returns a path of its own, so both circles can be disposed here.
        return whole.Op(hole, SKPathOp.Difference);
    }

    /// <summary>A closed polygon with every corner rounded by <paramref name="radius"/>.</summary>
    public static SKPath Polygon(float radius, params ReadOnlySpan<SKPoint> corners)
    {
        // A lambda cannot capture a span, so the corners are copied to an array first.
        var points = corners.ToArray();
        return Build(path =>
        {
            for (var i = 0; i < points.Length; i++)
            {
                var corner = points[i];
                // The side stops short of the corner at from, and the curve then bends to the next
                // side with the corner as its control point. Adding the length before the
                // remainder keeps the index from going negative: with 4 corners, i = 0 looks back
                // to 3.
                var from = Towards(corner, points[(i + points.Length - 1) % points.Length], radius);
                var to = Towards(corner, points[(i + 1) % points.Length], radius);
                if (i == 0) path.MoveTo(from);
                else path.LineTo(from);
                path.QuadTo(corner, to);
            }
            // Closing draws the one side still missing, from the last curve back to the first
            // from.
            path.Close();
        });
    }

    public static SKPath Star(float x, float y, float outer, float inner, int points = 5, float rounding = 0, float turn = 0)
    {
        var corners = new SKPoint[points * 2];
        // Even corners lie on the outer radius and odd ones on the inner. The -90 puts the first
        // tip at the top; with 5 points the corners follow at -90, -54, -18 and so on.
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Polar(x, y, i % 2 == 0 ? outer : inner, turn - 90 + i * 180f / points);
        return Polygon(rounding, corners);
    }

    /// <summary>The crossing wires of a fence.</summary>
    /// <param name="right">How far it runs.</param>
    /// <param name="top">Its upper edge.</param>
    /// <param name="bottom">Its lower edge.</param>
    /// <param name="lean">How far each wire runs sideways on its way down.</param>
    /// <param name="gap">From one wire to the next.</param>
    public static SKPath ChainLink(float right, float top, float bottom, float lean, float gap) => Build(path =>
    {
        // Each step draws two crossing wires between x and x + lean. Starting one lean to the left
        // covers the left edge, and the last pair may pass the right one: with right 100, lean 20
        // and gap 10, x ends at 90 and its wires reach 110. The gap must be above zero, or the
        // loop never ends.
        for (var x = -lean; x < right; x += gap)
        {
            path.MoveTo(x, top);
            path.LineTo(x + lean, bottom);
            path.MoveTo(x + lean, top);
            path.LineTo(x, bottom);
        }
    });

    public static SKPath Heart(float x, float y, float size) => Svg(
        "M0,0.92 C-0.22,0.74 -1,0.3 -1,-0.32 C-1,-0.7 -0.74,-0.92 -0.46,-0.92 C-0.24,-0.92 -0.08,-0.8 0,-0.64 " +
        "C0.08,-0.8 0.24,-0.92 0.46,-0.92 C0.74,-0.92 1,-0.7 1,-0.32 C1,0.3 0.22,0.74 0,0.92 Z", x, y, size);

    /// <summary>
    /// The size is half the height, as the corners run from y - size to y + size.
    /// </summary>
    public static SKPath Bolt(float x, float y, float size) => Polygon(size * 0.08f,
        new(x + size * 0.25f, y - size), new(x - size * 0.62f, y + size * 0.16f), new(x - size * 0.06f, y + size * 0.16f),
        new(x - size * 0.25f, y + size), new(x + size * 0.62f, y - size * 0.2f), new(x + size * 0.06f, y - size * 0.2f));

    /// <summary>Two quavers joined by a beam.</summary>
    public static SKPath Note(float x, float y, float size) => Svg(
        "M-0.42,-0.72 L0.78,-0.95 L0.78,0.48 A0.32,0.26 -18 1 1 0.55,0.27 L0.55,-0.42 L-0.19,-0.28 " +
        "L-0.19,0.72 A0.32,0.26 -18 1 1 -0.42,0.51 Z", x, y, size);

    /// <summary>A path in SVG notation around (0, 0), scaled and moved into place.</summary>
    public static SKPath Svg(string data, float x, float y, float scale)
    {
        using var path = SKPath.ParseSvgPathData(data) ?? throw new ArgumentException($"not a path: {data}", nameof(data));
        // The scaling comes before the move, so x and y are not scaled themselves. The point (0,
        // 0.92) at scale 50, placed at (100, 100), lands on (100, 146).
        return path.Placed(SKMatrix.CreateScaleTranslation(scale, scale, x, y));
    }

    public static SKPath Placed(this SKPath path, SKMatrix place)
    {
        var placed = new SKPath();
        path.Transform(place, placed);
        return placed;
    }

    /// <summary>
    /// The point (x, y) stays where it is and the rest moves away from it or towards it; a drawing
    /// not centred on (100, 100) has to pass its own centre.
    /// </summary>
    public static SKPath Scaled(this SKPath path, float scale, float x = 100, float y = 100) =>
        path.Placed(SKMatrix.CreateScale(scale, scale, x, y));

    public static SKPath Turned(this SKPath path, float degrees, float x = 100, float y = 100) =>
        path.Placed(SKMatrix.CreateRotationDegrees(degrees, x, y));

    public static SKPath Moved(this SKPath path, float x, float y) => path.Placed(SKMatrix.CreateTranslation(x, y));

    /// <summary>
    /// 0 degrees points right, and because y runs down, growing angles turn clockwise: 90 lies
    /// below the centre.
    /// </summary>
    public static SKPoint Polar(float x, float y, float radius, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(x + radius * cos, y + radius * sin);
    }

    private static SKPoint Towards(SKPoint from, SKPoint to, float distance)
    {
        var way = to - from;
        // At most half the side is used, so that the curves of two neighbouring corners meet in
        // the middle instead of overlapping: radius 8 on a side of 10 gives 5. The lower bound of
        // 0.001 avoids a division by zero when two corners coincide.
        var part = Math.Min(0.5f, distance / Math.Max(way.Length, 0.001f));
        return new(from.X + way.X * part, from.Y + way.Y * part);
    }

    private static SKPath Build(Action<SKPathBuilder> add)
    {
        using var path = new SKPathBuilder();
        add(path);
        return path.Detach();
    }
}
