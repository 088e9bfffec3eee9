using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>
/// Hangs the panels of a skirt over the legs. A panel falls from the waist, lies over the thigh that is in its way, and
/// its hem hangs down again from there. Where the floor is too near, the hem spreads over it.
/// </summary>
internal static class SkirtFall
{
    /// <summary>How far a narrow coat stands off by itself, in radians.</summary>
    private const float Slope = 0.175f;

    /// <summary>The length of the longest hem, and how high above the floor it stays.</summary>
    private const float Hem = 0.20f, Ground = 0.020f;

    /// <summary>A leg that is so far to the side of a panel lifts it fully, and no more.</summary>
    private const float Near = 0.09f, Far = 0.20f;

    private const float Highest = 1.52f;

    /// <summary>Balls round the legs, with room for trousers: the share of the way from joint to joint, and the size.</summary>
    private static readonly (float Along, float Size)[] thigh = [(0, 0.064f), (0.6f, 0.088f), (1, 0.094f)], shin = [(0.5f, 0.076f), (1, 0.056f)];

    public static void Hang(BonePlace[] places, Pose pose, Quaternion root)
    {
        Span<(Vector3 At, float Size)> legs = stackalloc (Vector3, float)[2 * (thigh.Length + shin.Length)];
        FindLegs(places, legs);
        var hips = places[(int)Bone.Bip01];
        var upright = Quaternion.Slerp(hips.Turn, root, 0.65f);
        var swing = Turning.Of(pose.Skirt);
        var flare = float.DegreesToRadians(pose.Flare);
        for (var i = 0; i < Skeleton.Panels; i++)
        {
            var (panel, hem) = (Bone.SkirtF + i, Bone.HemF + i);
            var way = Skeleton.Panel(i);
            var top = new BonePlace(upright, hips.Carry(Bone.Bip01, Skeleton.Joint(panel)));
            places[(int)panel] = top with { Turn = upright * swing * Lifted(way, MathF.Max(flare, Needed(top, way, legs))) };

            var fold = new BonePlace(upright, places[(int)panel].Carry(panel, Skeleton.Joint(hem)));
            var spread = MathF.Acos(Math.Clamp((fold.At.Y - Ground) / Hem, 0, 1)) - Slope;
            places[(int)hem] = fold with { Turn = upright * swing * Lifted(way, MathF.Max(MathF.Max(flare, spread), Needed(fold, way, legs))) };
        }
    }

    private static void FindLegs(BonePlace[] places, Span<(Vector3 At, float Size)> legs)
    {
        var count = 0;
        foreach (var side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            var (hip, knee, ankle) = (places[(int)side.Thigh].At, places[(int)side.Shin].At, places[(int)side.Foot].At);
            foreach (var (along, size) in thigh) legs[count++] = (Vector3.Lerp(hip, knee, along), size);
            foreach (var (along, size) in shin) legs[count++] = (Vector3.Lerp(knee, ankle, along), size);
        }
    }

    private static Quaternion Lifted(Vector3 way, float angle) => Quaternion.CreateFromAxisAngle(Vector3.Cross(-Vector3.UnitY, way), angle);

    /// <summary>How far what hangs from a place must be lifted to lie outside the legs.</summary>
    private static float Needed(BonePlace from, Vector3 way, ReadOnlySpan<(Vector3 At, float Size)> legs)
    {
        var most = 0f;
        var back = Quaternion.Conjugate(from.Turn);
        foreach (var (at, size) in legs)
        {
            var place = Vector3.Transform(at - from.At, back);
            var (outwards, aside) = (Vector3.Dot(place, way), MathF.Abs(Vector3.Dot(place, Vector3.Cross(way, Vector3.UnitY))));
            var distance = new Vector2(outwards, place.Y).Length();
            var angle = MathF.Atan2(outwards, -place.Y) + MathF.Asin(MathF.Min(1, size / MathF.Max(size, distance))) - Slope;
            most = MathF.Max(most, angle * Math.Clamp((Far - aside) / (Far - Near), 0, 1));
        }
        return MathF.Min(most, Highest);
    }
}
