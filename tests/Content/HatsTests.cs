using System.Numerics;
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

/// <summary>Checks how everything that is worn on hair fits each hairstyle and each hood.</summary>
public class HatsTests
{
    /// <summary>How far the inside of a hat may be from the hair and still seem to lie on it, in metres.</summary>
    private const float Off = 0.010f;

    /// <summary>How far hair may reach over the outside of a hat, in metres.</summary>
    private const float Over = 0.004f;

    /// <summary>The share of a hat's inside that may float above the hair: ends and corners, which nobody notices.</summary>
    private const float FewFloat = 0.25f;

    /// <summary>The share of a hat's outside that may lie within the hair: ends and corners, which nobody notices.</summary>
    private const float FewSink = 0.20f;

    /// <summary>How far from the middle of the head a hat has to lie on the hair, in metres. Further out is the brim, which stands off.</summary>
    private const float Above = 0.10f;

    /// <summary>Parts that hang from a hat, stand on it or float, and so don't have to fit the hair.</summary>
    private static readonly string[] loose = ["stars", "springs", "beads", "halo"];

    private static readonly Vector3 middle = BodySkeleton.Sockets["Acc_Back"].Place;

    [Fact]
    public void NoHatFloatsOrSinksInOnAnyHead()
    {
        var dresser = new Dresser(ContentBuild.FindRoot());
        Wearable[] hats = [.. Wardrobe.All.Where(static part => part.Slot == "r")];
        Wearable[] heads = [.. Wardrobe.All.Where(static part => part.Slot == "h" || part.Slot == "t" && part.Pieces.Any(static piece => piece.Name == Hoods.Name))];
        var faults = heads.AsParallel().SelectMany(head => hats.Select(hat => (Head: head, Hat: hat))).SelectMany(pair => Judge(dresser, pair.Head, pair.Hat)).OrderDescending().ToArray();

        Assert.NotEmpty(hats);
        Assert.NotEmpty(heads);
        Assert.True(faults.Length == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Length}")));
    }

    private static IEnumerable<string> Judge(Dresser dresser, Wearable head, Wearable hat)
    {
        var textures = hat.Pieces.Select(static piece => piece.Texture).ToHashSet();
        var pieces = dresser.Dress(dresser.Complete([head.Id, hat.Id])).Select(static shot => shot.Piece).ToLookup(piece => textures.Contains(piece.Texture));
        var hair = new Around(pieces[false].Where(static piece => piece.Look is SurfaceLook.Hair or SurfaceLook.Skin || piece.Name is TiedHair.Tie or Hoods.Name));
        float inside = 0, outside = 0, floats = 0, sinks = 0;
        foreach (var piece in pieces[true].Where(static piece => !loose.Contains(piece.Name)))
        {
            for (var t = 0; t < piece.Triangles.Count; t += 3)
            {
                Vector3 a = piece.Place(t) - middle, b = piece.Place(t + 1) - middle, c = piece.Place(t + 2) - middle, at = (a + b + c) / 3;
                var normal = Vector3.Cross(b - a, c - a);
                var (area, facing) = (normal.Length(), Vector3.Dot(Vector3.Normalize(normal), Vector3.Normalize(at)));
                if (facing < -0.6f && (piece.Name != HatFit.Hat || new Vector2(at.X, at.Z).Length() < Above))
                {
                    inside += area;
                    if (at.Length() - hair.ReachAbout(at) > Off) floats += area;
                }
                if (facing > 0.3f)
                {
                    outside += area;
                    if (hair.Reach(at) - at.Length() > Over) sinks += area;
                }
            }
        }
        var cover = new Around(pieces[true].Where(static piece => piece.Name == HatFit.Hat));
        var through = pieces[false].Where(static piece => piece.Look == SurfaceLook.Hair || piece.Name is TiedHair.Tie or Hoods.Name)
            .Sum(piece => piece.Triangles.Distinct().Count(corner => piece.Vertices[corner].Place - middle is var at && cover.Reach(at) is > 0 and var far && at.Length() > far + Over));
        if (through > 0) yield return $"{through} corners of {head.Id} look through {hat.Id}";
        if (floats > FewFloat * inside) yield return $"{floats / inside:P0} of {hat.Id} float above {head.Id}";
        if (sinks > FewSink * outside) yield return $"{sinks / outside:P0} of {hat.Id} lie within {head.Id}";
    }

    /// <summary>How far something reaches from the middle of the head, on all sides.</summary>
    private sealed class Around
    {
        private const int Cells = 48;

        private readonly List<(Vector3 A, Vector3 B, Vector3 C)>[,] triangles = new List<(Vector3, Vector3, Vector3)>[Cells, Cells];

        public Around(IEnumerable<Piece> pieces)
        {
            foreach (var piece in pieces)
            {
                for (var t = 0; t < piece.Triangles.Count; t += 3)
                {
                    Vector3 a = piece.Place(t) - middle, b = piece.Place(t + 1) - middle, c = piece.Place(t + 2) - middle;
                    var (low, high) = (Vector2.Min(Cell(a), Vector2.Min(Cell(b), Cell(c))), Vector2.Max(Cell(a), Vector2.Max(Cell(b), Cell(c))));
                    for (var x = (int)low.X; x <= (int)high.X; x++)
                        for (var y = (int)low.Y; y <= (int)high.Y; y++) (triangles[x, y] ??= []).Add((a, b, c));
                }
            }
        }

        /// <summary>How far something reaches near a direction. Used for hats on single locks of hair, which have gaps between them.</summary>
        public float ReachAbout(Vector3 towards)
        {
            const float near = 0.015f;
            var side = Vector3.Normalize(Vector3.Cross(towards, towards + Vector3.UnitZ)) * near;
            var up = Vector3.Normalize(Vector3.Cross(side, towards)) * near;
            return new[] { default, side, -side, up, -up, (side + up) * 0.7f, (side - up) * 0.7f, (up - side) * 0.7f, (-side - up) * 0.7f }.Max(aside => Reach(towards + aside));
        }

        public float Reach(Vector3 towards)
        {
            var (way, cell) = (Vector3.Normalize(towards), Cell(towards));
            var far = 0f;
            foreach (var (a, b, c) in triangles[(int)cell.X, (int)cell.Y] ?? [])
            {
                // The ray goes through the triangle if it passes on the same side of all three edges.
                float first = Vector3.Dot(way, Vector3.Cross(a, b)), second = Vector3.Dot(way, Vector3.Cross(b, c)), third = Vector3.Dot(way, Vector3.Cross(c, a));
                if (MathF.Min(first, MathF.Min(second, third)) < 0 && MathF.Max(first, MathF.Max(second, third)) > 0) continue;
                var normal = Vector3.Cross(b - a, c - a);
                if (Vector3.Dot(a, normal) / Vector3.Dot(way, normal) is var at && at > far) far = at;
            }
            return far;
        }

        /// <summary>The cell of the map that belongs to a direction. The upper half of the head lies in the middle of the map.</summary>
        private static Vector2 Cell(Vector3 at)
        {
            at = Vector3.Normalize(at);
            var flat = new Vector2(at.X, at.Z) / (1.2f + at.Y);
            return Vector2.Clamp((flat / 2.2f + Vector2.One) * Cells / 2, Vector2.Zero, new(Cells - 1));
        }
    }
}
