/*
 * Builds a thin shirt with long sleeves, a thick sleeveless vest over it, and a collar. Vest and
 * PaintVest count the quilt rows from the same height, 0.752, in steps of 0.042, and both use this
 * class's own Opening. If one changes without the other, the shading leaves the seams or the
 * trimming leaves the edge. The vest alone is weighted by Hang, which narrows X low down before
 * asking Drape.Top.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A quilted vest over a striped long-sleeved shirt.</summary>
internal static class PufferVest
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Tailor.Body(Shirt, PaintShirt, 1700, 0.005f, "sleeves"), Drape.Top)
            .Add(Tailor.Body(Vest, PaintVest, 2000, 0.008f), Hang)
            .Add(Tailor.Neck("collar", Collar, (place, _) => Colours.Matt(dyes.Second)), Drape.Top);

        float Shirt(Vector3 place)
        {
            var at = OnLeft(place);
            var sleeve = Join(Physique.Sleeve(at, new(0.040f, 0.038f, 0.034f), 0.9f), Cloth.Cuff(at, 0.031f), 0.004f);
            var d = Join(Join(physique.Torso(at, 0.008f), sleeve, 0.03f), Cloth.Band(at, 0.735f, 0.02f, physique.Waist.X + 0.022f, physique.Waist.Z + 0.018f), 0.01f);
            // Keeps the shirt between the heights 0.722 and 0.975.
            return Common(d, MathF.Max(0.722f - at.Y, at.Y - 0.975f), 0.01f);
        }

        float Vest(Vector3 place)
        {
            var at = OnLeft(place);
            // Zero at each seam and 1 midway: at 0.773 the cloth puffs out by the full 0.008, at
            // 0.794 not at all. The root taken below makes the rolls round with narrow creases.
            var quilt = MathF.Abs(MathF.Sin((at.Y - 0.752f) * MathF.PI / 0.042f));
            var d = Join(Join(physique.Torso(at, 0.014f), Ellipsoid(at, new(0, 0.80f, 0), new(physique.Chest.X + 0.017f, 0.09f, physique.Chest.Z + 0.020f)), 0.04f),
                Limb(at, new(0, 0.935f, -0.006f), new(physique.Shoulders + 0.008f, 0.938f, -0.006f), 0.045f, 0.044f), 0.03f) - 0.008f * MathF.Sqrt(quilt);
            d = Common(d, MathF.Max(0.752f - at.Y, at.X - physique.Shoulders - 0.046f), 0.012f);
            // Cuts only where a place is both within the opening and in front of Z 0.01, so the
            // back stays closed.
            return Common(d, -MathF.Max(at.X - Opening(at.Y), 0.01f - at.Z), 0.008f);
        }

        static float Collar(Vector3 place)
        {
            var at = OnLeft(place);
            return Common(Cloth.Collar(at, 0.062f, 0.0165f, 1.5f), -MathF.Max(at.X - 0.030f, -at.Z), 0.008f);
        }

        Vector4 PaintShirt(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // Stripes repeat every 0.040 along the arm, and 0.42 of that, about 0.017, is
            // coloured.
            var stripe = (Cloth.AlongSleeve(at) - 0.04f) / 0.040f;
            return Cloth.IsSleeve(at) && stripe - MathF.Floor(stripe) < 0.42f ? Cloth.Top(dyes.Second, at) : Cloth.Top(dyes.Light, at);
        }

        Vector4 PaintVest(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (at.Z > 0.03f && at.X < Opening(at.Y) + 0.009f) return dyes.Trimming;
            var quilt = (at.Y - 0.752f) / 0.042f;
            quilt -= MathF.Floor(quilt);
            // The first amount is 0.7 just above a seam and fades to nothing 30% up the row.
            return Cloth.Dyed(dyes.Main, Ramp(0.30f, 0.02f, quilt) * 0.7f, Cloth.DownTop(at) * 0.7f);
        }
    }

    /// <summary>Below the armpits the vest follows the chest. It is so thick that a raised arm would lift its sides.</summary>
    private static BoneWeights Hang(Vector3 place) => Drape.Top(place with { X = place.X * Mix(0.5f, 1, Ramp(0.870f, 0.920f, place.Y)) });

    /// <summary>
    /// The half width of the gap: 0.016 up to height 0.86, widening to 0.046 at 0.97.
    /// </summary>
    private static float Opening(float height) => 0.016f + 0.03f * Ramp(0.86f, 0.97f, height);
}
