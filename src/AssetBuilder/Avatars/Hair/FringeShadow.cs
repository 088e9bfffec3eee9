using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The soft-edged shadow that hair throws on the face. The eyes stay clear of it.</summary>
internal static class FringeShadow
{
    /// <summary>The name by which the game knows the shadow, to give it the colour that fits the skin.</summary>
    public const string Name = "shade";

    private const int Size = 256, Blur = 3;

    private const float Strength = 0.28f;

    private static readonly Vector3 light = Unit(new(-0.10f, 0.62f, 0.78f));

    private static readonly Lazy<Vector3[]> surface = new(static () => [.. Enumerable.Range(0, Size * Size).Select(OnFace)]);

    private static readonly Lazy<Piece> head = new(static () => HeadShape.Make(Physique.Girl));

    /// <summary>To the right, as the light sees the head.</summary>
    private static readonly Vector3 right = Unit(Vector3.Cross(Vector3.UnitY, light));

    /// <summary>Upwards, as the light sees the head.</summary>
    private static readonly Vector3 up = Vector3.Cross(light, right);

    public static Piece Of(params ReadOnlySpan<Piece> hair)
    {
        var seen = new bool[Size * Size];
        foreach (var piece in hair)
        {
            for (var t = 0; t < piece.Triangles.Count; t += 3)
                if (piece.Place(t).Z > 0) Fill(seen, OnLight(piece.Place(t)), OnLight(piece.Place(t + 1)), OnLight(piece.Place(t + 2)));
        }

        var texture = new Texture(Size, Size);
        var cover = Blurred(Cast(seen));
        for (var i = 0; i < cover.Length; i++)
        {
            var dark = Strength * Ramp(0.38f, 0.58f, cover[i]) * OffEyes((i % Size + 0.5f) / Size, (i / Size + 0.5f) / Size);
            texture[i] = new(dark);
        }
        var veil = new Piece(Name, SurfaceLook.Veil) { Pull = 0.004f, Texture = texture, Triangles = [.. head.Value.Triangles] };
        veil.Vertices.AddRange(head.Value.Vertices.Select(vertex => vertex with { Uv = vertex.Uv * new Vector2(FaceDrawing.Columns, FaceDrawing.Rows) }));
        return veil.Keep(static place => place is { Z: > 0.01f, Y: > 1.07f and < 1.285f });
    }

    /// <summary>How much of the shadow is left at a place: none on the eyes and the lashes.</summary>
    private static float OffEyes(float x, float y)
    {
        x = MathF.Abs(x - 0.5f) * FaceDrawing.Size * 1000 - 50;
        y = y * FaceDrawing.Size * 1000 - 152;
        return MathF.Min(Ramp(0.88f, 1.02f, Length(x / 29, y / 31)), Ramp(0.8f, 1.1f, Length((x - 32) / 14, (y + 13) / 17)));
    }

    /// <summary>Where a place lies in the picture that the light has of the head.</summary>
    private static Vector2 OnLight(Vector3 place)
    {
        place -= Skull.Centre;
        return (new Vector2(Vector3.Dot(place, right), Vector3.Dot(place, up)) / 0.36f + new Vector2(0.5f)) * Size;
    }

    private static void Fill(bool[] picture, Vector2 a, Vector2 b, Vector2 c)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-5f) return;
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(Size - 1, (int)high.Y); y++)
        {
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(Size - 1, (int)high.X); x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                float first = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area, second = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                if (first >= 0 && second >= 0 && first + second <= 1) picture[y * Size + x] = true;
            }
        }
    }

    /// <summary>For each place on the drawing of a face whether hair stands between it and the light.</summary>
    private static float[] Cast(bool[] seen)
    {
        var mask = new float[Size * Size];
        for (var i = 0; i < mask.Length; i++)
        {
            if (surface.Value[i] is not { Z: > 0 } place) continue;
            var at = OnLight(place);
            if (at.X >= 0 && at.Y >= 0 && at.X < Size && at.Y < Size && seen[(int)at.Y * Size + (int)at.X]) mask[i] = 1;
        }
        return mask;
    }

    private static Vector3 OnFace(int i)
    {
        var place = new Vector3(FaceDrawing.Left + (i % Size + 0.5f) / Size * FaceDrawing.Size, FaceDrawing.Top - (i / Size + 0.5f) / Size * FaceDrawing.Size, 0.14f);
        for (var k = 0; k < 14; k++) place.Z -= MathF.Max(0, HeadShape.Head(place)) * 0.9f;
        return place;
    }

    private static float[] Blurred(float[] mask)
    {
        for (var pass = 0; pass < 4; pass++)
        {
            var (from, to, isDown) = (mask, new float[mask.Length], pass % 2 == 1);
            for (var y = 0; y < Size; y++)
            {
                for (var x = 0; x < Size; x++)
                {
                    var sum = 0f;
                    for (var k = -Blur; k <= Blur; k++)
                        sum += isDown ? from[Math.Clamp(y + k, 0, Size - 1) * Size + x] : from[y * Size + Math.Clamp(x + k, 0, Size - 1)];
                    to[y * Size + x] = sum / (2 * Blur + 1);
                }
            }
            mask = to;
        }
        return mask;
    }
}
