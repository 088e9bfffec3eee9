/*
 * Draws triangles without perspective into a square picture that keeps, for each pixel, the
 * nearest depth and the number of the triangle that owns it, and then counts the pixels of each
 * triangle. Look clears the picture and projects the places. LookWithNearer draws on top of what
 * the last Look left in shown, depths and seen, so it must follow a Look with the same corners.
 * Counts are added to the caller's array, which is not cleared here.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Tells which triangles can be seen, and how many pixels of each, from one side.</summary>
internal sealed class Sight(int size, float height)
{
    private readonly float[] depths = new float[size * size];
    private readonly int[] seen = new int[size * size];
    private Vector3[] shown = [];

    /// <param name="corners">Three places for each triangle.</param>
    /// <param name="pixels">Gets the number of pixels added for each triangle.</param>
    public void Look(Vector3[] places, int[] corners, Vector3 middle, Vector3 towards, int[] pixels)
    {
        Array.Fill(depths, float.MaxValue);
        Array.Fill(seen, -1);
        // When the view runs almost straight up or down, its cross product with Y nearly vanishes,
        // so Z takes the place of Y.
        var right = Fields.Unit(Vector3.Cross(towards, MathF.Abs(towards.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY));
        var up = Vector3.Cross(right, towards);
        if (shown.Length != places.Length) shown = new Vector3[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var place = places[i] - middle;
            // Gives x and y in pixels, with y growing downwards, and the depth along the view.
            // With size 64 and height 2, a place 0.5 to the right lands at 32 + 0.5 / 2 * 64 = 48.
            shown[i] = new(size / 2f + Vector3.Dot(place, right) / height * size, size / 2f - Vector3.Dot(place, up) / height * size, Vector3.Dot(place, towards));
        }
        for (var t = 0; t < corners.Length; t += 3) Draw(shown[corners[t]], shown[corners[t + 1]], shown[corners[t + 2]], t / 3);
        Count(pixels);
    }

    /// <summary>Looks once more, with the given triangles moved nearer to the viewer, except those that face away.</summary>
    public void LookWithNearer(int[] corners, IEnumerable<int> triangles, float nearer, int[] pixels)
    {
        var way = new Vector3(0, 0, -nearer);
        foreach (var t in triangles)
        {
            Vector3 a = shown[corners[t * 3]], b = shown[corners[t * 3 + 1]], c = shown[corners[t * 3 + 2]];
            // A negative area means that the triangle faces the viewer. Look itself draws both
            // sides.
            if ((b.X - a.X) * (c.Y - a.Y) < (b.Y - a.Y) * (c.X - a.X)) Draw(a + way, b + way, c + way, t);
        }
        Count(pixels);
    }

    private void Count(int[] pixels)
    {
        foreach (var triangle in seen)
            if (triangle >= 0) pixels[triangle]++;
    }

    private void Draw(Vector3 a, Vector3 b, Vector3 c, int triangle)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-7f) return;
        var unit = 1 / area;
        // Takes only pixels whose centres can lie inside: a lowest y of 2.3 starts at row 2, whose
        // centre is 2.5.
        int top = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) - 0.5f)), bottom = Math.Min(size - 1, (int)MathF.Floor(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) - 0.5f));
        int left = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.X, MathF.Min(b.X, c.X)) - 0.5f)), right = Math.Min(size - 1, (int)MathF.Floor(MathF.Max(a.X, MathF.Max(b.X, c.X)) - 0.5f));
        // Several pixels of a row at a time, along which the shares of the first two corners grow evenly.
        Vector<float> firsts = Vector.CreateSequence(0, (b.Y - c.Y) * unit), seconds = Vector.CreateSequence(0, (c.Y - a.Y) * unit);
        for (var y = top; y <= bottom; y++)
        {
            for (var next = left; next <= right; next += Vector<float>.Count)
            {
                // The last step moves back so that it ends within the row: with size 64 and 8
                // lanes, 60 becomes 56. Pixels met twice only get the same triangle again. The
                // size must be at least the number of lanes.
                var x = Math.Min(next, size - Vector<float>.Count);
                float px = x + 0.5f, py = y + 0.5f;
                var first = new Vector<float>(((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) * unit) + firsts;
                var second = new Vector<float>(((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) * unit) + seconds;
                var third = Vector<float>.One - first - second;
                var depth = first * a.Z + second * b.Z + third * c.Z;
                var at = y * size + x;
                var before = new Vector<float>(depths, at);
                var isNearest = Vector.GreaterThanOrEqual(Vector.Min(first, Vector.Min(second, third)), Vector<float>.Zero) & Vector.LessThan(depth, before);
                Vector.ConditionalSelect(isNearest, depth, before).CopyTo(depths, at);
                Vector.ConditionalSelect(isNearest, new Vector<int>(triangle), new Vector<int>(seen, at)).CopyTo(seen, at);
            }
        }
    }
}
