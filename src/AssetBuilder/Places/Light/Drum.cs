/*
 * Meets a ray with the top disc first and, failing that, with the round side, each time keeping
 * only what is nearer than the current hit. The underside is not tested.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>An upright round platform or column with a flat top.</summary>
/// <param name="foot">The middle of its lower side.</param>
public sealed class Drum(Vector3 foot, float radius, float height, Matter matter) : Thing(matter)
{
    public override Box Bounds => new(foot - new Vector3(radius, 0, radius), foot + new Vector3(radius, height, radius));

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var start = ray.From - foot;
        var top = (height - start.Y) / ray.Way.Y;
        var at = start + ray.Way * top;
        // A level ray divides by zero above, but the test of Way.Y rejects it here.
        if (ray.Way.Y < 0 && top > Near && top < hit.Distance && at.X * at.X + at.Z * at.Z <= radius * radius)
        {
            hit = new Hit(top, Vector3.UnitY, this);
            return true;
        }
        var (a, b) = (ray.Way.X * ray.Way.X + ray.Way.Z * ray.Way.Z, start.X * ray.Way.X + start.Z * ray.Way.Z);
        // With radius 1 and a level ray aimed at the axis from 5 away, a = 1, b = -5 and under =
        // 1, so distance is 4.
        var under = b * b - a * (start.X * start.X + start.Z * start.Z - radius * radius);
        if (under < 0 || a < 1e-9f) return false;
        var distance = (-b - MathF.Sqrt(under)) / a;
        at = start + ray.Way * distance;
        if (distance < Near || distance >= hit.Distance || at.Y < 0 || at.Y > height) return false;
        hit = new Hit(distance, new Vector3(at.X, 0, at.Z) / radius, this);
        return true;
    }
}
