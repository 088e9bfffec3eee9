/*
 * Makes a pair of low shoes with a sole, an upper and a sock. Each part has its own shape and
 * paint in the units of the last, and Shoe.Both adds the right foot. The shapes start as closed
 * bodies and are then cut open by height.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Low silk shoes whose toes turn up, worn over padded white socks.</summary>
internal static class FlowerShoes
{
    public static Garment Make(Dyes dyes)
    {
        return new Garment().Add(Shoe.Both(
            Shoe.Part("sole", static at => Common(Shoe.Print(at, 0), MathF.Abs(at.Y - 0.008f) - 0.008f, 0.005f), 320, (_, _) => Colours.Matt(dyes.Light)),
            Shoe.Part("upper", Upper, 800, Paint),
            Shoe.Part("sock", Sock, 480, PaintSock)));

        static float Upper(Vector3 at)
        {
            var d = Join(Ellipsoid(at, new(0.002f, 0.032f, 0.058f), new(0.0385f, 0.030f, 0.052f)), Limb(at, new(0, 0.036f, -0.025f), new(0, 0.034f, 0.022f), 0.0340f, 0.0330f), 0.03f);
            // A wide opening that runs to a point before the instep.
            var edge = 0.052f - 0.016f * Ramp(-0.030f, 0.006f, at.Z) + 0.045f * Ramp(0.046f, 0.066f, at.Z + MathF.Abs(at.X) * 0.5f);
            // The first cut takes off what is below 0.010, the second what is above the edge. The
            // edge rises to 0.081 towards the toes, which closes the shoe; it starts to rise at Z
            // 0.046 in the middle but at 0.031 where X is 0.03, hence the point.
            d = Common(Common(d, 0.010f - at.Y, 0.003f), at.Y - edge, 0.004f);
            return Join(d, Limb(at, new(0.002f, 0.040f, 0.100f), new(0.002f, 0.064f, 0.114f), 0.0125f, 0.0050f), 0.010f);
        }

        static float Sock(Vector3 at)
        {
            var leg = Join(Limb(at, new(0, 0.045f, -0.008f), new(0, 0.108f, -0.010f), 0.0325f, 0.0350f), Ellipsoid(at, new(0, 0.038f, 0.030f), new(0.0305f, 0.029f, 0.048f)), 0.02f);
            // The instep is filled before the cut, so the sock ends level at 0.116.
            return Common(Shoe.OverInstep(leg, at), at.Y - 0.116f, 0.006f);
        }

        // The sock is white whatever the dyes; only its top 10 mm takes the trimming.
        Vector4 PaintSock(Vector3 at, Vector3 normal) => at.Y > 0.106f ? dyes.Trimming : at.Z > 0 && MathF.Abs(at.X) < 0.0014f ? Cloth.Dyed(Vector3.One, 0.8f) : Colours.Matt(Vector3.One);

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            if (at.Z > 0.098f || at.Z < -0.048f) return dyes.Trimming;
            // Flower gives null outside the flower, which falls through to the cloth. True is a
            // petal, and false takes the trimming.
            if (Emblems.Flower((MathF.Abs(at.X) - 0.024f) / 0.012f, (at.Z - 0.066f) / 0.012f) is { } isPetal && at.Y > 0.03f) return isPetal ? Colours.Matt(dyes.Light) : dyes.Trimming;
            return MathF.Abs(at.Y - 0.022f) < 0.0024f ? dyes.Trimming : Colours.Matt(dyes.Main);
        }
    }
}
