using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Things sorted into boxes within boxes, so that a ray asks few of them.</summary>
internal sealed class Branch
{
    private readonly Vector3 low, high;
    private readonly Branch? left, right;
    private readonly Thing[] things = [];

    public Branch(Thing[] all)
    {
        low = all.Aggregate(new Vector3(float.MaxValue), static (least, thing) => Vector3.Min(least, thing.Bounds.Low));
        high = all.Aggregate(new Vector3(float.MinValue), static (most, thing) => Vector3.Max(most, thing.Bounds.High));
        if (all.Length <= 3)
        {
            things = all;
            return;
        }
        var size = high - low;
        Func<Thing, float> place = size.X >= size.Y && size.X >= size.Z ? static thing => thing.Bounds.Low.X + thing.Bounds.High.X
            : size.Y >= size.Z ? static thing => thing.Bounds.Low.Y + thing.Bounds.High.Y
            : static thing => thing.Bounds.Low.Z + thing.Bounds.High.Z;
        Thing[] sorted = [.. all.OrderBy(place)];
        (left, right) = (new Branch(sorted[..(all.Length / 2)]), new Branch(sorted[(all.Length / 2)..]));
    }

    public bool Meets(in Ray ray, in Vector3 inverse, ref Hit hit)
    {
        var (a, b) = ((low - ray.From) * inverse, (high - ray.From) * inverse);
        var (first, last) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var from = MathF.Max(first.X, MathF.Max(first.Y, first.Z));
        if (from > MathF.Min(last.X, MathF.Min(last.Y, last.Z)) || from >= hit.Distance || last.X < 0 || last.Y < 0 || last.Z < 0) return false;
        if (left != null) return left.Meets(ray, inverse, ref hit) | right!.Meets(ray, inverse, ref hit);
        var isMet = false;
        foreach (var thing in things) isMet |= thing.Meets(ray, ref hit);
        return isMet;
    }
}
