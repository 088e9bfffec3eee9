using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A short pleated skirt with stripes at the hem, and shorts under it that keep every leap decent.</summary>
internal static class PleatedSkirt
{
    private const int pleats = 24;

    private static readonly (float Height, float Wide, float Deep, float Pleat)[] rings =
    [
        (0.768f, 0.081f, 0.065f, 0), (0.735f, 0.088f, 0.073f, 0.004f), (0.712f, 0.097f, 0.082f, 0.010f), (0.680f, 0.110f, 0.096f, 0.016f),
        (0.640f, 0.129f, 0.115f, 0.021f), (0.594f, 0.150f, 0.135f, 0.025f), (0.542f, 0.172f, 0.156f, 0.028f),
    ];

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Painting.Bake(Cone(Paint), Garment.Density), Drape.Skirt)
            .Add(Shorts(physique, dyes.Second), Drape.Body);

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            if (normal.X * place.X + normal.Z * place.Z < 0) return Colours.Matt(dyes.Second * 0.8f);
            if (place.Y > 0.742f) return Colours.Matt(dyes.Second);
            var around = MathF.Atan2(place.X / 0.166f, place.Z / 0.150f) / MathF.Tau * pleats + 0.5f;
            around -= MathF.Floor(around);
            var isStripe = place.Y is < 0.574f and > 0.565f or < 0.558f;
            var colour = isStripe ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.73f, 0.57f, place.Y) * 0.5f);
            var shade = around < 0.05f ? 0.52f : around < 0.30f ? 0.74f : Mix(0.90f, 1, Ramp(0.30f, 0.55f, around));
            return new(colour.X * shade, colour.Y * shade, colour.Z * Mix(1, shade, 0.75f), colour.W);
        }
    }

    /// <summary>Tight cloth from the waist to the top of the thighs. It also closes the skirt above, when a short top rises.</summary>
    public static Piece Shorts(Physique physique, Vector3 colour)
    {
        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var legs = Common(physique.Leg(at) - 0.005f, 0.540f - at.Y, 0.004f);
            var hips = Join(legs, Ellipsoid(at, new(0, 0.668f, 0), physique.Hips + new Vector3(0.003f)), 0.03f);
            return Common(Join(hips, physique.Torso(place, 0.005f), 0.01f), at.Y - 0.805f, 0.006f);
        }
        return Painting.Bake(Mesher.Mesh(new("shorts") { Shape = Shape, Paint = (_, _) => Colours.Matt(colour) },
            new(-0.16f, 0.51f, -0.11f), new(0.16f, 0.83f, 0.11f), 0.007f, 520), Garment.Density * 0.25f);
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
