/*
 * Builds three kinds of glasses as solids described by distance fields, which are negative inside,
 * and colours them with paint functions that are asked about the same places. Each kind returns
 * its front and a pair of arms from Temples. Round and Hearts bend their fronts along Front and
 * start their arms at a Hinge, which lies on that same curve, while the visor brings its own
 * ellipse and hinge. Every piece ends in Solid, which meshes it, bakes its paint and binds it to
 * the head.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

internal static class Glasses
{
    /// <summary>
    /// Z stays 0, so subtracting this leaves a place's depth as it was, ready to be compared with
    /// Front.
    /// </summary>
    private static readonly Vector3 eye = new(0.050f, 1.146f, 0);

    /// <summary>A dark visor with a shining rim.</summary>
    public static List<Piece> Visor(Dyes dyes)
    {
        return [Solid("glass", Lens, PaintLens, 1100), Temples(dyes.Second, new(0.112f, 1.156f, 0.028f))];

        // Half the visor's height, which is enough to cover the eyes completely.
        static float High(Vector3 at) => 0.037f - 0.014f * Ramp(0.07f, 0.115f, at.X) - 0.016f * Ramp(0.018f, 0, at.X) * (at.Y < 0 ? 1 : 0.15f);

        static float Lens(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0, 1.150f, 0);
            // An ellipse seen from above, with half axes 0.116 and 0.133; the factor 0.118 turns
            // the ratio back into roughly a distance. The visor's hinge lies on it: Length(0.966,
            // 0.241) is about 0.995.
            var shell = MathF.Abs(new Vector2(at.X / 0.116f, (at.Z + 0.004f) / 0.133f).Length() - 1) * 0.118f - 0.0030f;
            return Common(Common(shell, MathF.Abs(at.Y - 0.05f * at.X) - High(at), 0.005f), 0.020f - at.Z, 0.004f) * 0.9f;
        }

        Vector4 PaintLens(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place) - new Vector3(0, 1.150f, 0);
            if (High(at) - MathF.Abs(at.Y - 0.05f * at.X) < 0.0052f || at.Z < 0.026f) return new(dyes.Trim, 0.85f);
            // Taken from place.X and not from the mirrored at.X, so that the streaks slant the
            // same way on both sides.
            var slant = place.X * 0.7f + at.Y;
            var shine = MathF.Abs(slant + 0.034f) < 0.0075f || MathF.Abs(slant + 0.016f) < 0.0030f;
            return new(Vector3.Lerp(Vector3.Lerp(dyes.Main, dyes.Second, Ramp(0.02f, -0.02f, at.Y)), Vector3.One, shine ? 0.55f : 0), 0.35f);
        }
    }

    /// <summary>Two thin round rims.</summary>
    public static List<Piece> Round(Dyes dyes)
    {
        return [Solid("rims", Rims, (_, _) => new(dyes.Main, 0.1f), 1100).Fine(), Temples(dyes.Main, Hinge(0.086f))];

        static float Rims(Vector3 place)
        {
            var at = OnLeft(place) - eye;
            var ring = Length(Length(at.X, at.Y) - 0.0365f, at.Z - Front(at.X)) - 0.0030f;
            return Join(ring, Limb(OnLeft(place), new(0, 1.154f, 0.1275f), new(0.015f, 1.152f, 0.1265f), 0.0028f, 0.0028f), 0.002f);
        }
    }

    /// <summary>Two hearts of pink glass.</summary>
    public static List<Piece> Hearts(Dyes dyes)
    {
        return [Solid("glass", Lenses, Paint, 1200), Temples(dyes.Main, Hinge(0.096f))];

        static float Lenses(Vector3 place)
        {
            var at = OnLeft(place) - eye;
            return Join(Common(Outline(at), MathF.Abs(at.Z - Front(at.X)) - 0.0032f, 0.003f), Limb(OnLeft(place), new(0, 1.156f, 0.1285f), new(0.016f, 1.154f, 0.1270f), 0.003f, 0.003f), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place) - eye;
            if (Outline(at) > -0.0050f) return Colours.Matt(dyes.Main);
            // The two offsets put the streak at the same height on both hearts: at X = 0.050 and
            // at X = -0.050 its middle crosses at.Y = 0.009.
            return MathF.Abs(place.X * 0.7f + at.Y + (place.X > 0 ? -0.044f : 0.026f)) < 0.005f ? new(Vector3.Lerp(dyes.Trim, Vector3.One, 0.6f), 0.4f) : new(dyes.Trim, 0.35f);
        }

        // The hearts are larger than the eyes.
        static float Outline(Vector3 at)
        {
            // A second fold, about the heart's own middle, lets one slanted limb serve for both
            // lobes. Depth is dropped here, since Lenses limits it with Front.
            at = new(MathF.Abs(at.X - 0.004f), at.Y - 0.002f, 0);
            return Join(Limb(at, new(0, -0.036f, 0), new(0.022f, 0.016f, 0), 0.006f, 0.0260f), Limb(at, new(0, -0.026f, 0), new(0, 0.006f, 0), 0.010f, 0.018f), 0.008f);
        }
    }

    /// <param name="hinge">Where the arms of the glasses begin. If that is in front of the cheeks, they lead round them.</param>
    public static Piece Temples(Vector3 colour, Vector3 hinge)
    {
        Vector3 cheek = new(0.108f, 1.156f, 0.076f), ear = new(0.1185f, 1.156f, 0.020f), end = new(0.1185f, 1.150f, -0.030f);
        // The visor's hinge, at Z 0.028, already lies behind the cheek point at 0.076. Without
        // this its arm would run forward first and then back.
        if (hinge.Z < cheek.Z) cheek = (hinge + ear) / 2;
        return Solid("temples", place =>
        {
            var at = OnLeft(place);
            return MathF.Min(Limb(at, hinge, cheek, 0.0030f, 0.0030f), MathF.Min(Limb(at, cheek, ear, 0.0030f, 0.0030f), Limb(at, ear, end, 0.0030f, 0.0026f)));
        }, (_, _) => Colours.Matt(colour), 320);
    }

    /// <summary>A hinge on the front.</summary>
    public static Vector3 Hinge(float aside) => new(aside, 1.156f, Front(aside - eye.X));

    /// <summary>How far forward glasses lie at some distance sideways from the middle of an eye, since they follow the face.</summary>
    public static float Front(float aside) => 0.1245f - 0.24f * aside * aside / 0.05f - 0.10f * aside;

    /// <summary>
    /// One fixed box holds fronts and arms alike, so a shape that grows past it is cut off. The
    /// arms come closest to its back, ending near Z -0.03 of -0.05.
    /// </summary>
    public static Piece Solid(string name, Field shape, Paint paint, int triangles) =>
        Painting.Bake(Mesher.Mesh(new(name) { Shape = shape, Paint = paint }, new(-0.15f, 1.07f, -0.05f), new(0.15f, 1.23f, 0.15f), 0.0030f, triangles, 0.03f, 0.002f), 1100)
            .Hang(static _ => BoneWeights.Of(Bone.Head));
}
