using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The soft-edged shadow that hair throws on the face. The eyes stay clear of it.</summary>
internal static class FringeShadow
{
    private const int size = 256, blur = 3;

    /// <summary>Over any skin this looks like shade.</summary>
    private static readonly Vector3 shade = new(0.72f, 0.06f, 0.16f);

    private const float strength = 0.28f;

    private static readonly Vector3 light = Unit(new(-0.10f, 0.62f, 0.78f));

    private static readonly Lazy<Piece> head = new(static () => HeadShape.Make("shade", Physique.Girl));

    private readonly record struct Triangle(Vector3 Corner, Vector3 First, Vector3 Second);

    public static Piece Of(params ReadOnlySpan<Piece> hair)
    {
        var triangles = new List<Triangle>();
        foreach (var piece in hair)
            for (var t = 0; t < piece.Triangles.Count; t += 3)
                if (piece.Place(t).Z > 0) triangles.Add(new(piece.Place(t), piece.Place(t + 1) - piece.Place(t), piece.Place(t + 2) - piece.Place(t)));

        var texture = new Texture(size, size);
        var cover = Blurred(Cast(triangles));
        for (var i = 0; i < cover.Length; i++)
        {
            var dark = strength * Ramp(0.38f, 0.58f, cover[i]) * OffEyes((i % size + 0.5f) / size, (i / size + 0.5f) / size);
            texture.Texels[i] = new(shade * dark, dark);
        }
        var veil = new Piece("shade", SurfaceLook.Veil) { Pull = 0.004f, Texture = texture, Triangles = [.. head.Value.Triangles] };
        veil.Vertices.AddRange(head.Value.Vertices.Select(vertex => vertex with { Uv = vertex.Uv * new Vector2(FaceDrawing.Columns, FaceDrawing.Rows) }));
        return veil.Keep(static place => place is { Z: > 0.01f, Y: > 1.07f and < 1.285f });
    }

    private static float OffEyes(float x, float y)
    {
        x = MathF.Abs(x - 0.5f) * FaceDrawing.Size * 1000 - 50;
        y = y * FaceDrawing.Size * 1000 - 152;
        return Ramp(0.88f, 1.02f, Length(x / 29, y / 31));
    }

    private static float[] Cast(List<Triangle> triangles)
    {
        var mask = new float[size * size];
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                var place = new Vector3(FaceDrawing.Left + (x + 0.5f) / size * FaceDrawing.Size, FaceDrawing.Top - (y + 0.5f) / size * FaceDrawing.Size, 0.14f);
                for (var i = 0; i < 14; i++) place.Z -= MathF.Max(0, HeadShape.Head(place)) * 0.9f;
                if (place.Z > 0 && triangles.Exists(triangle => Hits(triangle, place))) mask[y * size + x] = 1;
            }
        });
        return mask;
    }

    private static bool Hits(Triangle triangle, Vector3 from)
    {
        var cross = Vector3.Cross(light, triangle.Second);
        var slope = Vector3.Dot(triangle.First, cross);
        if (MathF.Abs(slope) < 1e-9f) return false;
        var way = from - triangle.Corner;
        var u = Vector3.Dot(way, cross) / slope;
        if (u is < 0 or > 1) return false;
        var other = Vector3.Cross(way, triangle.First);
        var v = Vector3.Dot(light, other) / slope;
        return v >= 0 && u + v <= 1 && Vector3.Dot(triangle.Second, other) / slope > 0;
    }

    private static float[] Blurred(float[] mask)
    {
        for (var pass = 0; pass < 4; pass++)
        {
            var (from, to, isDown) = (mask, new float[mask.Length], pass % 2 == 1);
            for (var y = 0; y < size; y++)
                for (var x = 0; x < size; x++)
                {
                    var sum = 0f;
                    for (var k = -blur; k <= blur; k++)
                        sum += isDown ? from[Math.Clamp(y + k, 0, size - 1) * size + x] : from[y * size + Math.Clamp(x + k, 0, size - 1)];
                    to[y * size + x] = sum / (2 * blur + 1);
                }
            mask = to;
        }
        return mask;
    }
}
