/*
 * Builds a denim jacket from three pieces: the body with its sleeves, a folded collar and the
 * shirt in the opening. The outline, hem, opening and collar come from OpenJacket, and Body only
 * adds the pockets. Shapes are distance fields, negative inside. OnLeft folds a place onto one
 * half, so each shape is written once and appears on both sides. Paint tests the narrow details
 * first and falls through to Worn for plain cloth.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Blue denim with bright seams, breast pockets and badges, open over a striped shirt.</summary>
internal static class DenimJacket
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        // The thread keeps a quarter of the main dye, so the seams shift along with the cloth.
        var thread = Colours.Matt(Vector3.Lerp(dyes.Main, Colours.Of(0xFFC27A), 0.75f));
        return new Garment()
            .Add(Tailor.Body(Body, Paint), Drape.Top)
            .Add(Tailor.Neck("collar", place => OpenJacket.FoldedCollar(OnLeft(place)), (place, _) => Colours.Matt(dyes.Second), 700), Drape.Top)
            .Add(OpenJacket.Shirt(physique, place => Stripe(place.Y / 0.026f) ? Cloth.Top(dyes.Trim, OnLeft(place)) : Cloth.Top(dyes.Light, OnLeft(place))), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = OpenJacket.Shape(physique, at, loose: 0.017f, sleeve: 0.044f);
            // With a half height of 0.016 the pocket reaches from 0.877 to 0.909. That fits
            // between the top of the slanted seam at 0.872 and the cross seam at 0.916 in Paint,
            // so move them together.
            return Join(d, Box(at, new(0.079f, 0.893f, physique.Chest.Z - 0.002f), new(0.016f, 0.016f, 0.016f), 0.005f), 0.003f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                return along > 0.268f ? Colours.Matt(dyes.Second)
                    : Seam(along - 0.262f) || Seam(along - 0.030f) ? thread
                    : Worn(at);
            }
            if (at.Y < OpenJacket.Hem(physique) + 0.008f) return Colours.Matt(dyes.Second);
            if (Seam(at.Y - OpenJacket.Hem(physique) - 0.012f)) return thread;
            if (OpenJacket.IsEdge(at, 0.011f))
            {
                // Marks down the edge, 0.007 wide and about 0.0075 high (0.22 of 0.034), repeat
                // every 0.034.
                return MathF.Abs(at.X - OpenJacket.Opening(at.Y) - 0.0055f) < 0.0035f && Stripe((at.Y - 0.75f) / 0.034f, 0.22f)
                    ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Second);
            }
            if (at.Z > 0.02f)
            {
                // The height limit binds only to the slanted seam, because && goes before ||.
                if (Seam(at.X - 0.062f - (at.Y - 0.80f) * 0.12f) && at.Y < 0.872f || Seam(at.Y - 0.916f)) return thread;
                // The badges read place instead of at, or each would show on both sides.
                if (place.X > 0 && Emblems.Star((place.X - 0.079f) / 0.012f, (place.Y - 0.850f) / 0.012f)) return Colours.Matt(dyes.Light);
                if (place.X < 0 && Emblems.Heart((place.X + 0.080f) / 0.011f, (place.Y - 0.852f) / 0.011f)) return Colours.Matt(dyes.Trim);
            }
            if (place.Z < -0.02f && (Seam(at.Y - 0.916f) || Seam(at.X - 0.034f - (0.916f - at.Y) * 0.10f) && at.Y < 0.916f)) return thread;
            return Worn(at);
        }

        Vector4 Worn(Vector3 at)
        {
            var pale = 0.16f * Ramp(0.6f, 1, MathF.Sin(at.X * 46 + at.Y * 13) * MathF.Sin(at.Y * 37 - at.Z * 19));
            return Cloth.Top(Vector3.Lerp(dyes.Main, Vector3.One, pale), at);
        }
    }

    private static bool Seam(float distance) => MathF.Abs(distance) < 0.0016f;

    /// <summary>
    /// Floor keeps the fraction between 0 and 1 below zero too: -0.2 gives 0.8, which is no stripe.
    /// </summary>
    private static bool Stripe(float x, float part = 0.45f) => x - MathF.Floor(x) < part;
}
