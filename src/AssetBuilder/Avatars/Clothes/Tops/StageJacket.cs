/*
 * Builds a flared jacket with wide cuffs, shoulder boards and a stand-up collar. One glowing trim
 * colour, mixed in Sew, serves the boards, collar rim, cuffs, hem, buckle and buttons. Body and
 * Paint share Hem, so the trimmed border follows the curved lower edge. Paint works upwards from
 * hem to belt to bib, and each step relies on the earlier ones having returned.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>For the big show: a stand-up collar, gold buttons, shoulder boards, a flared hem.</summary>
internal static class StageJacket
{
    private const float Gold = 0.25f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var trim = Colours.Glowing(dyes.Trim, Gold);
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2800), Drape.Top)
            .Add(Tailor.Neck("boards", Boards, (place, _) => trim, 520), Drape.Top)
            .Add(Tailor.Neck("collar", Collar, (place, _) => place.Y > 1.012f - 0.30f * (place.Z + 0.006f) ? trim : Colours.Matt(dyes.Second)), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            // No flare from 0.775 up, growing to 0.030 at 0.70. It widens both the torso and the
            // ellipsoid, so the two stay matched.
            var flare = 0.030f * Ramp(0.775f, 0.70f, at.Y);
            var d = Join(physique.Torso(at, 0.012f + flare), Ellipsoid(at, new(0, 0.80f, 0), new(physique.Chest.X + 0.007f + flare, 0.09f, physique.Chest.Z + 0.008f + flare)), 0.03f);
            d = Common(d, Hem(at) - at.Y, 0.010f);
            var cuff = Limb(at, Cloth.OnForearm(0.66f), Cloth.OnForearm(0.97f), 0.038f, 0.045f);
            return Join(d, Join(Physique.Sleeve(at, new(0.044f, 0.041f, 0.037f), 0.9f), cuff, 0.003f), 0.045f);
        }

        float Boards(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(physique.Shoulders + 0.032f, 0.978f, -0.006f);
            // Tips the board's outer end down by about 33 degrees, along the shoulder. The squares
            // of 0.84 and 0.54 add up to nearly 1, so its size hardly changes.
            return Box(new(at.X * 0.84f - at.Y * 0.54f, at.X * 0.54f + at.Y * 0.84f, at.Z), default, new(0.034f, 0.010f, 0.031f), 0.008f);
        }

        static float Collar(Vector3 place)
        {
            var at = OnLeft(place);
            return Common(Cloth.Collar(at, 0.053f, 0.012f, 2.2f), -MathF.Max(at.X - 0.012f, -at.Z), 0.006f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // The cuff is the second cloth between two trims, from 0.252 to 0.262 and beyond
                // 0.292.
                return along <= 0.252f ? Cloth.Top(dyes.Main, at) : along is < 0.262f or > 0.292f ? trim : Colours.Matt(dyes.Second);
            }
            if (at.Y < Hem(at) + 0.023f) return trim;
            if (MathF.Abs(at.Y - 0.786f) < 0.011f) return at.Z > 0 && at.X < 0.016f ? trim : Colours.Matt(dyes.Second);
            if (place.Z > 0.02f && at.Y > 0.795f)
            {
                // The bib's half width grows from 0.030 at height 0.80 to 0.060 at 0.95.
                var bib = 0.030f + 0.030f * Ramp(0.80f, 0.95f, at.Y);
                if (MathF.Abs(at.X - bib) < 0.0035f) return trim;
                if (at.X < bib)
                {
                    var button = (at.Y - 0.815f) / 0.036f;
                    // Counts from the middle of each step, -0.5 to 0.5, which puts buttons at
                    // 0.833, 0.869 and so on.
                    button -= MathF.Floor(button) + 0.5f;
                    // Multiplying by 0.036 turns the step back into a length, so the buttons come
                    // out round. They sit 0.013 inside the bib's edge and spread apart with it.
                    return Length(at.X - bib + 0.013f, button * 0.036f) < 0.0068f ? trim : Cloth.Top(dyes.Light, at);
                }
            }
            return Cloth.Top(dyes.Main, at);
        }
    }

    /// <summary>
    /// The hem lies at 0.705 behind and rises to 0.725 in front.
    /// </summary>
    private static float Hem(Vector3 at) => 0.705f + 0.02f * Ramp(0, 0.08f, at.Z);
}
