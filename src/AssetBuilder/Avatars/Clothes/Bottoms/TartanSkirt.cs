/*
 * Makes a skirt of eight bulging panels and a strip of lace below it. Both tiers use the same At,
 * the lace with a later range and a smaller width, so it follows every panel. Paint and PaintLace
 * recover the angle from the place, undoing the flattening of 0.9 in At.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A checked skirt like an umbrella, lace peeping out below, with a bow at the belt.</summary>
internal static class TartanSkirt
{
    private const float Top = 0.768f, Hem = 0.500f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        // The lace starts at 0.95, hidden 6 mm inside the skirt, and ends at 1.09, about 24 mm
        // below the hem.
        return new Garment()
            .Add(Cone.Skirt(64, new(6, (turn, down) => At(turn, down, 0), Paint), new(1, (turn, down) => At(turn, Mix(0.95f, 1.09f, down), -0.006f), PaintLace)))
            .Close(physique, dyes.Main);

        static Vector3 At(float turn, float down, float off)
        {
            var (sin, cos) = MathF.SinCos(turn);
            // Eight panels that bulge between their seams.
            var bulge = 1 + 0.045f * Ramp(0, 0.4f, down) * MathF.Abs(MathF.Sin(turn * 4));
            // The sine widens quickly at the waist and levels out below. Past the hem the limit of
            // 1 holds the width, so the lace hangs straight down.
            var wide = (0.081f + 0.112f * MathF.Sin(MathF.Min(1, down) * 1.35f)) * bulge + off;
            return new(sin * wide, Mix(Top, Hem, down), cos * wide * 0.90f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            if (place.Y > Top - 0.024f) return Colours.Matt(dyes.Second);
            var turn = MathF.Atan2(place.X, place.Z / 0.9f) / MathF.Tau * 8;
            // Distance to the nearest whole number, where the bulge in At is 0: a seam has 0, the
            // middle of a panel 0.5.
            var seam = MathF.Abs(turn - MathF.Floor(turn + 0.5f));
            if (place.Y < Hem + 0.010f) return dyes.Trimming;
            return seam < 0.020f ? Colours.Matt(dyes.Second * 0.8f) : Tartan.At(turn, (place.Y - Hem) / 0.098f, dyes);
        }

        Vector4 PaintLace(Vector3 place, Vector3 normal)
        {
            var turn = MathF.Atan2(place.X, place.Z / 0.9f) / MathF.Tau * 48;
            // The lace's holes are painted, not cut: 48 ovals in a turn, centred 12 mm below the
            // hem.
            var hole = Length(turn - MathF.Floor(turn) - 0.5f, (place.Y - Hem + 0.012f) / 0.020f);
            return hole < 0.22f ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Light);
        }
    }
}
