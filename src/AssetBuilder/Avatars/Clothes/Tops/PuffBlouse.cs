/*
 * Builds a blouse with puffed sleeves and a thicker bodice over it, plus a frill and a brooch as
 * pieces of their own. Body and Paint both take the bodice's upper edge from Edge, so the trimming
 * sits on the step in the shape. Likewise the frill's paint repeats the wave of its shape, so the
 * shading follows the folds.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Sleeves like balloons, a frilled collar, and a laced bodice.</summary>
internal static class PuffBlouse
{
    private const float Hem = 0.735f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var front = physique.Chest.Z + 0.010f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2600), Drape.Top)
            .Add(Tailor.Neck("frill", Frill, (place, _) => Cloth.Dyed(dyes.Light, 0.5f + 0.5f * MathF.Sin(MathF.Atan2(place.X, place.Z) * 14)), 800), Drape.Top)
            .Add(Tailor.Small("brooch", place => Ellipsoid(place, new(0, 0.945f, front), new(0.012f, 0.014f, 0.009f)), (_, _) => dyes.Trimming, new(0, 0.945f, front), new(0.02f), 140), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var body = Common(physique.Torso(at, 0.010f), Hem - at.Y, 0.008f);
            // The bodice lies 0.0055 outside the blouse and hangs 0.012 below its hem. Paint trims
            // that overhang.
            var bodice = Common(physique.Torso(at, 0.0155f), MathF.Max(Hem - 0.012f - at.Y, at.Y - Edge(at)), 0.004f);
            // The sleeves are gathered above the elbow, and tight below.
            var puff = Ellipsoid(at, new(0.160f, 0.880f, -0.006f), new(0.068f, 0.060f, 0.063f)) + 0.0028f * MathF.Sin(MathF.Atan2(at.Z + 0.006f, Cloth.AboveSleeve(at)) * 12);
            var sleeve = Join(Physique.Sleeve(at, new(0.040f, 0.034f, 0.032f), 0.92f), puff, 0.012f);
            return Common(Join(Join(body, sleeve, 0.02f), bodice, 0.002f), at.Y - 0.985f, 0.006f);
        }

        // The edge rises from 0.858 in the middle to 0.878 at X 0.05.
        static float Edge(Vector3 at) => 0.858f + 0.020f * Ramp(0, 0.05f, at.X);

        float Frill(Vector3 place)
        {
            var at = OnLeft(place);
            // Uses the unfolded place, as a mirrored sine would kink in the middle. The factor 14
            // must stay whole, so that the wave meets itself behind the neck.
            var wave = 0.006f * MathF.Sin(MathF.Atan2(place.X, place.Z) * 14);
            // Shifting the sampled place lowers the collar by 0.016 and lets the wave lift and
            // sink it. The second term keeps a hole of radius 0.046 for the neck.
            return Common(Cloth.Collar(at + new Vector3(0, 0.016f - wave, 0), 0.064f, 0.022f, 0.42f), 0.046f - Length(at.X, at.Z + 0.006f), 0.003f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // The puff swells beyond what counts as sleeve, so the second test catches the rest of
            // it.
            if (Cloth.IsSleeve(at) || Cloth.AlongSleeve(at) > 0.02f && at.X > 0.110f)
                return Cloth.AlongSleeve(at) > 0.250f ? Colours.Matt(dyes.Second) : Cloth.AlongSleeve(at) is > 0.128f and < 0.142f ? dyes.Trimming : Cloth.Top(dyes.Main, at);
            if (at.Y > Edge(at)) return Cloth.Top(dyes.Main, at);
            if (at.Y > Edge(at) - 0.006f || at.Y < Hem) return dyes.Trimming;
            if (place.Z > 0.02f && at.X < 0.020f)
            {
                // Crossed laces.
                var row = (at.Y - 0.74f) / 0.020f;
                row -= MathF.Floor(row);
                // The lace runs from X 0.018 to the middle and back within each row, and its
                // mirror image makes the cross. At row 0.75 it lies at X 0.009, about 0.003 to
                // either side.
                return MathF.Abs(at.X / 0.018f - MathF.Abs(row * 2 - 1)) < 0.16f ? dyes.Trimming : Cloth.Dyed(dyes.Second, at.X > 0.018f ? 1 : 0.4f);
            }
            return Cloth.Dyed(dyes.Second, MathF.Abs(at.X - 0.046f - (at.Y - 0.74f) * 0.12f) < 0.0013f ? 1 : 0, 0.4f);
        }
    }
}
