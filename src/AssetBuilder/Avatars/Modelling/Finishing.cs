using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

internal static class Finishing
{
    /// <summary>How much larger heads are worn than they are modelled.</summary>
    private const float HeadScale = 1.16f;

    /// <summary>How much lower heads sit than they are modelled, since they are worn larger.</summary>
    private const float HeadDrop = 0.029f;

    private static readonly Vector3 neck = new(0, 1.045f, -0.004f);

    /// <summary>Sets which bones move a mesh.</summary>
    public static Piece Hang(this Piece piece, Func<Vector3, BoneWeights> drape)
    {
        foreach (ref var vertex in piece.Span) vertex.Weights = drape(vertex.Place);
        return piece;
    }

    /// <summary>The last step: the outline gets its direction, and the head its size.</summary>
    public static Piece Finish(this Piece piece)
    {
        var sums = new Dictionary<(int, int, int), Vector3>();
        for (var t = 0; t < piece.Triangles.Count; t += 3)
        {
            var normal = Vector3.Cross(piece.Place(t + 1) - piece.Place(t), piece.Place(t + 2) - piece.Place(t));
            for (var k = t; k < t + 3; k++) sums[Spot(piece.Place(k))] = sums.GetValueOrDefault(Spot(piece.Place(k))) + normal;
        }
        foreach (ref var vertex in piece.Span)
        {
            var sum = sums.GetValueOrDefault(Spot(vertex.Place));
            vertex.Outwards = sum.Length() < 1e-12f ? vertex.Normal : Unit(sum);
            vertex.Place = Vector3.Lerp(vertex.Place, Enlarged(vertex.Place), OnHead(vertex.Weights));
        }
        return piece;
    }

    public static Vector3 Enlarged(Vector3 place) =>
        neck + (place - neck) * HeadScale - new Vector3(0, HeadDrop, 0);

    private static float OnHead(in BoneWeights weights)
    {
        var sum = 0f;
        for (var i = 0; i < 4; i++)
            if ((Bone)weights.Bone(i) is Bone.Head or >= Bone.Tail1 and <= Bone.SideR2) sum += weights.Share(i);
        return sum;
    }

    private static (int, int, int) Spot(Vector3 place) =>
        ((int)MathF.Round(place.X * 5000), (int)MathF.Round(place.Y * 5000), (int)MathF.Round(place.Z * 5000));
}
