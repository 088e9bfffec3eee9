/*
 * Forms a skirt from one tier of a cone, with its pleats both modelled and painted. At gives the
 * surface for an angle and a share of the way down; Paint finds the angle again from the finished
 * place. Both must use the same number of pleats, or the shading would drift away from the folds.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A short pleated skirt with stripes at the hem.</summary>
internal static class PleatedSkirt
{
    private const int Pleats = 24;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Cone.Skirt(Pleats * 2, new Cone.Tier(6, At, Paint))).Close(physique, dyes.Main);

        static Vector3 At(float turn, float down)
        {
            var (sin, cos) = MathF.SinCos(turn);
            // The pleats are turned a little, so that each side takes the light differently.
            var pleat = 1 + 0.029f * MathF.Sin(down * MathF.PI / 2) * MathF.Cos(turn * Pleats + 0.3f);
            var wide = 0.101f * MathF.Pow(down, 1.05f);
            return new(sin * (0.081f + wide) * pleat, Mix(0.768f, 0.486f, down), cos * (0.065f + wide) * pleat);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            if (place.Y > 0.742f) return Colours.Matt(dyes.Second);
            // Dividing by the half-axes undoes the oval, so the angle matches the one in At. They
            // are the skirt's measures about 85% of the way down.
            var around = MathF.Atan2(place.X / 0.166f, place.Z / 0.150f) / MathF.Tau * Pleats + 0.5f;
            around -= MathF.Floor(around);
            // "and" binds before "or": a stripe from 0.510 to 0.519, then all below 0.503.
            var isStripe = place.Y is < 0.519f and > 0.510f or < 0.503f;
            var colour = isStripe ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.73f, 0.52f, place.Y) * 0.5f);
            var shade = around < 0.05f ? 0.52f : around < 0.30f ? 0.74f : Mix(0.90f, 1, Ramp(0.30f, 0.55f, around));
            // The third channel loses only three quarters of the shade: at 0.52 it keeps 0.64,
            // which tints the shadows.
            return new(colour.X * shade, colour.Y * shade, colour.Z * Mix(1, shade, 0.75f), colour.W);
        }
    }
}
