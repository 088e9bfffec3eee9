using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Cloth that hangs round the body, with a far side: skirts, coat tails, brims.</summary>
internal static class Cone
{
    private const float thickness = 0.003f, step = 0.01f;

    /// <param name="at">Where the cloth is for a turn round the body, 0 being its front, and a share of the way down.</param>
    /// <param name="from">The turns between which it hangs, if it is open.</param>
    public static Piece Make(string name, int columns, int rings, Func<float, float, Vector3> at, Paint paint, float from = 0, float to = MathF.Tau, float outline = 1)
    {
        var piece = new Piece(name) { Paint = paint };
        foreach (var isInside in (ReadOnlySpan<bool>)[false, true])
        {
            var first = piece.Vertices.Count;
            for (var ring = 0; ring <= rings; ring++)
                for (var i = 0; i <= columns; i++)
                {
                    float turn = from + (to - from) * i / columns, down = (float)ring / rings;
                    var normal = Unit(Vector3.Cross(at(turn, MathF.Min(1, down + step)) - at(turn, MathF.Max(0, down - step)), at(turn + step, down) - at(turn - step, down)));
                    piece.Vertices.Add(new(at(turn, down) - (isInside ? normal * thickness : default), isInside ? -normal : normal)
                    {
                        Openness = isInside ? 0.1f : 1,
                        Outline = isInside ? 0 : outline,
                    });
                }
            piece.Weave(first, columns, rings, isInside);
        }
        return piece;
    }

    /// <summary>Joins rings of vertices, each one more than there are columns.</summary>
    public static void Weave(this Piece piece, int first, int columns, int rings, bool isInside)
    {
        for (var ring = 0; ring < rings; ring++)
            for (var i = 0; i < columns; i++)
            {
                int a = first + ring * (columns + 1) + i, b = a + 1, c = a + columns + 1, d = c + 1;
                piece.Triangles.AddRange(isInside ? [a, b, c, b, d, c] : [a, c, b, b, c, d]);
            }
    }

    public static bool IsInside(Vector3 place, Vector3 normal) => normal.X * place.X + normal.Z * place.Z < 0;
}
