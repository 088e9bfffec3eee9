/*
 * Makes wide shorts whose hem height depends on the physique. Sew picks it once, and Shape and
 * Paint both capture it, so that the trimmed edge moves with the cut. Shape cuts the legs before
 * Trousers.Seat adds the hips.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wide, to above the knee, with a stripe at the side.</summary>
internal static class Shorts
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.485f : 0.435f;
        return new Garment().Add(Trousers.Sew(Shape, Paint, 1500), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            // The limb runs on to 0.355, below either hem, so the cut goes through its side and
            // leaves a flat edge.
            var leg = Common(Limb(at, new(0.058f, 0.620f, 0), new(0.066f, 0.355f, 0.004f), 0.057f, 0.061f), hem - at.Y, 0.008f);
            return Trousers.Seat(physique, place, at, leg);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y < hem + 0.018f) return dyes.Trimming;
            if (at.Y > 0.722f) return at.Z > 0 && at.X is > 0.008f and < 0.014f && at.Y < 0.740f ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Second);
            // The stripe is 26 mm wide: 13 mm of the light colour between two edges of trimming,
            // 6.5 mm each.
            if (at.X > 0.04f && MathF.Abs(at.Z) < 0.013f) return MathF.Abs(at.Z) < 0.0065f ? Colours.Matt(dyes.Light) : dyes.Trimming;
            return Trousers.IsPocketSeam(at) ? Colours.Matt(dyes.Second) : Trousers.Shaded(Cloth.Trousers(dyes.Main, at), at);
        }
    }
}
