/*
 * Combines slim trousers with a pleated kilt as two pieces, since each drapes in its own way. The
 * trousers are meshed from a distance field; the kilt is an open cone, given by Pleat as a surface
 * over angle and way down. PaintKilt reads the angle back from the place to lay the checks.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Checked pleats, open at one side, over slim trousers.</summary>
internal static class StageKilt
{
    /// <summary>
    /// The angle in radians at which the kilt starts, counted from the front towards positive X. It
    /// ends 0.75 short of a full turn, so the gap runs from about -0.2 to 0.55.
    /// </summary>
    private const float Top = 0.764f, Hem = 0.475f, Opening = 0.55f;
    private const int Pleats = 18;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Trousers.Sew(Shape, Paint, 1700), Drape.Trousers)
            .Add(Painting.Bake(Cone.Make("kilt", Pleats * 4, 3, Pleat, PaintKilt, Opening, Opening + MathF.Tau - 0.75f), Garment.Density), Drape.Skirt);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var knee = new Vector3(0.055f, 0.355f, 0.005f);
            var leg = Join(Limb(at, new(0.054f, 0.620f, 0), knee, 0.052f, 0.041f), Limb(at, knee, Trousers.Ankle, 0.041f, Trousers.AnkleRadius), 0.03f);
            return Trousers.Seat(physique, place, at, Trousers.Ended(leg, at));
        }

        Vector3 Pleat(float turn, float down)
        {
            var (sin, cos) = MathF.SinCos(turn);
            // The fold is scaled by the way down, so the cloth is flat at the belt and waves by 6
            // mm at the hem. Starting from the waist's own width keeps the kilt outside every
            // physique's waist.
            float fold = 0.006f * down * MathF.Cos(turn * Pleats), wide = physique.Waist.X + 0.020f + 0.074f * MathF.Pow(down, 0.80f) + fold;
            return new(sin * wide, Mix(Top, Hem, down), cos * (wide - 0.014f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            return at.X > 0.05f && MathF.Abs(at.Z) < 0.004f ? dyes.Trimming : Cloth.Trousers(dyes.Second * 0.7f, at);
        }

        Vector4 PaintKilt(Vector3 place, Vector3 normal)
        {
            if (place.Y > Top - 0.026f) return Colours.Matt(dyes.Second * 0.7f);
            // Half the number of pleats makes nine units of the pattern in a full turn, one for
            // every two pleats.
            return Tartan.At(MathF.Atan2(place.X, place.Z) / MathF.Tau * Pleats * 0.5f, place.Y / 0.066f, dyes);
        }
    }
}
