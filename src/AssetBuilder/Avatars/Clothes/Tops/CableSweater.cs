using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Thick wool with plaits down the front, a high rolled neck and sleeves that reach the fingers.</summary>
internal static class CableSweater
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.762f : 0.700f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2600), Drape.Top)
            .Add(Tailor.Neck("collar", static place => Cloth.Collar(OnLeft(place), 0.063f, 0.0235f, 1.25f), (place, _) => Cloth.Knit(dyes.Second, MathF.Atan2(place.X, place.Z) * 8), 620), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Join(Cloth.Bodice(physique, at, 0.024f, hem), Cloth.Band(at, hem + 0.004f, 0.022f, physique.Waist.X + 0.034f, physique.Waist.Z + 0.030f), 0.008f);
            var sleeve = Join(Physique.Sleeve(at, new(0.050f, 0.056f, 0.060f), 0.90f), Cloth.Cuff(at, 0.040f, 0.94f, 1.08f), 0.006f);
            var plait = Plait(place, hem + 0.030f);
            return Join(d, sleeve, 0.035f) - (plait > 0 && !Cloth.IsSleeve(at) ? 0.0030f * plait : 0);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                if (along > 0.278f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.Z, Cloth.AboveSleeve(at)) * 4);
                return along is > 0.110f and < 0.124f or > 0.134f and < 0.148f ? Colours.Matt(dyes.Trim) : Cloth.Top(dyes.Main, at);
            }
            if (at.Y < hem + 0.026f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.X, at.Z) * 9);
            var plait = Plait(place, hem + 0.030f);
            if (plait < 0) return Cloth.Top(dyes.Main, at);
            return plait < 0.30f ? Cloth.Dyed(dyes.Main, 0.9f, Cloth.DownTop(at)) : Cloth.Top(Vector3.Lerp(dyes.Main, dyes.Light, 0.45f * plait), at);
        }
    }

    /// <summary>
    /// The pattern of the plaits: three columns, each of two strands that cross again and again. 1 is the top of a strand, 0 is between
    /// strands, and less than 0 is outside the columns.
    /// </summary>
    private static float Plait(Vector3 place, float low)
    {
        if (place.Y < low || place.Y > 0.935f) return -1;
        var ends = Ramp(low, low + 0.015f, place.Y) * Ramp(0.935f, 0.92f, place.Y);
        var x = MathF.Abs(place.X) < 0.024f ? place.X : MathF.Abs(place.X) - 0.048f;
        if (MathF.Abs(x) > 0.0185f) return -1;
        var swing = 0.0090f * MathF.Sin(place.Y * MathF.PI / 0.024f);
        return ends * MathF.Max(0, 1 - MathF.Min(MathF.Abs(x - swing), MathF.Abs(x + swing)) / 0.0078f);
    }
}
