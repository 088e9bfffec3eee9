/*
 * Models a loose top as a distance field, negative inside the cloth, and colours the resulting
 * surface point by point. Body joins bodice and sleeves, then cuts the neck hole; Paint picks a
 * dye by testing regions from the most specific to plain cloth. Both fold the point to the left
 * side, so shape and seams are symmetric, and both share the hem height.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Oversized, sleeves to the elbow, with a print.</summary>
internal static class Tee
{
    public static Garment Sew(Physique physique, Dyes dyes, Func<float, float, bool> print)
    {
        var hem = physique.IsGirl ? 0.738f : 0.700f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2200), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var sleeve = Common(Physique.Sleeve(at, new(0.045f, 0.054f, 0.054f)), Cloth.AlongSleeve(at) - 0.120f, 0.008f);
            // Keeps cloth below 0.985 and outside a ball of radius 0.055 round the neck, centred
            // at height 1.0.
            var neck = Common(at.Y - 0.985f, 0.055f - new Vector3(at.X, at.Y - 1.0f, at.Z * 0.8f - 0.012f).Length(), 0.008f);
            return Cloth.NeckBand(Common(Join(Cloth.Bodice(physique, at, 0.016f, hem), sleeve, 0.025f), neck, 0.006f), at);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            var along = Cloth.AlongSleeve(at);
            if (Cloth.IsNeckBand(at)) return Colours.Matt(dyes.Trim);
            // The sleeves begin at a seam from the neck to the armpit.
            if (at.X > 0.046f + 0.62f * MathF.Min(0.120f, 0.985f - at.Y)) return along > 0.106f ? Colours.Matt(dyes.Trim) : Cloth.Top(dyes.Second, at);
            if (at.Y < hem + 0.013f) return Colours.Matt(dyes.Trim);
            if (place.Z > 0.02f)
            {
                // Uses the unfolded X, so the print isn't mirrored; one print unit is 0.036,
                // counted from height 0.876.
                if (print(place.X / 0.036f, (place.Y - 0.876f) / 0.036f)) return Colours.Matt(dyes.Trim);
                if (MathF.Abs(at.Y - 0.818f) < 0.0055f && at.X < 0.058f) return Colours.Matt(dyes.Second);
            }
            return Cloth.Top(dyes.Main, at);
        }
    }
}
