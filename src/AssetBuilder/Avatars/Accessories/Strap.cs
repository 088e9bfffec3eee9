using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// A strap that runs over a shoulder and back under an arm. It is cut for clothes of every thickness, and avatars wear the size that lies
/// on theirs.
/// </summary>
internal static class Strap
{
    /// <summary>The name of a strap's piece. It bends with the clothes that it lies on, even if what it carries is stiff.</summary>
    public const string Name = "sling";

    private const int Steps = 56;

    /// <summary>In metres.</summary>
    private const float HalfWidth = 0.0115f, Thickness = 0.0050f, Slack = 0.0025f;

    /// <param name="shoulder">Where it lies on the shoulder, seen from the front.</param>
    /// <param name="side">Where it goes round the side of the body.</param>
    public static IEnumerable<Piece> Sling(Vector3 colour, Vector2 shoulder, Vector2 side)
    {
        for (var size = 0; size < Girth.Sizes; size++)
        {
            var loose = Girth.Front(size) - Physique.Girl.Chest.Z + Slack;
            // Thick clothes are wider, too.
            var waist = side with { X = side.X + MathF.CopySign(Girth.Front(size) - Girth.Front(0), side.X) };
            yield return Painting.Bake(Sew(place => Cloth.Bodice(Physique.Girl, OnLeft(place), loose, 0.6f), colour, shoulder, waist), 420)
                .Hang(OnSpine).Switched(BodySwitch.Girth, size);
        }
    }

    /// <summary>Lets the strap bend with the back, but not with a raised arm.</summary>
    private static BoneWeights OnSpine(Vector3 place) => Drape.Top(new(0, place.Y, 0));

    private static Piece Sew(Field body, Vector3 colour, Vector2 shoulder, Vector2 side)
    {
        var piece = new Piece(Name) { IsPlain = true, Paint = (_, _) => Colours.Matt(colour) };
        var middle = new Vector3((shoulder + side) / 2, -0.002f);
        var up = new Vector3(Vector2.Normalize(shoulder - side), 0);
        for (var i = 0; i < Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Steps);
            var way = up * cos + Vector3.UnitZ * sin;
            var at = middle + way * Far(body, middle, way);
            var outwards = Unit(Slope(body, at, 0.002f));
            var across = Unit(Vector3.Cross(up * -sin + Vector3.UnitZ * cos, outwards));
            // The corners of the strap's section, from one edge on the cloth over the strap to the other.
            foreach (var (place, high) in (ReadOnlySpan<(float, float)>)[(-1, -Thickness), (-0.9f, Thickness), (0.9f, Thickness), (1, -Thickness)])
                piece.Vertices.Add(new Vertex(at + across * (place * HalfWidth) + outwards * high, Unit(outwards + across * (place * 0.5f))));
            for (var k = 0; k < 3; k++)
            {
                int a = i * 4 + k, b = (i + 1) % Steps * 4 + k;
                piece.Triangles.AddRange([a, a + 1, b, b, a + 1, b + 1]);
            }
        }
        return piece;
    }

    /// <summary>The distance from a place inside a body to its surface.</summary>
    private static float Far(Field body, Vector3 from, Vector3 way)
    {
        float near = 0, far = 0.3f;
        for (var i = 0; i < 16; i++)
        {
            var middle = (near + far) / 2;
            (near, far) = body(from + way * middle) < 0 ? (middle, far) : (near, middle);
        }
        return near;
    }
}
