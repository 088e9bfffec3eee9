using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>Has hair that hangs down slip behind arms that come up beside it, early and softly.</summary>
internal static class HairWay
{
    /// <summary>How far hair gives way at most, in degrees.</summary>
    private const int Farthest = 48;

    /// <summary>The steps in which the smallest sufficient angle is searched, in degrees.</summary>
    private const int Fineness = 4;

    /// <summary>The least distance between the middle of a lock and that of an arm, in metres: half the width of the lock and of a sleeve.</summary>
    private const float Room = 0.085f;

    /// <summary>How far a hand reaches beyond the wrist, in metres.</summary>
    private const float Palm = 0.08f;

    /// <summary>How long before an arm comes up the hair begins to give way, and how long after it the hair comes back.</summary>
    private const float SoftnessSeconds = 0.28f;

    /// <summary>Where the left lock beside the face ends: further in than its bones point.</summary>
    private static readonly Vector3 lockEnd = new(0.180f, 0.960f, 0.026f);

    private static readonly Bone[][] strands = [[Bone.Tail1, Bone.Tail2, Bone.Tail3], [Bone.SideL1, Bone.SideL2], [Bone.SideR1, Bone.SideR2]];

    public static void Make(IReadOnlyList<Pose> frames, float framesPerSecond, bool isLooping)
    {
        var needed = frames.AsParallel().AsOrdered().Select(Needed).ToArray();
        var reach = (int)(SoftnessSeconds * framesPerSecond);
        for (var i = 0; i < frames.Count; i++)
        {
            var way = Vector3.Zero;
            for (var k = -reach; k <= reach; k++)
            {
                var at = isLooping ? (i + k + frames.Count * reach) % frames.Count : Math.Clamp(i + k, 0, frames.Count - 1);
                way = Vector3.Max(way, needed[at] * (0.5f + 0.5f * MathF.Cos(MathF.PI * k / (reach + 1))));
            }
            frames[i].HairBack = way;
        }
    }

    /// <summary>How far the tail, the left and the right side must swing back to be clear of the arms.</summary>
    private static Vector3 Needed(Pose pose)
    {
        var found = new Vector3(Farthest);
        for (var angle = 0; angle < Farthest; angle += Fineness)
        {
            var places = PoseSolver.SolveBody(pose with { HairBack = new Vector3(angle) });
            for (var strand = 0; strand < strands.Length; strand++)
                if (found[strand] == Farthest && !IsMet(places, strands[strand])) found[strand] = angle;
            if (MathF.Max(found.X, MathF.Max(found.Y, found.Z)) < Farthest) break;
        }
        // Strands that can't get clear of the arms are left alone.
        for (var strand = 0; strand < strands.Length; strand++)
            if (found[strand] == Farthest) found[strand] = 0;
        return found;
    }

    private static bool IsMet(BonePlace[] places, Bone[] strand)
    {
        foreach (var side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            var (shoulder, elbow, wrist) = (places[(int)side.Arm].At, places[(int)side.Forearm].At, places[(int)side.Hand].At);
            // Long hair lies on the shoulders, and on arms that hang down.
            if (MathF.Max(elbow.Y, wrist.Y) < shoulder.Y) continue;
            var hand = wrist + Vector3.Normalize(wrist - elbow) * Palm;
            for (var i = 0; i < strand.Length; i++)
            {
                var from = places[(int)strand[i]].At;
                var to = i + 1 < strand.Length ? places[(int)strand[i + 1]].At : places[(int)strand[i]].Carry(strand[i], End(strand));
                // Hair can't move at its root, so only the lower half of the first piece counts.
                if (i == 0) from = Vector3.Lerp(from, to, 0.5f);
                if (Distance(from, to, elbow, hand) < Room || elbow.Y > shoulder.Y && Distance(from, to, Vector3.Lerp(shoulder, elbow, 0.1f), elbow) < Room) return true;
            }
        }
        return false;
    }

    private static Vector3 End(Bone[] strand) => strand[^1] switch
    {
        Bone.SideL2 => lockEnd,
        Bone.SideR2 => lockEnd with { X = -lockEnd.X },
        var last => 2 * Skeleton.Joint(last) - Skeleton.Joint(strand[^2]),
    };

    /// <summary>The distance between two line segments, near enough.</summary>
    private static float Distance(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        const int steps = 8;
        var least = float.MaxValue;
        for (var i = 0; i <= steps; i++)
        {
            var at = Vector3.Lerp(a, b, i / (float)steps);
            var share = Math.Clamp(Vector3.Dot(at - c, d - c) / (d - c).LengthSquared(), 0, 1);
            least = MathF.Min(least, Vector3.Distance(at, Vector3.Lerp(c, d, share)));
        }
        return least;
    }
}
