/*
 * Builds the hoodie from a body with cuffs, waistband and pocket, a hood round the neck, and two
 * strings. The hem height chosen in Sew carries the waistband, the pocket and their colours, so
 * all of them move with it. PocketHalf is read both by Body, for the shape, and by Paint, for the
 * trimming along its edge. Paint goes from the sleeves to the band, the star and the pocket, and
 * the first match wins.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wide, short, with a hood on the back or pulled up, a pocket and a star.</summary>
internal static class Hoodie
{
    public static Garment Sew(Physique physique, Dyes dyes, bool isHoodUp = false)
    {
        var hem = physique.IsGirl ? 0.765f : 0.735f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint), Drape.Top)
            .Add(Tailor.Neck("hood", Hood, (place, _) => Cloth.Top(dyes.Second, OnLeft(place)), 760), Drape.Top)
            .Add(Tailor.Small("strings", Strings, (_, _) => dyes.Trimming, new(0, 0.915f, 0.08f), new(0.05f, 0.06f, 0.045f), 180), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Join(Cloth.Bodice(physique, at, 0.018f, hem), Cloth.Band(at, hem - 0.008f, 0.017f, physique.Waist.X + 0.030f, physique.Waist.Z + 0.027f), 0.006f);
            var sleeve = Join(Physique.Sleeve(at, new(0.046f, 0.050f, 0.053f), 0.80f), Cloth.Cuff(at, 0.035f), 0.005f);
            d = Join(d, sleeve, 0.03f);
            return Join(d, Box(at, new(0, hem + 0.043f, physique.Chest.Z + 0.018f), new(PocketHalf(at.Y), 0.026f, 0.012f), 0.008f), 0.004f);
        }

        // The pocket narrows upwards: its half width is 0.063 at the bottom (hem + 0.017), 0.050
        // in the middle and 0.037 at the top (hem + 0.069).
        float PocketHalf(float height) => 0.050f + (hem + 0.043f - height) * 0.5f;

        float Hood(Vector3 place)
        {
            var at = OnLeft(place);
            // Runs from 0 in front to 1 behind, which raises the collar's value below from 0.0205
            // to 0.0295.
            var behind = Ramp(0.02f, -0.06f, at.Z + 0.012f);
            var collar = Cloth.Collar(at, 0.066f, 0.0205f + 0.009f * behind, 1.1f);
            // With the hood up, the bulge on the back is left out and only the collar remains. No
            // raised hood is shaped here.
            return isHoodUp ? collar : Join(collar, Ellipsoid(at, new(0, 0.950f, -0.094f), new(0.070f, 0.056f, 0.036f)), 0.03f);
        }

        float Strings(Vector3 place)
        {
            var at = OnLeft(place);
            var front = physique.Chest.Z + 0.027f;
            // A plain minimum keeps a sharp step between the thin string and its thicker end,
            // where Join would smooth it.
            return MathF.Min(
                Limb(at, new(0.022f, 0.950f, front - 0.016f), new(0.027f, 0.903f, front), 0.0042f, 0.0042f),
                Limb(at, new(0.027f, 0.903f, front), new(0.0275f, 0.893f, front), 0.0062f, 0.0062f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // The limits fall from the hand upwards, so each test only sees what the one
                // before left: 0.11 is trimming, 0.2 the second cloth.
                return along > 0.272f ? Cloth.Knit(dyes.Second, MathF.Atan2(at.Z, Cloth.AboveSleeve(at)) * 4)
                    : along > 0.118f ? Cloth.Top(dyes.Second, at)
                    : along > 0.104f ? dyes.Trimming
                    : Cloth.Top(dyes.Main, at);
            }
            if (at.Y < hem + 0.007f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.X, at.Z) * 9);
            if (at.Z > 0.05f && Emblems.Star(place.X / 0.030f, (place.Y - 0.884f) / 0.030f)) return Colours.Matt(dyes.Second);
            // Without the height limit, just above the pocket's top, this line would run on up the
            // chest.
            if (at.Z > 0.05f && at.Y < hem + 0.073f && MathF.Abs(at.X - PocketHalf(at.Y)) < 0.0028f) return dyes.Trimming;
            return Cloth.Top(dyes.Main, at);
        }
    }
}
