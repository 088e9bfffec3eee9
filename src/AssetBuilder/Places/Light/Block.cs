/*
 * Meets rays with a box along the axes by comparing the distances at which they cross its three
 * pairs of sides, and tilts the normal near edges.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>An upright box with softly lit edges.</summary>
public sealed class Block(Vector3 low, Vector3 high, Matter matter) : Thing(matter)
{
    private const float Edge = 0.025f;

    public override Box Bounds => new(low, high);

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var (a, b) = ((low - ray.From) * ray.PerMetre, (high - ray.From) * ray.PerMetre);
        var (first, last) = (Vector3.Min(a, b), Vector3.Max(a, b));
        // A ray is inside only while it is between all three pairs, so the last entry and the
        // first exit count.
        var from = MathF.Max(first.X, MathF.Max(first.Y, first.Z));
        var to = MathF.Min(last.X, MathF.Min(last.Y, last.Z));
        if (from > to || from < Near || from >= hit.Distance) return false;
        var normal = from == first.X ? Vector3.UnitX * -MathF.Sign(ray.Way.X) : from == first.Y ? Vector3.UnitY * -MathF.Sign(ray.Way.Y) : Vector3.UnitZ * -MathF.Sign(ray.Way.Z);
        // Near an edge the surface turns towards the neighbouring one.
        var at = ray.At(from);
        // Each axis runs from 0 at Edge away from a side to 1 on it: 0.01 below the high side
        // gives 0.6.
        var bend = Vector3.Clamp((at - high) / Edge + Vector3.One, Vector3.Zero, Vector3.One) - Vector3.Clamp((low - at) / Edge + Vector3.One, Vector3.Zero, Vector3.One);
        hit = new Hit(from, Vector3.Normalize(normal + (bend - normal * Vector3.Dot(bend, normal)) * 0.6f), this);
        return true;
    }
}
