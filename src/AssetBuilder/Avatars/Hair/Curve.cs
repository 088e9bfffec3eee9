using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A smooth way along points that starts on the first and ends on the last, without wobbling in between.</summary>
internal sealed class Curve
{
    private const int Samples = 96;

    private readonly Vector3[] points;

    /// <summary>The way's length in metres.</summary>
    public float Length { get; }

    private readonly float[] effort = new float[Samples + 1];

    public Curve(Vector3[] points)
    {
        this.points = points;
        for (var i = 0; i < Samples; i++) Length += (At((i + 1f) / Samples) - At((float)i / Samples)).Length();
        for (var i = 1; i <= Samples; i++)
        {
            Vector3 before = At((i - 1f) / Samples), at = At((float)i / Samples);
            var turn = MathF.Acos(Math.Clamp(Vector3.Dot(Along((i - 1f) / Samples, 0.02f), Along((float)i / Samples, 0.02f)), -1, 1));
            effort[i] = effort[i - 1] + (at - before).Length() / Length + turn * 0.45f + (i > Samples * 0.7f ? 0.6f / Samples : 0);
        }
    }

    public Vector3 At(float t)
    {
        var last = points.Length - 1;
        var first = Math.Min((int)(t * last), last - 1);
        float s = t * last - first, q = 1 - s;
        return (q * q * q * Point(first - 1) + (3 * s * s * s - 6 * s * s + 4) * Point(first) + (-3 * s * s * s + 3 * s * s + 3 * s + 1) * Point(first + 1) + s * s * s * Point(first + 2)) / 6;
    }

    public Vector3 Along(float t, float step = 0.06f) => Unit(At(MathF.Min(1, t + step)) - At(MathF.Max(0, t - step)));

    /// <summary>Where along the way the i-th of some rings lies, from 0 to 1. Rings are closer where the way turns and at its end.</summary>
    public float Ring(int i, int count)
    {
        if (i == 0) return 0;
        if (i == count) return 1;
        var wanted = effort[Samples] * i / count;
        var k = 1;
        while (k < Samples && effort[k] < wanted) k++;
        return (k - 1 + (wanted - effort[k - 1]) / (effort[k] - effort[k - 1] + 1e-9f)) / Samples;
    }

    private Vector3 Point(int i) =>
        i < 0 ? 2 * points[0] - points[1]
        : i >= points.Length ? 2 * points[^1] - points[^2]
        : points[i];
}
