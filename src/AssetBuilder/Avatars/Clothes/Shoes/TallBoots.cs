/*
 * Makes a pair of tall boots from a sole and an upper, mirrored by Shoe.Both. The laces are only
 * painted on, unlike those that Shoe.Laces makes. The heights of the cuff and of its colours both
 * hang on Shaft.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Laced up to below the knee, on a heel, with a cuff that is folded over.</summary>
internal static class TallBoots
{
    /// <summary>The height of the shaft in metres, before <see cref="Shoe.Size"/> enlarges the boot.</summary>
    private const float Shaft = 0.232f;

    public static Garment Make(Dyes dyes)
    {
        return new Garment().Add(Shoe.Both(Shoe.Part("sole", Sole, 420, PaintSole), Shoe.Part("upper", Upper, 1100, Paint)));

        static float Sole(Vector3 at)
        {
            var flat = Common(Shoe.Print(at, 0), MathF.Abs(at.Y - 0.011f) - 0.010f, 0.006f);
            // The heel: behind Z -0.010 the sole goes down to zero and up to 0.026.
            return Join(flat, Common(Shoe.Print(at, -0.001f), MathF.Max(MathF.Abs(at.Y - 0.013f) - 0.013f, at.Z + 0.010f), 0.005f), 0.003f);
        }

        static float Upper(Vector3 at)
        {
            Vector3 ankle = new(0, 0.060f, -0.010f), calf = new(-0.002f, 0.130f, 0.001f), top = new(-0.003f, Shaft, 0.001f);
            var leg = Join(Limb(at, ankle, calf, 0.0310f, 0.0335f), Limb(at, calf, top, 0.0340f, 0.0367f), 0.01f);
            // Shoe.Upper adds its own ankle column only above 0.08, so at exactly 0.080 the leg
            // made here takes its place.
            var d = Join(Shoe.Upper(at, 0.080f), Common(leg, at.Y - Shaft, 0.005f), 0.012f);
            // Needed again, because Shoe.Upper fills the instep only to 0.090 and cuts at 0.080;
            // this fills it to 0.112.
            d = Shoe.OverInstep(d, at);
            return Join(d, Common(Limb(at, top with { Y = Shaft - 0.030f }, top with { Y = Shaft + 0.010f }, 0.0376f, 0.0380f), MathF.Abs(at.Y - Shaft + 0.010f) - 0.015f, 0.004f), 0.002f);
        }

        Vector4 PaintSole(Vector3 at, Vector3 normal) => at.Y > 0.017f ? dyes.Trimming : Colours.Matt(dyes.Second * 0.75f);

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            // The cuff starts at Shaft - 0.025, so the trimming marks its lower edge.
            if (at.Y > Shaft - 0.026f) return at.Y < Shaft - 0.020f ? dyes.Trimming : Colours.Matt(dyes.Second);
            if (at.Z > 0 && at.Y > 0.066f && MathF.Abs(at.X) < 0.017f)
            {
                var row = (at.Y - 0.066f) / 0.021f;
                row -= MathF.Floor(row);
                // Draws one cross in each row of 0.021: the laces are 15 mm from the middle at the
                // row's ends and meet halfway up.
                return MathF.Abs(MathF.Abs(at.X) / 0.015f - MathF.Abs(row * 2 - 1)) < 0.20f ? dyes.Trimming : Cloth.Dyed(dyes.Second, MathF.Abs(at.X) > 0.0155f ? 1 : 0.3f);
            }
            var shine = Ramp(1, 0.5f, Length((at.X + 0.012f) / 0.013f, (at.Z - 0.078f) / 0.009f)) * (at.Y > 0.04f && at.Y < 0.08f ? 1 : 0);
            return Cloth.Dyed(Vector3.Lerp(dyes.Main, Vector3.One, shine * 0.5f), 0, Ramp(0.12f, 0.03f, at.Y) * 0.6f);
        }
    }
}
