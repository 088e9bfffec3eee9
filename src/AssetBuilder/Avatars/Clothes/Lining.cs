using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Closes skirts like a bag, with cloth from the hem to both thighs. It moves with them, so that nobody looks in, however the wearer sits,
/// kicks or leaps.
/// </summary>
internal static class Lining
{
    /// <summary>How low the lining may lie at rest in a short skirt.</summary>
    private const float Lowest = 0.488f;

    /// <summary>How low the lining may lie at rest in a skirt that goes on below it and folds over a lap.</summary>
    private const float OverFold = 0.510f;

    /// <summary>How far the lining lies above each hem.</summary>
    private const float Above = 0.006f;

    /// <summary>The height at which only long skirts have cloth.</summary>
    private const float WellBelow = 0.450f;

    /// <summary>How far the lining's rim stays inside the skirt, in metres.</summary>
    private const float Inside = 0.005f;

    /// <summary>How much narrower the lining is half-way between front and back, as a share of its width, so that it stays inside the skirt.</summary>
    private const float Waist = 0.14f;

    /// <summary>How much higher the lining is in the middle than at its rim, since a skirt that swings out rises.</summary>
    private const float Dome = 0.004f;

    private const int Folds = 14;

    private static readonly Vector3 shade = new(0.70f, 0.58f, 0.76f);

    /// <summary>The rows of the lining from the front to the back.</summary>
    private const int Rows = 8;

    /// <summary>Where the lining's threads from the front to the back begin, in degrees round the body. They are closest between the thighs.</summary>
    private static readonly float[] threads = [-89, -70, -52, -37, -24, -13, -4.5f, 0, 4.5f, 13, 24, 37, 52, 70, 89];

    /// <summary>Cloth as it looks from its inner side, in its own shadow.</summary>
    public static Vector4 Shaded(Vector4 cloth) => Colours.Matt(new Vector3(cloth.X, cloth.Y, cloth.Z) * shade);

    /// <summary>Adds the shorts and the lining that belong under a skirt.</summary>
    /// <param name="colour">That of the skirt.</param>
    /// <param name="lowest">That of its lowest tier, if it is another.</param>
    public static List<Piece> Close(List<Piece> pieces, Physique physique, Vector3 colour, Vector3? lowest = null)
    {
        var lining = Sew(physique, pieces.FindAll(static piece => piece.Hangs), lowest ?? colour);
        pieces.AddRange([UnderShorts.Sew(physique, colour), lining]);
        return pieces;
    }

    private static Piece Sew(Physique physique, List<Piece> skirt, Vector3 colour)
    {
        var piece = new Piece("lining") { IsPlain = true, Paint = (place, _) => Cloth.Dyed(colour, 0.5f - 0.5f * MathF.Cos(MathF.Atan2(place.X, place.Z) * Folds)) };
        var ends = threads.Select(degrees => (Front: Hem(skirt, degrees), Back: Hem(skirt, 180 - degrees))).ToArray();
        for (var row = 0; row <= Rows; row++)
        {
            foreach (var (front, back) in ends)
            {
                var share = (float)row / Rows;
                var place = Vector3.Lerp(front.Place, back.Place, share);
                var inwards = MathF.Sin(MathF.PI * share);
                place = new(place.X * (1 - Waist * inwards), place.Y + Dome * inwards, place.Z);
                piece.Vertices.Add(new(place, -Vector3.UnitY) { Openness = 0.7f, Outline = 0, Weights = Between(physique, place, front.Weights, back.Weights, share) });
            }
        }
        piece.Weave(0, threads.Length - 1, Rows, isInside: false);
        return Painting.Bake(piece, Garment.Density * 0.3f);
    }

    /// <summary>
    /// The bones that move a place on the lining. Near a leg and well inside the skirt it goes with the legs, elsewhere with the hem: in a
    /// squat it would hang out below otherwise.
    /// </summary>
    private static BoneWeights Between(Physique physique, Vector3 place, BoneWeights front, BoneWeights back, float share)
    {
        if (share is 0 or 1) return share == 0 ? front : back;
        Span<float> shares = stackalloc float[Skeleton.Count];
        var hem = Ramp(0.004f, 0.045f, physique.Leg(Physique.OnLeg(place))) * (1 - 0.9f * Ramp(0, 0.3f, MathF.Min(share, 1 - share)));
        var behind = Ramp(0.35f, 0.65f, share);
        front.AddTo(shares, hem * (1 - behind));
        back.AddTo(shares, hem * behind);
        // A vertex follows no more than four bones, so only one half of each panel counts. In front it is the lower one, with which the lining hangs
        // down. At the back it is the upper one, or the lining would spread on the floor and fold under a sitting dancer.
        var (from, to) = share < 0.5f ? (Bone.SkirtF, Bone.HemF) : (Bone.HemF, Bone.SkirtF);
        for (var panel = 0; panel < Skeleton.Panels; panel++)
        {
            shares[(int)to + panel] += shares[(int)from + panel];
            shares[(int)from + panel] = 0;
        }
        var left = Ramp(-0.012f, 0.012f, place.X);
        shares[(int)Bone.ThighL] += (1 - hem) * left;
        shares[(int)Bone.ThighR] += (1 - hem) * (1 - left);
        return BoneWeights.Of(shares);
    }

    /// <summary>Where the lining's rim is in a direction round the body, and the bones that move it there.</summary>
    private static (Vector3 Place, BoneWeights Weights) Hem(List<Piece> skirt, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var way = new Vector3(sin, 0, cos);
        for (var height = Meet(skirt, WellBelow, way) == null ? Lowest : OverFold; height < UnderShorts.Hem; height += 0.004f)
        {
            if (Meet(skirt, height + Above, way) is { } met)
                return (new Vector3(0, height + Above, 0) + way * (met.Far - Inside), met.Weights);
        }
        throw new InvalidOperationException("The skirt is open at one side");
    }

    /// <summary>Where a level ray from the middle of the body first meets the skirt: how far away, and the bones that move the skirt there.</summary>
    private static (float Far, BoneWeights Weights)? Meet(List<Piece> skirt, float height, Vector3 way)
    {
        (float Far, BoneWeights Weights)? nearest = null;
        foreach (var piece in skirt)
        {
            for (var t = 0; t < piece.Triangles.Count; t += 3)
                if (Meet(piece, t, new(0, height, 0), way) is { } met && (nearest == null || met.Far < nearest.Value.Far)) nearest = met;
        }
        return nearest;
    }

    private static (float Far, BoneWeights Weights)? Meet(Piece piece, int t, Vector3 from, Vector3 way)
    {
        Vector3 a = piece.Place(t), b = piece.Place(t + 1) - a, c = piece.Place(t + 2) - a;
        var normal = Vector3.Cross(way, c);
        var area = Vector3.Dot(b, normal);
        if (MathF.Abs(area) < 1e-12f) return null;
        var second = Vector3.Dot(from - a, normal) / area;
        var across = Vector3.Cross(from - a, b);
        var third = Vector3.Dot(way, across) / area;
        var far = Vector3.Dot(c, across) / area;
        if (second < -0.001f || third < -0.001f || second + third > 1.001f || far <= 0) return null;
        Span<float> shares = stackalloc float[Skeleton.Count];
        piece.Vertices[piece.Triangles[t]].Weights.AddTo(shares, 1 - second - third);
        piece.Vertices[piece.Triangles[t + 1]].Weights.AddTo(shares, second);
        piece.Vertices[piece.Triangles[t + 2]].Weights.AddTo(shares, third);
        return (far, BoneWeights.Of(shares));
    }
}
