/*
 * Makes trousers that widen below the knee, as one mesh from Shape and Paint. Both work on the
 * straight left leg; only the buckle is measured on the unmapped place, so that it sits in the
 * middle of the body. The flames exist in colour alone and don't change the form.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Tight to the knee, then as wide as a bell, with flames of another cloth rising from the hem.</summary>
internal static class Flares
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.056f, 0.350f, 0.004f), low = new(0.064f, 0.050f, 0.004f);
            var leg = Join(Limb(at, new(0.055f, 0.620f, 0), knee, 0.055f, 0.043f), Limb(at, knee, low, 0.043f, 0.084f), 0.03f);
            leg = Trousers.OverBoots(leg, at);
            // The flat cut at 0.052 takes away the round end of the lower limb, which would reach
            // below the hem.
            return Trousers.Seat(physique, place, at, Common(leg, 0.052f - at.Y, 0.006f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y > 0.718f) return at.Z > 0 && MathF.Abs(place.X) < 0.018f ? dyes.Trimming : Colours.Matt(dyes.Second);
            if (at.Y < 0.062f) return dyes.Trimming;
            var flame = MathF.Atan2(at.X - 0.064f, at.Z) / MathF.Tau * 5;
            // Folds the angle into five waves round the leg, 1 at a peak and 0 between. Squaring
            // sharpens the peaks: 1 gives a tip at 0.310, 0.5 one at 0.134, and 0 one at 0.075.
            flame = MathF.Abs(flame - MathF.Floor(flame) - 0.5f) * 2;
            var tip = 0.075f + 0.235f * flame * flame;
            if (at.Y < tip) return at.Y > tip - 0.012f ? dyes.Trimming : Cloth.Dyed(dyes.Light, 0, Ramp(0.20f, 0.05f, at.Y) * 0.5f);
            return Trousers.IsPocketSeam(at) ? Colours.Matt(dyes.Second) : Cloth.Trousers(dyes.Main, at);
        }
    }
}
