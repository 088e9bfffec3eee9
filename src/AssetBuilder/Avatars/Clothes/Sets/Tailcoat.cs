/*
 * Builds the pieces of a tailcoat outfit for one physique and one set of dyes. Sew hands local
 * functions to the tailor: a shape is below zero inside the cloth, and a paint gives the colour at
 * a place on it. Body and Paint both measure from Opening, so the cut of the coat and its colours
 * meet at the same edge.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Short in front, two long tails behind, satin lapels, a frilled shirt and a sash.</summary>
internal static class Tailcoat
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        // Frill counts its depth from here, so the frill moves with the chest of the physique.
        var front = physique.Chest.Z + 0.010f;
        // Leathers gets shades of the main dye as its second and light dyes, so its pieces match
        // the coat. The collar is left open in front, within 0.020 of the middle.
        return
        [
            Tailor.Body(Body, Paint, 2800).Hang(Drape.Top),
            Tailor.Neck("collar", static place => Common(Cloth.Collar(OnLeft(place), 0.058f, 0.0120f, 2.2f), -MathF.Max(OnLeft(place).X - 0.020f, -place.Z),
                0.004f), (_, _) => Colours.Matt(dyes.Second), 520).Hang(Drape.Top),
            Tailor.Neck("frill", Frill, (place, _) => Cloth.Dyed(dyes.Light, 0.5f + 0.5f * MathF.Sin(place.Y * 330)), 760).Hang(Drape.Top),
            new CoatTail(0.776f, 0.310f, 1.35f, 0.128f) { Rise = 0.42f }.Sew(physique, PaintTail),
            .. Leathers.Sew(physique, dyes with { Second = dyes.Main * 0.7f, Light = dyes.Main }).Pieces,
        ];

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var shirt = Common(physique.Torso(at, 0.010f), 0.730f - at.Y, 0.006f);
            // The coat lies 8.5 mm outside the shirt and is cut away in front as far as Opening,
            // which bares the shirt. Behind, the -1 leaves only the cut at the hem.
            var coat = Common(physique.Torso(at, 0.0185f), MathF.Max(0.764f - at.Y, at.Z > 0 ? Opening(at) - at.X : -1), 0.006f);
            var sleeve = Join(Physique.Sleeve(at, new(0.045f, 0.042f, 0.040f), 0.92f), Common(Physique.Sleeve(at, new(0.050f)), MathF.Abs(Cloth.AlongSleeve(at) - 0.258f) - 0.018f, 0.004f), 0.002f);
            return Common(Join(Join(shirt, sleeve, 0.02f), coat, 0.004f), at.Y - 0.985f, 0.006f);
        }

        // Half the width of the gap: 0.020 between heights 0.81 and 0.84, 0.056 from 0.76 down and
        // 0.050 from 0.96 up.
        static float Opening(Vector3 at) => 0.020f + 0.036f * Ramp(0.81f, 0.76f, at.Y) + 0.030f * Ramp(0.84f, 0.96f, at.Y);

        float Frill(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0, 0, front);
            // The frill's paint uses the same 330, so its shades keep step with the ruffles.
            // Change both together.
            var wave = 0.005f * MathF.Sin(at.Y * 330);
            var fall = Common(Limb(at, new(0, 0.966f, -0.026f), new(0, 0.862f, 0.006f), 0.026f, 0.016f), MathF.Abs(at.Z - 0.004f + 0.30f * (at.Y - 0.862f)) - 0.007f - wave, 0.004f);
            return Join(fall, Ellipsoid(at, new(0, 0.966f, -0.012f), new(0.015f, 0.013f, 0.013f)), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // The trimming covers 0.238 to 0.245, across the edge of the cuff that Body starts
                // at 0.240.
                return along <= 0.238f ? Cloth.Top(dyes.Main, at) : along < 0.245f ? dyes.Trimming : Colours.Matt(dyes.Second);
            }
            if (place.Z > 0.01f)
            {
                var off = at.X - Opening(at);
                if (off < 0.002f) return at.Y < 0.790f ? Cloth.Dyed(dyes.Second, Stripe(at.Y / 0.010f) ? 0.7f : 0) : Cloth.Top(dyes.Light, at);
                if (off < 0.005f) return dyes.Trimming;
                // Satin lapels, notched.
                if (at.Y > 0.835f && off < 0.034f * Ramp(0.835f, 0.905f, at.Y) && MathF.Abs(at.Y - 0.925f) > 0.003f) return Colours.Matt(dyes.Second);
                // The remainder repeats every 0.024, which centres the buttons on heights 0.807
                // and 0.831.
                if (Length(at.X - 0.050f, (at.Y - 0.795f) / 0.024f % 1 * 0.024f - 0.012f) < 0.0052f && at.Y is > 0.795f and < 0.843f) return dyes.Trimming;
            }
            return Cloth.Top(dyes.Main, at);
        }

        Vector4 PaintTail(Vector3 place, float edge, float above) =>
            edge < 0.05f || above < 0.008f ? dyes.Trimming : MathF.Abs(place.X) < 0.0022f ? Cloth.Dyed(dyes.Main, 1) : Cloth.Dyed(dyes.Main, 0, Ramp(0.75f, 0.35f, place.Y) * 0.8f);
    }

    private static bool Stripe(float x) => x - MathF.Floor(x) < 0.3f;
}
