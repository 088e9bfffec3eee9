/*
 * Makes a pair of low running shoes from a sole, an upper and flat laces, mirrored by Shoe.Both.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Light running shoes on a thick, curved sole.</summary>
internal static class Runners
{
    /// <summary>
    /// At 0.070 the shaft is too low for Shoe.Upper to add a column round the ankle.
    /// </summary>
    private const float Shaft = 0.070f, SoleHeight = 0.030f;

    public static Garment Make(Dyes dyes)
    {
        return new Garment()
            .Add(Shoe.Both(Shoe.Part("sole", Sole, 460, PaintSole), Shoe.Part("upper", at => Shoe.Upper(at, Shaft), 560, Paint), Shoe.FlatLaces(Colours.Matt(dyes.Light), Shaft, 3)));

        static float Sole(Vector3 at)
        {
            // Lifts heel and toe by up to 10 mm. The whole slab shifts, so it stays 0.030 thick:
            // at Z 0.11 it lies between 0.010 and 0.040.
            var curve = 0.010f * Ramp(0, -0.06f, at.Z) + 0.010f * Ramp(0.06f, 0.11f, at.Z);
            return Common(Shoe.Print(at, 0.0025f), MathF.Abs(at.Y - SoleHeight / 2 - curve) - SoleHeight / 2, 0.010f);
        }

        Vector4 PaintSole(Vector3 at, Vector3 normal) =>
            at.Y < 0.012f ? dyes.Trimming : MathF.Abs(at.Y - 0.022f - 0.05f * at.Z) < 0.0022f ? Cloth.Dyed(dyes.Second, 1) : Colours.Matt(dyes.Second);

        // The first match wins, so heel and rim cover the slanted stripe, and the stripe covers
        // the toe.
        Vector4 Paint(Vector3 at, Vector3 normal) =>
            at.Y > Shaft - 0.010f || at.Z < -0.034f ? dyes.Trimming
            : MathF.Abs(at.Y - 0.042f - 0.35f * at.Z) < 0.0065f && at.Z is < 0.045f and > -0.030f ? dyes.Trimming
            : at.Z > 0.078f + 0.3f * (at.Y - 0.03f) ? Cloth.Dyed(dyes.Main, 0.35f)
            : Colours.Matt(dyes.Main);
    }
}
