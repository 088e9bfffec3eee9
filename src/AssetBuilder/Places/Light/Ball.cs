/*
 * Finds the nearer point where a ray meets a sphere, and gives a box around the part of it above
 * Ground.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Places;

public sealed class Ball(Vector3 middle, float radius, Matter matter) : Thing(matter)
{
    /// <summary>The height below which the ball is buried, so that no ray needs to look for it there.</summary>
    public float Ground { get; init; } = float.MinValue;

    public override Box Bounds
    {
        get
        {
            var cut = Math.Clamp(Ground - middle.Y, -radius, radius);
            // A cut above the middle leaves only the narrower cap: with radius 1 and cut 0.6 the
            // reach is 0.8.
            var reach = cut > 0 ? MathF.Sqrt(radius * radius - cut * cut) : radius;
            return new(middle + new Vector3(-reach, cut, -reach), middle + new Vector3(reach, radius, reach));
        }
    }

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var way = ray.From - middle;
        var half = Vector3.Dot(way, ray.Way);
        // Way must have length one here; a negative value means that the ray's line passes the
        // ball by.
        var under = half * half - way.LengthSquared() + radius * radius;
        if (under < 0) return false;
        var distance = -half - MathF.Sqrt(under);
        if (distance < Near || distance >= hit.Distance) return false;
        hit = new Hit(distance, (ray.At(distance) - middle) / radius, this);
        return true;
    }
}
