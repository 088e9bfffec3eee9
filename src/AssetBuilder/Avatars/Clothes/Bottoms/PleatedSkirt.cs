using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A short pleated skirt with stripes at the hem.</summary>
internal static class PleatedSkirt
{
    private const int pleats = 24;

    private static readonly (float Height, float Wide, float Deep, float Pleat)[] rings =
    [
        (0.768f, 0.081f, 0.065f, 0), (0.735f, 0.088f, 0.073f, 0.004f), (0.712f, 0.097f, 0.082f, 0.010f), (0.680f, 0.110f, 0.096f, 0.016f),
        (0.632f, 0.131f, 0.117f, 0.021f), (0.568f, 0.156f, 0.141f, 0.025f), (0.486f, 0.182f, 0.166f, 0.028f),
    ];

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Painting.Bake(Cone(Paint), Garment.Density), Drape.Skirt)
            .Close(physique, dyes.Main);

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            if (normal.X * place.X + normal.Z * place.Z < 0) return Colours.Matt(dyes.Second * 0.8f);
            if (place.Y > 0.742f) return Colours.Matt(dyes.Second);
            var around = MathF.Atan2(place.X / 0.166f, place.Z / 0.150f) / MathF.Tau * pleats + 0.5f;
            around -= MathF.Floor(around);
            var isStripe = place.Y is < 0.519f and > 0.510f or < 0.503f;
            var colour = isStripe ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.73f, 0.52f, place.Y) * 0.5f);
            var shade = around < 0.05f ? 0.52f : around < 0.30f ? 0.74f : Mix(0.90f, 1, Ramp(0.30f, 0.55f, around));
            return new(colour.X * shade, colour.Y * shade, colour.Z * Mix(1, shade, 0.75f), colour.W);
        }
    }

    private static Piece Cone(Paint paint)
    {
        const int columns = pleats * 2;
        var piece = new Piece("skirt") { Paint = paint };
        foreach (var isInside in (ReadOnlySpan<bool>)[false, true])
        {
            var first = piece.Vertices.Count;
            foreach (var (height, wide, deep, pleat) in rings)
                for (var i = 0; i <= columns; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / columns);
                    var fold = i % 2 == 0 ? 1 : -1;
                    var size = 1 + pleat * fold - (isInside ? 0.03f : 0);
                    var normal = Unit(Unit(new Vector3(sin, 0.3f, cos)) + new Vector3(cos, 0, -sin) * (pleat == 0 ? 0 : fold * 0.22f));
                    piece.Vertices.Add(new(new(sin * wide * size, height, cos * deep * size), isInside ? -normal : normal)
                    {
                        Openness = isInside ? 0.1f : 1,
                        Outline = isInside ? 0 : 1,
                    });
                }
            piece.Weave(first, columns, rings.Length - 1, isInside);
        }
        return piece;
    }
}
