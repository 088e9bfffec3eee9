/*
 * Shapes the trousers as a field and colours them by position, then hands both to the shared
 * Trousers code and hangs the result with its drape. Shape and Paint work on a place folded onto
 * one leg, so pockets, pads and straps appear on both. They repeat the same measures for pocket
 * and pad, which must be changed in both.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wide, with large pockets on the thighs, pads on the knees and straps that may shine.</summary>
internal static class CargoTrousers
{
    /// <summary>
    /// Heights of the straps' middles above the ground.
    /// </summary>
    private static readonly float[] straps = [0.470f, 0.245f, 0.205f];

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint, 2600), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.061f, 0.355f, 0.006f), low = new(0.062f, 0.200f, -0.004f);
            var leg = Join(Limb(at, new(0.058f, 0.620f, 0), knee, 0.061f, 0.055f), Limb(at, knee, low, 0.055f, 0.058f), 0.03f);
            leg = Trousers.OverBoots(leg, at);
            leg = Trousers.Cuffed(leg, at, 0.006f);
            var pocket = Box(at, new(0.119f, 0.520f, 0.004f), new(0.017f, 0.044f, 0.040f), 0.010f);
            // The flap stands out to X 0.141, 5 mm beyond the pocket's 0.136.
            pocket = Join(pocket, Box(at, new(0.122f, 0.552f, 0.004f), new(0.019f, 0.013f, 0.043f), 0.006f), 0.002f);
            return Join(Join(Trousers.Seat(physique, place, at, leg), pocket, 0.004f), Ellipsoid(at, new(0.062f, 0.360f, 0.050f), new(0.034f, 0.046f, 0.018f)), 0.004f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y < 0.134f) return Colours.Matt(dyes.Second);
            // The buckle belongs to the body's middle, so it is tested with the unfolded X.
            if (at.Y > 0.718f) return at.Z > 0 && MathF.Abs(place.X) < 0.016f ? dyes.Trimming : Colours.Matt(dyes.Second);
            if (at.X > 0.106f && at.Y is > 0.474f and < 0.567f && MathF.Abs(at.Z - 0.004f) < 0.045f)
                return at.Y < 0.540f ? Cloth.Dyed(dyes.Main, 0.25f) : MathF.Abs(at.Z - 0.004f) < 0.008f ? dyes.Trimming : Colours.Matt(dyes.Second);
            // This ellipsoid is deeper than the pad in Shape, so the blended surface round the pad
            // is caught too.
            if (at.Z > 0.02f && Ellipsoid(at, new(0.062f, 0.360f, 0.050f), new(0.034f, 0.046f, 0.028f)) < 0.001f)
            {
                return MathF.Abs(at.Y - 0.360f) < 0.003f
                    ? Cloth.Dyed(dyes.Light, 1) : Colours.Matt(dyes.Light);
            }
            // Straps come after pocket and pad, which therefore cover them. Each is 13 mm high and
            // tilts slightly with Z.
            foreach (var strap in straps)
                if (MathF.Abs(at.Y - strap - 0.02f * at.Z) < 0.0065f) return at.X > 0.09f && MathF.Abs(at.Z) < 0.009f ? Colours.Matt(dyes.Second) : dyes.Trimming;
            return Cloth.Trousers(dyes.Main, at);
        }
    }
}
