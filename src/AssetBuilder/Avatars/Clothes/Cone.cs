using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Cloth that hangs round the body: skirts, coat tails, tulle. Its inner side is the same cloth in shade.</summary>
internal static class Cone
{
    private const float Step = 0.01f;

    /// <summary>How far the inner side lies behind the outer one at a hem, in metres.</summary>
    private const float HemThickness = 0.003f;

    /// <summary>How far the inner side lies behind the outer one at the upper end, in metres. If it were closer, it would come through in folds.</summary>
    private const float Thickness = 0.007f;

    /// <summary>
    /// How far the inner side of a skirt lies behind the outer one at its upper end, which the lining hides, in metres. If it were closer,
    /// it would come through in folds.
    /// </summary>
    private const float HiddenThickness = 0.014f;

    /// <summary>
    /// The inner side takes its colour from this much further up on the cloth, in metres, since trims at the hem are sewn on the outer side
    /// only.
    /// </summary>
    private const float Up = 0.030f;

    /// <summary>The inner side takes its colour from a place nearer to the body's middle, at this share of the distance.</summary>
    private const float Inwards = 0.88f;

    /// <summary>One of a skirt's tiers.</summary>
    /// <param name="At">Gives the place of the cloth for an angle round the body, in radians from its front, and a share of the way down.</param>
    public readonly record struct Tier(int Rings, Func<float, float, Vector3> At, Paint Paint);

    /// <param name="at">Gives the place of the cloth, as in a <see cref="Tier"/>.</param>
    /// <param name="from">The angle at which the cloth begins, if it is open; <paramref name="to"/> is the one at which it ends.</param>
    public static Piece Make(string name, int columns, int rings, Func<float, float, Vector3> at, Paint paint, float from = 0, float to = MathF.Tau, float outline = 1)
    {
        var piece = Cut(name, paint);
        piece.Weave(columns, rings, at, from, to, outline: outline);
        piece.Weave(columns, rings, at, from, to, Thickness);
        return piece;
    }

    /// <summary>
    /// A skirt of tiers, from the uppermost. Each is sewn to the next right under its hem, so that nothing gapes between them, however they
    /// fall. The inner side ends where the lining hides it.
    /// </summary>
    public static IEnumerable<Piece> Skirt(int columns, params Tier[] tiers)
    {
        for (var i = 0; i < tiers.Length; i++)
        {
            var (rings, at, paint) = tiers[i];
            var piece = Cut("skirt", paint);
            if (i > 0) piece.Seam(columns, tiers[i - 1].At, at);
            piece.Weave(columns, rings, at, 0, MathF.Tau);
            if (i == tiers.Length - 1)
            {
                var hidden = rings - 1;
                while (hidden > 0 && Enumerable.Range(0, columns).Any(column => at(column * MathF.Tau / columns, (float)hidden / rings).Y < UnderShorts.Hem)) hidden--;
                piece.Weave(columns, rings - hidden, (turn, down) => at(turn, Mix((float)hidden / rings, 1, down)), 0, MathF.Tau, HiddenThickness);
            }
            yield return Painting.Bake(piece, Garment.Density).Hang(Drape.Skirt);
        }
    }

    private static Piece Cut(string name, Paint paint) =>
        new(name)
        {
            Paint = (place, normal) => normal.X * place.X + normal.Z * place.Z < 0
            ? Lining.Shaded(paint(new(place.X * Inwards, place.Y + Up, place.Z * Inwards), -normal)) : paint(place, normal)
        };

    /// <summary>The seam from a tier's hem in to the top of the next. On a lap it turns up and takes the light like the cloth itself.</summary>
    private static void Seam(this Piece piece, int columns, Func<float, float, Vector3> above, Func<float, float, Vector3> below)
    {
        foreach (var isHem in (ReadOnlySpan<bool>)[false, true])
        {
            for (var i = 0; i <= columns; i++)
            {
                var turn = MathF.Tau * i / columns;
                var (sin, cos) = MathF.SinCos(turn);
                piece.Vertices.Add(new(isHem ? above(turn, 1) : below(turn, 0), Unit(new(sin * 0.2f, -1, cos * 0.2f))) { Openness = 0.6f, Outline = 0 });
            }
        }
        piece.Weave(0, columns, 1, isInside: true);
    }

    /// <param name="depth">How far the inner side lies behind the cloth at its upper end; null to make the outer side.</param>
    private static void Weave(this Piece piece, int columns, int rings, Func<float, float, Vector3> at, float from, float to, float? depth = null, float outline = 1)
    {
        var first = piece.Vertices.Count;
        for (var ring = 0; ring <= rings; ring++)
        {
            for (var i = 0; i <= columns; i++)
            {
                float turn = from + (to - from) * i / columns, down = (float)ring / rings;
                var normal = Unit(Vector3.Cross(at(turn, MathF.Min(1, down + Step)) - at(turn, MathF.Max(0, down - Step)), at(turn + Step, down) - at(turn - Step, down)));
                // Only at its edges does the cloth have an outline close behind it. Elsewhere the outline lies further back, or it would show in
                // folds.
                var isEdge = ring == rings || to - from < MathF.Tau && (i == 0 || i == columns);
                piece.Vertices.Add(depth is { } deep ? new(at(turn, down) - normal * Mix(deep, HemThickness, down), -normal) { Openness = 0.1f, Outline = 0 }
                    : new(at(turn, down), normal) { Outline = isEdge ? outline : -outline });
            }
        }
        piece.Weave(first, columns, rings, isInside: depth != null);
    }

    /// <summary>Joins rings of vertices by triangles. Each ring has one vertex more than there are columns.</summary>
    public static void Weave(this Piece piece, int first, int columns, int rings, bool isInside)
    {
        for (var ring = 0; ring < rings; ring++)
        {
            for (var i = 0; i < columns; i++)
            {
                int a = first + ring * (columns + 1) + i, b = a + 1, c = a + columns + 1, d = c + 1;
                piece.Triangles.AddRange(isInside ? [a, b, c, b, d, c] : [a, c, b, b, c, d]);
            }
        }
    }
}
