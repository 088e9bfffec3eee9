using System.Numerics;
using GameLib.Engine;
using Skeleton = GameLib.AssetBuilder.Bodies.Skeleton;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The pose of an arm, seen from its own shoulder: x outwards, y up, z to the front.</summary>
public readonly record struct Arm
{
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

    /// <summary>The hand travels on an arc round the shoulder, never straight through the body.</summary>
    public static Arm Mix(Arm a, Arm b, float share) => new()
    {
        Hand = Turning.Arc(a.Hand, b.Hand, share) * float.Lerp(a.Hand.Length(), b.Hand.Length(), share),
        Elbow = Vector3.Lerp(a.Elbow, b.Elbow, share),
        Turn = Quaternion.Slerp(a.Turn, b.Turn, share),
        Shape = share < 0.5f ? a.Shape : b.Shape,
    };
}
