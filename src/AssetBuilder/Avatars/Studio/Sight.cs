using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Tells which triangles can be seen, and how many pixels of each, from one side.</summary>
internal sealed class Sight(int size, float height)
{
    private readonly float[] depths = new float[size * size];
    private readonly int[] seen = new int[size * size];

    /// <param name="places">The corners of all triangles, three each.</param>
    /// <param name="pixels">Gets the number of pixels added for each triangle.</param>
    public void Look(Vector3[] places, Vector3 middle, Vector3 towards, int[] pixels)
    {
        Array.Fill(depths, float.MaxValue);
        Array.Fill(seen, -1);
        var right = Fields.Unit(Vector3.Cross(towards, MathF.Abs(towards.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY));
        var up = Vector3.Cross(right, towards);
        for (var t = 0; t < places.Length; t += 3) Draw(To(places[t]), To(places[t + 1]), To(places[t + 2]), t / 3);
        foreach (var triangle in seen)
            if (triangle >= 0) pixels[triangle]++;

        Vector3 To(Vector3 place)
        {
            place -= middle;
            return new(size / 2f + Vector3.Dot(place, right) / height * size, size / 2f - Vector3.Dot(place, up) / height * size, Vector3.Dot(place, towards));
        }
    }

    private void Draw(Vector3 a, Vector3 b, Vector3 c, int triangle)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-7f) return;
        int top = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) - 0.5f)), bottom = Math.Min(size - 1, (int)MathF.Floor(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) - 0.5f));
        int left = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.X, MathF.Min(b.X, c.X)) - 0.5f)), right = Math.Min(size - 1, (int)MathF.Floor(MathF.Max(a.X, MathF.Max(b.X, c.X)) - 0.5f));
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                var first = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area;
                var second = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                if (first < 0 || second < 0 || first + second > 1) continue;
                var depth = first * a.Z + second * b.Z + (1 - first - second) * c.Z;
                var at = y * size + x;
                if (depth >= depths[at]) continue;
                (depths[at], seen[at]) = (depth, triangle);
            }
    }
}
