using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>The shine around bright things.</summary>
internal static class Bloom
{
    private const float Threshold = 0.85f;

    /// <summary>In dots of the picture, with the share of the light that is spread so far.</summary>
    private static readonly (int Radius, float Share)[] rings = [(4, 0.30f), (16, 0.22f), (60, 0.16f)];

    public static void AddTo(Vector3[] picture, int width, int height)
    {
        var bright = Array.ConvertAll(picture, static light => Vector3.Max(light - new Vector3(Threshold), Vector3.Zero));
        foreach (var (radius, share) in rings)
        {
            var spread = Spread(Spread(bright, width, height, radius), width, height, radius);
            for (var i = 0; i < picture.Length; i++) picture[i] += spread[i] * share;
        }
    }

    /// <summary>Blurs along the rows, then along the columns.</summary>
    private static Vector3[] Spread(Vector3[] from, int width, int height, int radius)
    {
        var across = new Vector3[from.Length];
        var done = new Vector3[from.Length];
        Parallel.For(0, height, y => Slide(from, across, y * width, 1, width, radius));
        Parallel.For(0, width, x => Slide(across, done, x, width, height, radius));
        return done;
    }

    private static void Slide(Vector3[] from, Vector3[] to, int start, int step, int count, int radius)
    {
        var sum = Vector3.Zero;
        for (var i = -radius; i < count; i++)
        {
            if (i + radius < count) sum += from[start + (i + radius) * step];
            if (i < 0) continue;
            to[start + i * step] = sum / (2 * radius + 1);
            if (i - radius >= 0) sum -= from[start + (i - radius) * step];
        }
    }
}
