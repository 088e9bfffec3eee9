using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hoods that are pulled up, with an animal's ears, and a fringe peeping out.</summary>
internal static class Hoods
{
    /// <summary>The name by which the game knows a hood that is pulled up.</summary>
    public const string Name = "hood_up";

    /// <summary>How thick a hood is, in metres.</summary>
    private const float Wall = 0.018f;

    /// <summary>How far below the outside of a hood hair stays, in metres.</summary>
    private const float Lining = 0.027f;

    public delegate float Ears(Vector3 at);

    public static List<Piece> Make(Dyes dyes, HairColours hair, Ears ears, bool hasFace)
    {
        var fringe = new Hairdo { Volume = 0.66f };
        Fringes.Straight(fringe);
        fringe.Pair(0.030f, 0.018f, (90, 70, 0.024f), (66, 44, 0.040f), (74, 14, 0.040f), (72, -12, 0.030f), (62, -28, 0.022f));
        var hood = Painting.Bake(Mesher.Mesh(new(Name) { Shape = Shape, Paint = Paint, Ink = 0.006f }, new(-0.24f, 0.98f, -0.22f), new(0.24f, 1.54f, 0.20f), 0.0066f, 2600), Garment.Density * 0.75f);
        return [.. fringe.Done(hair, hood.Hang(static _ => BoneWeights.Of(Bone.Head))).Select(Tucked)];

        float Shape(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Outside(at);
            var roll = Roll(at, d);
            d = Join(d, ears(at), 0.008f);
            d = Common(d, -Opening(at), 0.012f);
            d = Common(d, -Wall - Outside(at), 0.006f);
            return Join(d, roll, 0.004f);
        }

        static float Outside(Vector3 at) =>
            Join(Ellipsoid(at, new(0, 1.212f, -0.016f), new(0.178f, 0.186f, 0.186f)), Ellipsoid(at, new(0, 1.075f, -0.020f), new(0.112f, 0.060f, 0.110f)), 0.05f);

        // Hair lies within the hood, however thick it is.
        static Piece Tucked(Piece piece)
        {
            if (piece.Look != SurfaceLook.Hair) return piece;
            foreach (ref var vertex in piece.Span)
                if (Outside(OnLeft(vertex.Place)) + Lining is > 0 and var beyond) vertex.Place -= Unit(Slope(static place => Outside(OnLeft(place)), vertex.Place, 0.002f)) * beyond;
            return piece;
        }

        // A soft trim runs along the edge, where hood and opening meet.
        static float Roll(Vector3 at, float hood) => Length(hood + 0.008f, Opening(at)) - 0.0145f;

        static float Opening(Vector3 at) => Ellipsoid(at, new(0, 1.150f, 0.160f), new(0.128f, 0.128f, 0.150f));

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Opening(at) < 0.0145f || Outside(at) < 0.004f - Wall) return Colours.Matt(dyes.Second);
            if (ears(at) < 0.004f && at.Z > 0.002f && at.Y > 1.36f) return Colours.Matt(dyes.Trim);
            if (hasFace && at.Z > 0.05f)
            {
                // Two button eyes and a nose look out above the wearer's own.
                if (Length(at.X - 0.046f, at.Y - 1.320f) < 0.0105f)
                {
                    return Length(place.X - MathF.Sign(place.X) * 0.046f + 0.004f, at.Y - 1.324f) < 0.0034f
                        ? Colours.Matt(Vector3.One) : Colours.Matt(Colours.Of(0x2E2038));
                }
                if (Length(at.X / 1.35f, at.Y - 1.300f) < 0.0075f) return Colours.Matt(Colours.Of(0x4A2A3A));
            }
            return Cloth.Dyed(dyes.Main, 0, Ramp(1.30f, 1.05f, at.Y) * 0.8f);
        }
    }

    public static float Bear(Vector3 at) => Common(Ellipsoid(at, new(0.112f, 1.372f, -0.010f), new(0.046f, 0.046f, 0.030f)),
        -Ellipsoid(at, new(0.114f, 1.374f, 0.028f), new(0.026f, 0.026f, 0.016f)), 0.004f);

    public static float Rabbit(Vector3 at) => Join(Limb(at, new(0.062f, 1.350f, -0.014f), new(0.080f, 1.460f, -0.024f), 0.026f, 0.031f),
        Ellipsoid(at, new(0.080f, 1.468f, -0.024f), new(0.030f, 0.036f, 0.020f)), 0.01f);

    public static float Fox(Vector3 at) => Common(Limb(at, new(0.098f, 1.330f, -0.010f), new(0.138f, 1.432f, -0.012f), 0.052f, 0.006f), MathF.Abs(at.Z + 0.012f) - 0.022f, 0.012f);
}
