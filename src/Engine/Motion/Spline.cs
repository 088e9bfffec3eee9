using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A smooth way through points. The first and the last only shape the curve: it runs from the second to the one
/// before the last, at an even pace.
/// </summary>
public sealed class Spline
{
    private const int Samples = 24;

    private readonly Vector3[] points;
    private readonly float[] lengths;

    public Spline(params Vector3[] points)
    {
        if (points.Length < 4) throw new ArgumentException("A spline needs four points or more.");
        this.points = points;
        lengths = new float[(points.Length - 3) * Samples + 1];
        var before = points[1];
        for (var i = 1; i < lengths.Length; i++)
        {
            var here = Raw((float)i / Samples);
            lengths[i] = lengths[i - 1] + Vector3.Distance(before, here);
            before = here;
        }
    }

    public float Length => lengths[^1];

    /// <summary>The point after a share of the way, from 0 to 1.</summary>
    public Vector3 At(float share)
    {
        var way = Math.Clamp(share, 0, 1) * Length;
        var i = Array.BinarySearch(lengths, way);
        if (i >= 0) return Raw((float)i / Samples);
        i = Math.Clamp(~i, 1, lengths.Length - 1);
        var part = (way - lengths[i - 1]) / MathF.Max(1e-6f, lengths[i] - lengths[i - 1]);
        return Raw((i - 1 + part) / Samples);
    }

    private Vector3 Raw(float at)
    {
        var section = Math.Clamp((int)at, 0, points.Length - 4);
        var t = at - section;
        var (a, b, c, d) = (points[section], points[section + 1], points[section + 2], points[section + 3]);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
