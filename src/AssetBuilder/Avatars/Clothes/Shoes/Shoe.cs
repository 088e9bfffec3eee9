using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// The base of all shoes. They are made on a last for the left foot, and mirrored for the right one. Places on the last are those on a
/// small natural foot.
/// </summary>
internal static class Shoe
{
    /// <summary>How much larger than life shoes are, to ground a dancer.</summary>
    public const float Size = 1.19f;

    private static readonly Vector3 ankle = Skeleton.Joint(Bone.FootL);

    /// <summary>Where a place on the avatar lies on the last, which leans with the leg above the ankle.</summary>
    public static Vector3 OnLast(Vector3 place) =>
        (place - ankle with { X = ankle.X + Physique.Spread(MathF.Max(place.Y, ankle.Y)) - Physique.Spread(ankle.Y), Y = 0 }) / Size - new Vector3(0.003f, 0, 0);

    /// <summary>The outline of the sole from above.</summary>
    public static float Print(Vector3 at, float grow) => Limb(at with { Y = 0 }, new(0, 0, -0.028f), new(0.002f, 0, 0.070f), 0.034f + grow, 0.041f + grow);

    public static float Upper(Vector3 at, float shaft)
    {
        var d = Join(Ellipsoid(at, new(0.002f, 0.036f, 0.060f), new(0.037f, 0.034f, 0.046f)), Limb(at, new(0, 0.046f, -0.024f), new(0, 0.050f, 0.022f), 0.032f, 0.031f), 0.03f);
        if (shaft > 0.08f) d = Join(d, Limb(at, new(0, 0.055f, -0.012f), new(0, shaft, -0.008f), 0.033f, 0.035f), 0.025f);
        return Common(OverInstep(d, at, MathF.Min(shaft + 0.010f, 0.112f)), at.Y - shaft, 0.008f);
    }

    /// <summary>Makes room in front of the ankle, where a sock would come through.</summary>
    public static float OverInstep(float shape, Vector3 at, float top = 0.112f) => Join(shape, Limb(at, new(0, 0.064f, 0.040f), new(0, top, 0.022f), 0.016f, 0.015f), 0.012f);

    public static Piece Part(string name, Field shape, int triangles, Paint paint, float low = -0.02f)
    {
        paint = Openings.Shoe(paint);
        return Painting.Bake(
            Mesher.Mesh(new(name) { Shape = place => shape(OnLast(place)) * Size, Paint = (place, normal) => paint(OnLast(place), normal) },
                new(ankle.X - 0.09f, low, -0.12f), new(ankle.X + 0.09f, 0.33f, 0.18f), 0.0046f, triangles, 0.05f, 0.0025f), Garment.Density * 1.15f).Hang(Drape.Shoe);
    }

    /// <summary>Laces on the instep. They are moved back from the front until they touch the upper.</summary>
    public static Piece Laces(Vector4 colour, float shaft, float first, int count) =>
        Laces(colour, [.. Enumerable.Range(0, count).Select(i => Drop(new(0, first + i * 0.0145f, 0.12f), -Vector3.UnitZ, shaft))]);

    /// <summary>Laces on low shoes, which lie flat. They are moved down from above until they touch the upper.</summary>
    public static Piece FlatLaces(Vector4 colour, float shaft, int count) =>
        Laces(colour, [.. Enumerable.Range(0, count).Select(i => Drop(new(0, 0.12f, 0.076f - i * 0.0145f), -Vector3.UnitY, shaft))]);

    private static Piece Laces(Vector4 colour, Vector3[] rows) =>
        Part("laces", at => rows.Min(row => Limb(at, row - new Vector3(0.014f, 0.003f, 0), row + new Vector3(0.014f, -0.003f, 0), 0.0056f, 0.0056f)), 180, (_, _) => colour);

    /// <summary>The parts of both shoes, made from those of the left one.</summary>
    public static IEnumerable<Piece> Both(params Piece[] left) => left.Concat(left.Select(piece => piece.Mirrored(piece.Name + "_r")));

    private static Vector3 Drop(Vector3 at, Vector3 towards, float shaft)
    {
        for (var i = 0; i < 40; i++) at += towards * MathF.Max(0, Upper(at, shaft)) * 0.8f;
        return at;
    }
}
