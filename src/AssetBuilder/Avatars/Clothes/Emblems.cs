/*
 * Tests whether a point belongs to a shape round the origin, with y upwards. The shapes reach
 * about 1 from the middle, so callers divide by the size first.
 */
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Prints and badges: whether a place, counted from the middle in shares of the size, is on it.</summary>
internal static class Emblems
{
    public static bool Star(float x, float y)
    {
        // Counts in fifths of a turn from the upward tip, so that the next line can fold the star
        // into half a point, from a tip to a notch.
        var turn = MathF.Atan2(x, y) / MathF.Tau * 5;
        turn = MathF.Abs(turn - MathF.Floor(turn + 0.5f)) * MathF.Tau / 5;
        var (sin, cos) = MathF.SinCos(turn);
        float length = Length(x, y), px = length * cos, py = length * sin;
        var (notchY, notchX) = MathF.SinCos(MathF.PI / 5);
        return (notchX * 0.52f - 1) * py - notchY * 0.52f * (px - 1) > 0;
    }

    public static bool Heart(float x, float y)
    {
        // Lifting the sides bends an ellipse into a heart: at x = 0 it spans y from -0.70 to 0.70,
        // at x = 0.4 from -0.25 to 0.96.
        y -= 0.56f * MathF.Sqrt(MathF.Abs(x));
        return x * x + y * y * 1.25f < 0.62f;
    }

    public static bool Bolt(float x, float y) =>
        Triangle(x, y, 0.35f, 1, -0.7f, -0.12f, 0.15f, -0.12f) || Triangle(x, y, -0.35f, -1, 0.7f, 0.12f, -0.15f, 0.12f)
        || Triangle(x, y, -0.7f, -0.12f, 0.7f, 0.12f, 0.15f, -0.12f) || Triangle(x, y, -0.7f, -0.12f, 0.7f, 0.12f, -0.15f, 0.12f);

    /// <summary>Five petals round a dot: true on a petal, false on the dot, null beside.</summary>
    public static bool? Flower(float x, float y)
    {
        var far = Length(x, y);
        if (far < 0.24f) return false;
        // Petals reach 0.96, the dips between them 0.28, just beyond the dot.
        return far < 0.62f + 0.34f * MathF.Cos(MathF.Atan2(x, y) * 5) ? true : null;
    }

    private static bool Triangle(float x, float y, float ax, float ay, float bx, float by, float cx, float cy)
    {
        float a = Side(ax, ay, bx, by), b = Side(bx, by, cx, cy), c = Side(cx, cy, ax, ay);
        // Either winding passes, and edges count, so the triangles of a bolt leave no gap along
        // shared sides.
        return a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0;

        float Side(float fromX, float fromY, float toX, float toY) => (toX - fromX) * (y - fromY) - (toY - fromY) * (x - fromX);
    }
}
