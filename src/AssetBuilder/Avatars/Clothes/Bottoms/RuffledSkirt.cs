using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Tiers of ruffles, each wider than the one above, like petals. They may carry stars.</summary>
internal static class RuffledSkirt
{
    private const int columns = 72;

    private readonly record struct Tier(float Top, float Bottom, float Wide, float Flare, int Waves, Vector3 Colour);

    public static Garment Sew(Physique physique, Dyes dyes, bool hasStars = false)
    {
        // Each comes out from under the one above, with room for the waves of both.
        Tier[] tiers =
        [
            new(0.665f, 0.482f, 0.096f, 0.092f, 15, dyes.Light),
            new(0.735f, 0.553f, 0.080f, 0.088f, 13, dyes.Second),
            new(0.768f, 0.626f, 0.082f, 0.068f, 11, dyes.Main),
        ];
        var garment = new Garment();
        foreach (var tier in tiers) garment.Add(Painting.Bake(Cone(tier, Paint), Garment.Density), Drape.Skirt);
        return garment.Close(physique, dyes.Main);

        Vector4 Paint(Tier tier, Vector3 place, Vector3 normal)
        {
            if (normal.X * place.X + normal.Z * place.Z < 0) return Colours.Matt(tier.Colour * 0.62f);
            if (tier.Top > 0.76f && place.Y > 0.742f) return dyes.Trimming;
            var down = Ramp(tier.Top, tier.Bottom, place.Y);
            if (place.Y < Hem(tier, MathF.Atan2(place.X, place.Z)) + 0.0065f) return dyes.Trimming;
            var valley = 0.5f - 0.5f * MathF.Cos(MathF.Atan2(place.X, place.Z / 0.9f) * tier.Waves);
            var cloth = Cloth.Dyed(tier.Colour, valley * down * 0.75f, 0.5f - 0.5f * down);
            return hasStars && tier.Bottom > 0.5f ? StarrySky.At(place, normal, cloth, dyes) : cloth;
        }
    }

    private static float Hem(Tier tier, float turn) => tier.Bottom + 0.004f * MathF.Cos(turn * tier.Waves);

    private static Piece Cone(Tier tier, Func<Tier, Vector3, Vector3, Vector4> paint)
    {
        const int rings = 5;
        var piece = new Piece("skirt") { Paint = (place, normal) => paint(tier, place, normal) };
        foreach (var isInside in (ReadOnlySpan<bool>)[false, true])
        {
            var first = piece.Vertices.Count;
            for (var ring = 0; ring <= rings; ring++)
                for (var i = 0; i <= columns; i++)
                {
                    float turn = i * MathF.Tau / columns, down = (float)ring / rings;
                    var (sin, cos) = MathF.SinCos(turn);
                    var (waveSlope, wave) = MathF.SinCos(turn * tier.Waves);
                    var wide = tier.Wide + tier.Flare * MathF.Pow(down, 0.8f) + 0.010f * down * wave - (isInside ? 0.003f : 0);
                    var normal = Unit(new Vector3(sin, 0.45f, cos) + new Vector3(cos, 0, -sin) * (waveSlope * 0.55f * down));
                    piece.Vertices.Add(new(new(sin * wide, Mix(tier.Top, Hem(tier, turn), down), cos * wide * 0.90f), isInside ? -normal : normal)
                    {
                        Openness = isInside ? 0.1f : 1,
                        Outline = isInside ? 0 : 0.8f,
                    });
                }
            piece.Weave(first, columns, rings, isInside);
        }
        return piece;
    }
}
