/*
 * Makes the jersey as a single piece, with everything but its outline painted on. Body joins a
 * short shoulder to the bodice, scoops out the neck and then adds the neck band. Paint repeats the
 * sleeve radius and hem of Body to find the rims, so these must change together. IsNumber draws
 * the seven for front and back.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A wide sleeveless jersey with a number on both sides.</summary>
internal static class Jersey
{
    private const float Hem = 0.690f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 1900), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var shoulder = Common(Physique.Sleeve(at, new(0.046f)), Cloth.AlongSleeve(at) - 0.026f, 0.006f);
            // Keeps what is below 0.985 and outside a rounded hollow round the neck. The hollow's
            // middle lies at Z 0.015, so it reaches further down in front.
            var neck = Common(at.Y - 0.985f, 0.055f - new Vector3(at.X, at.Y - 1.0f, at.Z * 0.8f - 0.012f).Length(), 0.008f);
            return Cloth.NeckBand(Common(Join(Cloth.Bodice(physique, at, 0.020f, Hem), shoulder, 0.022f), neck, 0.006f), at);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.AlongSleeve(at) > 0.010f && Physique.Sleeve(at, new(0.046f)) < 0.003f && at.X > 0.094f) return dyes.Trimming;
            if (Cloth.IsNeckBand(at) || at.Y < Hem + 0.010f || at.Y is > Hem + 0.016f and < Hem + 0.022f) return dyes.Trimming;
            // The sides are of the second cloth, between two lines.
            var side = MathF.Abs(at.Z) - 0.026f;
            // Negative values lie within the side panel. At Z 0.023 side is -0.003, the light
            // line; at Z 0.010 it is -0.016, the second cloth.
            if (at.X > 0.06f && side < 0) return side > -0.005f ? Colours.Matt(dyes.Light) : Cloth.Top(dyes.Second, at);
            // X is turned round on the back, so the seven reads the right way from behind too.
            var mirrored = place.Z > 0 ? place.X : -place.X;
            if (MathF.Abs(place.Z) > 0.02f && IsNumber(mirrored / 0.030f, (place.Y - 0.850f) / 0.036f) is { } isInner) return isInner ? Colours.Matt(dyes.Light) : dyes.Trimming;
            return Cloth.Top(dyes.Main, at);
        }
    }

    /// <summary>A seven: true on it, false on its rim, null beside.</summary>
    private static bool? IsNumber(float x, float y)
    {
        var stroke = MathF.Min(Bar(x, y, -0.62f, 0.72f, 0.62f, 0.72f), Bar(x, y, 0.58f, 0.72f, -0.18f, -0.82f));
        // At (0, 0.72) the distance is 0, so true; at (0, 1.0) it is 0.28, the rim; at (0, 1.2) it
        // is 0.48, so null and the cloth shows.
        return stroke < 0.20f ? true : stroke < 0.36f ? false : null;

        static float Bar(float x, float y, float fromX, float fromY, float toX, float toY) =>
            Limb(new(x, y, 0), new(fromX, fromY, 0), new(toX, toY, 0), 0, 0);
    }
}
