/*
 * Builds three layers: the jacket, its collar and a shirt that shows through the open front.
 * OpenJacket supplies the jacket's shape, hem and edge, so the paint here follows the same
 * outline. Colours are chosen by the first test that matches, so cuffs, piping and emblems must
 * come before the plain cloth.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Open over a shirt, with piping that may shine and a bolt on the back.</summary>
internal static class TrackJacket
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Tailor.Body(Body, Paint), Drape.Top)
            .Add(Tailor.Neck("collar", Collar, (place, _) => place.Y > 1.008f - 0.30f * (place.Z + 0.006f) ? dyes.Trimming : Colours.Matt(dyes.Second)), Drape.Top)
            .Add(OpenJacket.Shirt(physique, PaintShirt), Drape.Top);

        float Body(Vector3 place) => OpenJacket.Shape(physique, OnLeft(place));

        static float Collar(Vector3 place)
        {
            var at = OnLeft(place);
            // The negated maximum keeps what lies behind the neck or outside a slanted line, which
            // leaves the front open: 0.026 to each side at height 0.965, 0.044 at 1.005.
            return Common(Cloth.Collar(at, 0.062f, 0.0115f, 2.1f), -MathF.Max(at.X - 0.026f - (at.Y - 0.965f) * 0.45f, -at.Z), 0.004f);
        }

        Vector4 PaintShirt(Vector3 place) =>
            place.Z > 0 && Emblems.Bolt(place.X / 0.014f, (place.Y - 0.880f) / 0.021f) ? Colours.Matt(dyes.Trim) : Cloth.Top(dyes.Light, OnLeft(place));

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                // Piping follows the top of the sleeve; the narrow test comes first, so the wider
                // one only colours its two borders.
                float along = Cloth.AlongSleeve(at), above = Cloth.AboveSleeve(at), line = MathF.Abs(at.Z + 0.002f);
                return along > 0.277f ? Cloth.Knit(dyes.Second, MathF.Atan2(at.Z, above) * 4)
                    : along > 0.270f ? dyes.Trimming
                    : above > 0 && along > 0.045f && line < 0.0055f ? dyes.Trimming
                    : above > 0 && along > 0.045f && line < 0.012f ? Colours.Matt(dyes.Second)
                    : Cloth.Top(dyes.Main, at);
            }
            if (at.Y < OpenJacket.Hem(physique) + 0.008f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.X, at.Z) * 9);
            if (OpenJacket.IsEdge(at)) return dyes.Trimming;
            // A slanted pocket line, rising from 0.796 at X 0.058 to 0.816 at X 0.098.
            if (at.Z > 0.03f && MathF.Abs(at.Y - 0.806f - (at.X - 0.078f) * 0.5f) < 0.0032f && MathF.Abs(at.X - 0.078f) < 0.020f) return Colours.Matt(dyes.Light);
            // The bolt sits in a ring of radius 0.056 with the same centre, so move both together.
            if (place.Z < -0.02f && (Emblems.Bolt(place.X / 0.032f, (place.Y - 0.865f) / 0.046f) || MathF.Abs(Length(place.X, place.Y - 0.865f) - 0.056f) < 0.0035f)) return dyes.Trimming;
            return Cloth.Top(dyes.Main, at);
        }
    }
}
