/*
 * Makes a skirt of two overlapping layers whose hem drops towards the back. Layer captures the
 * measures of one layer, and Hem is shared by At and Paint, so the trimming follows the curved
 * edge. The inner layer begins at 0.570, above the outer hem at the front, and is 13 mm narrower,
 * so it comes out from underneath.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Long behind and short in front, in two layers that wave like a tail in water.</summary>
internal static class TulipSkirt
{
    private const float Top = 0.768f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Cone.Skirt(63, Layer(5, Top, 0.547f, 0, dyes.Main), Layer(3, 0.570f, 0.482f, 0.013f, dyes.Light))).Close(physique, dyes.Main);

        Cone.Tier Layer(int rings, float from, float hem, float narrower, Vector3 colour)
        {
            return new(rings, At, Paint);

            // The front stays short up to 60 degrees to either side. For the outer layer the edge
            // is at 0.547 + 0.008 = 0.555 in front and at 0.547 - 0.140 - 0.008 = 0.399 behind.
            float Hem(float turn) => hem - 0.140f * Ramp(0.5f, -1, MathF.Cos(turn)) + 0.008f * MathF.Cos(turn * 9);

            Vector3 At(float turn, float down)
            {
                var (sin, cos) = MathF.SinCos(turn);
                var height = Mix(from, Hem(turn), down);
                // The flare depends on the height and not on the share of the way down, so the
                // long back widens further than the front.
                var wide = 0.081f + 0.105f * MathF.Pow(Ramp(Top + 0.03f, 0.48f, height), 0.8f) + 0.011f * Ramp(Top, hem, height) * MathF.Cos(turn * 9) - narrower;
                // The lowest part stands out again, or the soles of a leaping dancer would come through.
                wide += 0.045f * Ramp(0.50f, 0.36f, height);
                return new(sin * wide, height, cos * wide * 0.90f);
            }

            Vector4 Paint(Vector3 place, Vector3 normal)
            {
                if (place.Y > Top - 0.026f) return dyes.Trimming;
                var turn = MathF.Atan2(place.X, place.Z / 0.9f);
                var above = place.Y - Hem(turn);
                if (above < 0.007f) return dyes.Trimming;
                // The colour changes from the second dye at the edge to the layer's own 0.16 above
                // it. The hollows of the nine waves are darkest, and this fades out towards the
                // waist.
                return Cloth.Dyed(Vector3.Lerp(dyes.Second, colour, Ramp(0, 0.16f, above)), (0.5f - 0.5f * MathF.Cos(turn * 9)) * Ramp(0.72f, 0.6f, place.Y) * 0.6f);
            }
        }
    }
}
