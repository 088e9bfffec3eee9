/*
 * Stacks three wavy tiers into one skirt. Tier captures the measures and colour of a tier, and its
 * At and Paint share Wave and Edge, so that shading and trimming follow the modelled ruffles. Each
 * lower tier starts 14 mm above the hem of the one before, which leaves no gap between them.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Tiers of ruffles, each wider than the one above, like petals. They may carry stars.</summary>
internal static class RuffledSkirt
{
    private const int Waves = 12;

    public static Garment Sew(Physique physique, Dyes dyes, bool hasStars = false)
    {
        return new Garment()
            .Add(Cone.Skirt(Waves * 5, Tier(3, 0.768f, 0.626f, 0.082f, 0.150f, dyes.Main, 0), Tier(2, 0.640f, 0.553f, 0.130f, 0.170f, dyes.Second, 0.5f),
                Tier(2, 0.567f, 0.482f, 0.150f, 0.189f, dyes.Light, 0)))
            .Close(physique, dyes.Main, dyes.Light);

        // The waves of each tier lie between those of the tier above.
        Cone.Tier Tier(int rings, float top, float hem, float from, float to, Vector3 colour, float shift)
        {
            return new(rings, At, Paint);

            // A shift of 0.5 adds half a wave: at angle 0 the wave is 1 without it and -1 with it.
            float Wave(float turn) => MathF.Cos(turn * Waves + shift * MathF.Tau);

            float Edge(float turn) => hem + 0.004f * Wave(turn);

            Vector3 At(float turn, float down)
            {
                var (sin, cos) = MathF.SinCos(turn);
                // The wave grows with the way down, so a tier starts smooth and ruffles towards
                // its hem.
                var wide = Mix(from, to, MathF.Pow(down, 0.8f)) + 0.009f * down * Wave(turn);
                return new(sin * wide, Mix(top, Edge(turn), down), cos * wide * 0.90f);
            }

            Vector4 Paint(Vector3 place, Vector3 normal)
            {
                // At flattens the depth to 0.9; this undoes it, or the colours would slip against
                // the waves.
                var turn = MathF.Atan2(place.X, place.Z / 0.9f);
                if (place.Y > 0.742f || place.Y < Edge(turn) + 0.0065f) return dyes.Trimming;
                var down = Ramp(top, hem, place.Y);
                var cloth = Cloth.Dyed(colour, (0.5f - 0.5f * Wave(turn)) * down * 0.75f, 0.5f - 0.5f * down);
                // Of the three hems, 0.626 and 0.553 pass and 0.482 doesn't, so the lowest tier
                // stays without stars.
                return hasStars && hem > 0.5f ? StarrySky.At(place, normal, cloth, dyes) : cloth;
            }
        }
    }
}
