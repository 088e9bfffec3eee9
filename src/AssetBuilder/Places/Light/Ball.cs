using System.Numerics;

namespace GameLib.AssetBuilder.Places;

public sealed class Ball(Vector3 middle, float radius, Matter matter) : Thing(matter)
{
    public override (Vector3 Low, Vector3 High) Bounds => (middle - new Vector3(radius), middle + new Vector3(radius));

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var way = ray.From - middle;
        var half = Vector3.Dot(way, ray.Way);
        var under = half * half - way.LengthSquared() + radius * radius;
        if (under < 0) return false;
        var distance = -half - MathF.Sqrt(under);
        if (distance < Near || distance >= hit.Distance) return false;
        hit = new Hit(distance, (ray.At(distance) - middle) / radius, Matter);
        return true;
    }
}
