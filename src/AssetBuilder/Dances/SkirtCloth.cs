using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The cloth of a skirt that already hangs over the legs. Hands lie on it instead of going through.</summary>
internal sealed class SkirtCloth
{
    /// <summary>How far a hand's middle stays off the cloth, in metres: half a hand, and the folds of a wide skirt.</summary>
    private const float Room = 0.044f;

    /// <summary>How wide the patch of cloth is on which a hand lies, in metres. On a single spot it would jump from panel to panel.</summary>
    private const float Patch = 0.030f;

    /// <summary>The number of spots across each panel, and from the waist to the hem.</summary>
    private const int Across = 4, Down = 9;

    /// <summary>Spots on the cloth, each with the direction away from the body.</summary>
    private readonly (Vector3 At, Vector3 Out)[] spots = new (Vector3, Vector3)[Skeleton.Panels * Across * Down];

    /// <param name="places">Those of all bones, the skirt's included.</param>
    public SkirtCloth(BonePlace[] places)
    {
        for (var i = 0; i < spots.Length; i++)
        {
            var (panel, across, down) = (i / Across / Down, i / Down % Across / (float)Across, i % Down * 2f / (Down - 1));
            var (right, left) = (Middle(places, panel, down), Middle(places, (panel + 1) % Skeleton.Panels, down));
            spots[i] = (Vector3.Lerp(right.At, left.At, across), Vector3.Normalize(Vector3.Cross(Vector3.Lerp(right.Fall, left.Fall, across), left.At - right.At)));
        }
    }

    /// <summary>How far a hand must move to lie on the cloth; zero if it is outside.</summary>
    public Vector3 Push(Vector3 hand)
    {
        var nearest = spots.Min(spot => Vector3.DistanceSquared(hand, spot.At));
        var (sum, height, way) = (0f, 0f, Vector3.Zero);
        foreach (var (at, away) in spots)
        {
            var share = MathF.Exp((nearest - Vector3.DistanceSquared(hand, at)) / (2 * Patch * Patch));
            sum += share;
            height += Vector3.Dot(hand - at, away) * share;
            way += away * share;
        }
        return Vector3.Normalize(way) * MathF.Max(0, Room - height / sum);
    }

    /// <summary>A spot on the middle line of a panel, and the direction in which the cloth falls there.</summary>
    /// <param name="down">0 at the waist, 1 at the fold and 2 at the hem.</param>
    private static (Vector3 At, Vector3 Fall) Middle(BonePlace[] places, int panel, float down)
    {
        Bone upper = Bone.SkirtF + panel, lower = Bone.HemF + panel;
        var (waist, fold) = (places[(int)upper].At, places[(int)lower].At);
        // Both halves of a panel are equally long.
        var hem = places[(int)lower].Carry(lower, 2 * Skeleton.Joint(lower) - Skeleton.Joint(upper));
        return down <= 1 ? (Vector3.Lerp(waist, fold, down), fold - waist) : (Vector3.Lerp(fold, hem, down - 1), hem - fold);
    }
}
