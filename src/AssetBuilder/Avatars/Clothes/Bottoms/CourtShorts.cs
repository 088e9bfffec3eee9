using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Baggy to the knee, over tights, the sides of another cloth.</summary>
internal static class CourtShorts
{
    private const float Hem = 0.392f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        // Bright tights would look like legs of another colour.
        var dark = Vector3.Dot(dyes.Main, Vector3.One) < Vector3.Dot(dyes.Second, Vector3.One) ? dyes.Main : dyes.Second;
        return new Garment().Add(Trousers.Sew(Shape, Paint, 2000), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            // The tights are thin enough for boots, and thicker where there is skin underneath.
            var tights = Common(physique.Leg(at) - 0.0010f - 0.0030f * Ramp(0.190f, 0.150f, at.Y), 0.106f - at.Y, 0.004f);
            var leg = Common(Limb(at, new(0.060f, 0.620f, 0), new(0.071f, 0.300f, 0.004f), 0.060f, 0.067f), Hem - at.Y, 0.008f);
            return Trousers.Seat(physique, place, at, Join(tights, leg, 0.003f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y < Hem - 0.003f) return at.Y < 0.118f ? dyes.Trimming : Cloth.Dyed(dark * 0.6f, 0);
            if (at.Y < Hem + 0.012f || at.Y is > Hem + 0.020f and < Hem + 0.028f) return dyes.Trimming;
            if (at.Y > 0.722f) return at.Z > 0 && at.X is > 0.008f and < 0.014f ? Colours.Matt(dyes.Light) : dyes.Trimming;
            var panel = MathF.Abs(at.Z) - 0.014f - 0.045f * Ramp(0.62f, Hem, at.Y);
            if (at.X > 0.05f && panel < 0) return panel > -0.005f ? Colours.Matt(dyes.Light) : Cloth.Trousers(dyes.Second, at);
            return Trousers.Shaded(Cloth.Trousers(dyes.Main, at), at);
        }
    }
}
