using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The pose of an arm, seen from its own shoulder: x outwards, y up, z to the front.</summary>
public readonly record struct Arm
{
    /// <summary>How far the wrist gets from the shoulder, in metres.</summary>
    public const float Length = Skeleton.UpperArm + Skeleton.Forearm;

    /// <summary>How far the middle of the hand is from the wrist, in metres.</summary>
    public const float Palm = 0.055f;

    /// <summary>How far the shoulder goes up with a raised hand, in metres.</summary>
    private static readonly Vector3 lift = new(-0.008f, 0.024f, 0);

    /// <param name="hand">Where it is; 1 is as far as the arm reaches.</param>
    /// <param name="elbow">Where it points.</param>
    /// <param name="tips">Where the fingers point.</param>
    /// <param name="palm">Where the palm looks.</param>
    /// <param name="shape">The pose of the fingers.</param>
    public Arm(Vector3 hand, Vector3 elbow, Vector3 tips, Vector3 palm, HandShape shape = HandShape.Relaxed) =>
        (Hand, Elbow, Turn, Shape) = (hand, elbow, Turning.Between(Skeleton.ArmDirection, Skeleton.Palm, tips, palm), shape);

    public Vector3 Hand { get; init; }
    public Vector3 Elbow { get; init; }

    /// <summary>How the hand is turned, as if it were the left one.</summary>
    public Quaternion Turn { get; init; }

    public HandShape Shape { get; init; }

    /// <summary>Which part of the body the hand moves with: the head at 1, the chest at 0, the hips at -1.</summary>
    public float Hold { get; init; }

    /// <summary>Whether the hand touches the body or the other hand, and so can't swing any further.</summary>
    public bool IsTouching { get; init; }

    /// <summary>How far the shoulder is raised from its place at rest.</summary>
    public Vector3 Lift => lift * Math.Clamp(Hand.Y, 0, 1);

    /// <summary>A hand that lies on the head or before it, wherever that leans.</summary>
    /// <param name="place">Where its middle is on a body at rest, in metres.</param>
    /// <param name="elbow">Where it points.</param>
    /// <param name="tips">Where the fingers point.</param>
    /// <param name="palm">Where the palm looks.</param>
    /// <param name="shape">The pose of the fingers.</param>
    public static Arm OnHead(Vector3 place, Vector3 elbow, Vector3 tips, Vector3 palm, HandShape shape = HandShape.Relaxed) => Touching(1, place, new(default, elbow, tips, palm, shape));

    /// <summary>A hand that lies on the chest, the back or the other hand; see <see cref="OnHead"/>.</summary>
    public static Arm OnChest(Vector3 place, Vector3 elbow, Vector3 tips, Vector3 palm, HandShape shape = HandShape.Relaxed) => Touching(0, place, new(default, elbow, tips, palm, shape));

    /// <summary>A hand that lies on the hips, or on what hangs before them; see <see cref="OnHead"/>.</summary>
    public static Arm OnHips(Vector3 place, Vector3 elbow, Vector3 tips, Vector3 palm, HandShape shape = HandShape.Relaxed) => Touching(-1, place, new(default, elbow, tips, palm, shape));

    /// <summary>A pose between two others. The hand moves on an arc round the shoulder, never straight through the body.</summary>
    public static Arm Mix(Arm a, Arm b, float share)
    {
        if (a.IsTouching) share = MathF.Max(share, 0);
        if (b.IsTouching) share = MathF.Min(share, 1);
        // The hand may swing beyond the end of the move, but it doesn't turn any further.
        var way = Math.Clamp(share, 0, 1);
        return new()
        {
            Hand = Turning.Arc(a.Hand, b.Hand, share) * float.Lerp(a.Hand.Length(), b.Hand.Length(), share),
            Elbow = Vector3.Lerp(a.Elbow, b.Elbow, share),
            Turn = Quaternion.Slerp(a.Turn, b.Turn, way),
            Shape = share < 0.5f ? a.Shape : b.Shape,
            Hold = float.Lerp(a.Hold, b.Hold, way),
            IsTouching = share < 0.5f ? a.IsTouching : b.IsTouching,
        };
    }

    private static Arm Touching(float hold, Vector3 place, Arm arm)
    {
        var way = place - Skeleton.Joint(Bone.ArmL) - Vector3.Transform(Skeleton.ArmDirection, arm.Turn) * Palm;
        var up = way.Y / (way.Y > 0 ? Length + lift.Y : Length);
        return arm with { Hand = new((way.X - lift.X * Math.Clamp(up, 0, 1)) / Length, up, way.Z / Length), Hold = hold, IsTouching = true };
    }
}
