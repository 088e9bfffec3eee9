/*
 * Builds each mask as one solid front and a pair of temples from Glasses. The front is described
 * by two functions: a shape field, negative inside and zero on the surface, and a paint function
 * that colours a place on it. Both call the same flat outline, so painted rims follow the cut edge
 * when the outline changes. OnLeft folds the face onto one side, so one half is modelled and
 * serves both; paint that must not mirror reads the unfolded place.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Accessories that cover more of a face than glasses.</summary>
internal static class Masks
{
    /// <summary>Where the arms of a mask begin.</summary>
    private static readonly Vector3 side = new(0.098f, 1.156f, 0.074f);

    /// <summary>Two stars of coloured glass, wider than the face.</summary>
    public static List<Piece> Stars(Dyes dyes)
    {
        return [Glasses.Solid("glass", static place => Common(Outline(place), MathF.Abs(Place(place).Z) - 0.0036f, 0.003f) * 0.85f, Paint, 1500), Glasses.Temples(dyes.Main, Glasses.Hinge(0.108f))];

        static Vector3 Place(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0.058f, 1.146f, 0);
            // Z is measured from the curved front of the glasses, so the flat slab in the shape
            // bends with it, 2 mm further out.
            return at with { Z = at.Z - Glasses.Front(at.X + 0.008f) - 0.002f };
        }

        static float Outline(Vector3 place)
        {
            var at = Place(place);
            // 0.96 and 0.28 are the cosine and sine of about 16 degrees (their squares add up to
            // 1), so the star turns without being stretched.
            var star = HeadAccessories.Star3(new(at.X * 0.96f + at.Y * 0.28f, at.Y * 0.96f - at.X * 0.28f, 0), 0.068f, 1, 0.66f);
            return Join(star, Limb(OnLeft(place) with { Z = 0 }, new(0, 1.158f, 0), new(0.020f, 1.154f, 0), 0.0035f, 0.0035f), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            if (Outline(place) > -0.0050f) return Colours.Matt(dyes.Main);
            var at = Place(place);
            // The streak uses the unfolded X, so it slants the same way on both stars, and each
            // side needs its own offset. At X 0.058 and the star's middle, 0.0406 - 0.044 =
            // -0.0034, which is within 0.005 and shines.
            return MathF.Abs(place.X * 0.7f + at.Y + (place.X > 0 ? -0.044f : 0.030f)) < 0.005f
                ? new(Vector3.Lerp(dyes.Trim, Vector3.One, 0.6f), 0.4f) : new(Vector3.Lerp(dyes.Trim, dyes.Second, Ramp(0.02f, -0.03f, at.Y)), 0.35f);
        }
    }

    /// <summary>For a masked ball: it sweeps up at the temples, gold along its edge.</summary>
    public static List<Piece> Masquerade(Dyes dyes)
    {
        return [Glasses.Solid("mask", Shape, Paint, 1700), Glasses.Temples(dyes.Second, side)];

        static float Outline(Vector3 at)
        {
            // With Z at 0 and a Z radius of 1 the ellipsoid is a flat outline; only Shape gives it
            // depth.
            var wing = Join(Ellipsoid(at with { Z = 0 }, new(0.050f, 1.148f, 0), new(0.060f, 0.036f, 1)),
                Limb(at with { Z = 0 }, new(0.080f, 1.165f, 0), new(0.122f, 1.196f, 0), 0.020f, 0.004f), 0.014f);
            return Join(wing, Ellipsoid(at with { Z = 0 }, new(0, 1.146f, 0), new(0.020f, 0.018f, 1)), 0.012f);
        }

        static float Hole(Vector3 at) => Ellipsoid(new(at.X, at.Y - 0.10f * (at.X - 0.05f), 0), new(0.050f, 1.146f, 0), new(0.0330f, 0.0255f, 1));

        static float Shape(Vector3 place)
        {
            var at = OnLeft(place);
            // The front falls back in three steps: a gentle curve, a slope from X 0.03 and a
            // steeper one from 0.085. At X 0.1 that is 0.127 - 0.012 - 0.0196 - 0.0135 = 0.0819.
            var front = 0.1270f - 0.24f * (at.X - 0.05f) * (at.X - 0.05f) / 0.05f - 0.28f * MathF.Max(0, at.X - 0.03f) - 0.9f * MathF.Max(0, at.X - 0.085f);
            // Where the mask bends back it must be as thick as elsewhere.
            var off = MathF.Abs(at.Z - front) * Mix(1, 0.5f, Ramp(0.070f, 0.095f, at.X));
            // The negated hole cuts the eye out of the outline. The final factor scales the field
            // but leaves its zero surface in place.
            return Common(Common(Outline(at), -Hole(at), 0.002f), off - 0.0040f, 0.003f) * 0.7f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // Edges are tested before the gems and the cloth, so the gold stays unbroken.
            if (Outline(at) > -0.0052f || Hole(at) < 0.0048f) return dyes.Trimming;
            if (Length(at.X, at.Y - 1.150f) < 0.0065f || Length(at.X - 0.100f, at.Y - 1.180f) < 0.0055f) return new(dyes.Light, 0.5f);
            return Colours.Matt(Vector3.Lerp(dyes.Main, dyes.Second, Ramp(0.03f, 0.11f, at.X)));
        }
    }

    /// <summary>For snow and for fast roads: one wide pane in a padded frame.</summary>
    public static List<Piece> Goggles(Dyes dyes)
    {
        return [Glasses.Solid("goggles", Shape, Paint, 1500), Glasses.Temples(dyes.Main, side)];

        // The box reaches from X -0.013 to 0.103, past the middle, so both halves merge into one
        // pane.
        static float Outline(Vector3 at) => Join(Box(at with { Z = 0 }, new(0.045f, 1.150f, 0), new(0.058f, 0.036f, 1), 0.026f),
            Box(at with { Z = 0 }, new(0, 1.158f, 0), new(0.02f, 0.026f, 1), 0.01f), 0.012f);

        static float Shape(Vector3 place)
        {
            var at = OnLeft(place);
            // The shell is an elliptical cylinder. The length is 1 on it, as at X 0 and Z 0.133,
            // and 0.12 turns the difference back into roughly metres.
            var shell = MathF.Abs(new Vector2(at.X / 0.122f, (at.Z + 0.004f) / 0.137f).Length() - 1) * 0.12f;
            var edge = Outline(at);
            // The half thickness grows from 4.2 mm in the pane to 8.7 mm in the frame.
            return Common(edge, shell - 0.0042f - 0.0045f * Ramp(-0.012f, -0.008f, edge), 0.004f) * 0.85f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var edge = Outline(OnLeft(place));
            if (edge > -0.0100f) return edge > -0.0035f ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Main);
            var slant = place.X * 0.7f + place.Y - 1.150f;
            var isShine = MathF.Abs(slant + 0.030f) < 0.009f || MathF.Abs(slant + 0.010f) < 0.003f;
            return new(Vector3.Lerp(Vector3.Lerp(dyes.Trim, dyes.Light, Ramp(-0.03f, 0.03f, place.Y - 1.150f)), Vector3.One, isShine ? 0.55f : 0), 0.4f);
        }
    }
}
