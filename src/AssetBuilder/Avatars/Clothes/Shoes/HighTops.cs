/*
 * Makes a pair of canvas shoes from a sole, an upper and laces, mirrored by Shoe.Both. The toe cap
 * belongs to the sole's shape, so PaintSole colours it, not Paint.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Canvas over the ankle, a rubber toe cap and a stripe round the sole.</summary>
internal static class HighTops
{
    /// <summary>
    /// The shaft is above 0.08, so Shoe.Upper adds a column round the ankle. The laces need the
    /// same value to land on that surface.
    /// </summary>
    private const float Shaft = 0.108f, SoleHeight = 0.026f;

    public static Garment Make(Dyes dyes)
    {
        return new Garment()
            .Add(Shoe.Both(Shoe.Part("sole", Sole, 460, PaintSole), Shoe.Part("upper", at => Shoe.Upper(at, Shaft), 560, Paint), Shoe.Laces(Colours.Matt(dyes.Light), Shaft, 0.062f, 3)));

        float Sole(Vector3 at)
        {
            var flat = Common(Shoe.Print(at, 0.001f), MathF.Abs(at.Y - SoleHeight / 2) - SoleHeight / 2, 0.009f);
            // The cap begins further forward the higher it goes: at Z 0.074 on the ground, at
            // 0.080 at height 0.05.
            var cap = Common(Ellipsoid(at, new(0.002f, 0.034f, 0.066f), new(0.0405f, 0.033f, 0.047f)), 0.074f - at.Z + 0.12f * at.Y, 0.004f);
            return Join(flat, cap, 0.003f);
        }

        Vector4 PaintSole(Vector3 at, Vector3 normal) =>
            MathF.Abs(at.Y - 0.014f) < 0.0030f && at.Z < 0.108f ? dyes.Trimming : Colours.Matt(dyes.Second);

        // The round patch does not test X, so it shows on both sides of the ankle.
        Vector4 Paint(Vector3 at, Vector3 normal) =>
            at.Y > Shaft - 0.012f || at.Z < -0.032f && at.Y < 0.085f ? dyes.Trimming
            : Length(at.Y - 0.068f, at.Z + 0.006f) < 0.0125f ? Colours.Matt(dyes.Second)
            : Cloth.Dyed(dyes.Main, 0, Ramp(0.08f, 0.03f, at.Y) * 0.6f);
    }
}
