/*
 * Builds a tree over things and answers two questions with it: Meets finds the nearest hit, Hides
 * whether anything blocks a ray within a distance. The constructor splits the things with Halve
 * into at most eight parts, and a part with several things becomes a Branch of its own. Both
 * queries first ask Crossed which part boxes the ray passes, then go down into those only.
 * Position i in parts, lane i of the box vectors and bit i of the mask all mean the same part.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Things sorted into boxes within boxes, so that a ray is tested against few of them. All boxes of a branch are tested at once.</summary>
internal sealed class Branch : Solid
{
    /// <summary>
    /// Tied to the eight floats in a Vector256: Each fills one lane per part.
    /// </summary>
    private const int Most = 8;

    /// <summary>The parts of the branch, sorted along its longest side.</summary>
    private readonly Solid[] parts;

    /// <summary>
    /// The axis as an index, 0 for X, 1 for Y and 2 for Z; Meets needs it to know from which end to
    /// begin.
    /// </summary>
    private readonly int longest;
    private readonly Vector256<float> lowX, lowY, lowZ, highX, highY, highZ;

    /// <summary>
    /// Needs at least one thing, since Box.Around reads the first.
    /// </summary>
    public Branch(Thing[] things)
    {
        Bounds = Box.Around(things);
        var size = Bounds.High - Bounds.Low;
        longest = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        List<Thing[]> groups = [things];
        // The group that is likely to cost the most tests, by surface times count, is split next.
        // MaxBy gives null once every group holds a single thing, which ends the loop early for
        // fewer than eight things.
        while (groups.Count < Most && groups.Where(static group => group.Length > 1).MaxBy(static group => Box.Around(group).Side * group.Length) is { } largest)
        {
            groups.Remove(largest);
            var (one, other) = Halve(largest);
            groups.AddRange([one, other]);
        }
        // This must come before the vectors are filled, since Each reads parts in their final
        // order.
        parts = [.. groups.Select(static group => group is [var thing] ? (Solid)thing : new Branch(group)).OrderBy(part => part.Bounds.Middle[longest])];
        (lowX, lowY, lowZ) = (Each(static box => box.Low.X), Each(static box => box.Low.Y), Each(static box => box.Low.Z));
        (highX, highY, highZ) = (Each(static box => box.High.X), Each(static box => box.High.Y), Each(static box => box.High.Z));
    }

    public override Box Bounds { get; }

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var crossed = Crossed(ray, hit.Distance, out var entries);
        var isMet = false;
        while (crossed != 0)
        {
            // The nearest part comes first, since parts behind a hit needn't be tested.
            var next = ray.Way[longest] >= 0 ? BitOperations.TrailingZeroCount(crossed) : BitOperations.Log2(crossed);
            crossed ^= 1u << next;
            // Boxes may overlap, so a hit in one part doesn't end the search. It does shorten
            // hit.Distance, and parts entered beyond that are skipped.
            if (entries[next] < hit.Distance) isMet |= parts[next].Meets(ray, ref hit);
        }
        return isMet;
    }

    public override bool Hides(in Ray ray, float distance)
    {
        // Any blocking part will do, so the order is free; crossed & (crossed - 1) clears the
        // lowest bit, as from 1010 to 1000.
        for (var crossed = Crossed(ray, distance, out _); crossed != 0; crossed &= crossed - 1)
        {
            if (parts[BitOperations.TrailingZeroCount(crossed)].Hides(ray, distance))
                return true;
        }
        return false;
    }

    /// <summary>Splits things into two groups, where the boxes of both are smallest.</summary>
    private static (Thing[] One, Thing[] Other) Halve(Thing[] things)
    {
        var (least, best) = (float.MaxValue, (things, things));
        for (var axis = 0; axis < 3; axis++)
        {
            Thing[] sorted = [.. things.OrderBy(thing => thing.Bounds.Middle[axis])];
            var after = new float[sorted.Length];
            var box = sorted[^1].Bounds;
            // Sweeping from the end, after[i] becomes the cost of the group from i on: the surface
            // of its box times its number of things.
            for (var i = sorted.Length - 1; i > 0; i--) after[i] = (box = box.With(sorted[i].Bounds)).Side * (sorted.Length - i);
            box = sorted[0].Bounds;
            for (var i = 1; i < sorted.Length; i++)
            {
                // The first i things form one group and the rest the other. As i runs from 1 to
                // the last index, neither is empty, so the groups keep shrinking.
                var cost = (box = box.With(sorted[i - 1].Bounds)).Side * i + after[i];
                if (cost < least) (least, best) = (cost, (sorted[..i], sorted[i..]));
            }
        }
        return best;
    }

    /// <summary>The parts whose boxes the ray crosses, as one bit each, and the distances at which it enters them.</summary>
    private uint Crossed(in Ray ray, float distance, out Vector256<float> entries)
    {
        var (from, each) = (ray.From, ray.PerMetre);
        var (leftX, rightX) = ((lowX - Vector256.Create(from.X)) * each.X, (highX - Vector256.Create(from.X)) * each.X);
        var (leftY, rightY) = ((lowY - Vector256.Create(from.Y)) * each.Y, (highY - Vector256.Create(from.Y)) * each.Y);
        var (leftZ, rightZ) = ((lowZ - Vector256.Create(from.Z)) * each.Z, (highZ - Vector256.Create(from.Z)) * each.Z);
        // A ray that runs backwards meets the high side first, hence the smaller of both
        // distances: from x = 5 towards a box from 2 to 4 they are 3 and 1, so it enters at 1.
        entries = Vector256.MaxNative(Vector256.MinNative(leftX, rightX), Vector256.MinNative(leftY, rightY));
        // Zero as the least entry keeps boxes in which the ray begins, and drops those behind it;
        // the limit on exits drops those beyond distance.
        entries = Vector256.MaxNative(Vector256.MaxNative(entries, Vector256.MinNative(leftZ, rightZ)), Vector256<float>.Zero);
        var exits = Vector256.MinNative(Vector256.MaxNative(leftX, rightX), Vector256.MaxNative(leftY, rightY));
        exits = Vector256.MinNative(Vector256.MinNative(exits, Vector256.MaxNative(leftZ, rightZ)), Vector256.Create(distance));
        // Lanes without a part hold zeros and could seem crossed, so they are masked out: three
        // parts leave the bits 111.
        return Vector256.LessThanOrEqual(entries, exits).ExtractMostSignificantBits() & (1u << parts.Length) - 1;
    }

    private Vector256<float> Each(Func<Box, float> measure)
    {
        var all = new float[Most];
        for (var i = 0; i < parts.Length; i++) all[i] = measure(parts[i].Bounds);
        return Vector256.Create(all);
    }
}
