/*
 * Solves for the nearer crossing of a ray with an endless cylinder, and turns to a ball at one end
 * when that crossing lies beyond the axis. The formulas need a ray direction of length one, and
 * ends that differ.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A round bar with round ends: a neon tube, a pole, a truss.</summary>
public sealed class Pipe(Vector3 from, Vector3 to, float radius, Matter matter) : Thing(matter)
{
    public override Box Bounds => new(Vector3.Min(from, to) - new Vector3(radius), Vector3.Max(from, to) + new Vector3(radius));

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var (axis, start) = (to - from, ray.From - from);
        // Here length is the squared length of the axis.
        var (length, along, offset) = (axis.LengthSquared(), Vector3.Dot(axis, ray.Way), Vector3.Dot(axis, start));
        var a = length - along * along;
        var b = length * Vector3.Dot(start, ray.Way) - offset * along;
        var c = length * start.LengthSquared() - offset * offset - radius * radius * length;
        var under = b * b - a * c;
        if (under < 0) return false;
        var distance = (-b - MathF.Sqrt(under)) / MathF.Max(a, 1e-9f);
        // The position along the axis: 0 at from, 1 at to. An axis of length 2 met in its middle
        // has offset 2, along 0 and length 4, giving 0.5.
        var share = (offset + distance * along) / length;
        if (share is < 0 or > 1)
        {
            // A round end.
            var end = share < 0 ? start : ray.From - to;
            b = Vector3.Dot(end, ray.Way);
            under = b * b - end.LengthSquared() + radius * radius;
            if (under < 0) return false;
            distance = -b - MathF.Sqrt(under);
            // Clamped to the ball's centre, so that one formula for the normal serves side and
            // ends.
            share = share < 0 ? 0 : 1;
        }
        if (distance < Near || distance >= hit.Distance) return false;
        hit = new Hit(distance, (ray.At(distance) - from - axis * share) / radius, this);
        return true;
    }
}
