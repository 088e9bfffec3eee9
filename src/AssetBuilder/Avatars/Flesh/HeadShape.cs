using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Head and neck. All faces are drawn on the same head; only the neck differs.</summary>
internal static class HeadShape
{
    public static float Head(Vector3 place)
    {
        var at = OnLeft(place);
        var d = Ellipsoid(at, new(0, 1.200f, -0.008f), new(0.112f, 0.116f, 0.116f));
        d = Join(d, Ellipsoid(at, new(0, 1.132f, 0.020f), new(0.093f, 0.066f, 0.085f)), 0.05f); // cheeks
        d = Join(d, Ellipsoid(at, new(0, 1.084f, 0.052f), new(0.038f, 0.030f, 0.039f)), 0.048f); // chin
        d = Common(d, -Ellipsoid(at, new(0.050f, 1.157f, 0.136f), new(0.036f, 0.032f, 0.026f)), 0.03f); // eyes lie a little deep
        d = Join(d, Ellipsoid(at, new(0, 1.118f, 0.103f), new(0.006f, 0.008f, 0.010f)), 0.016f); // nose
        return Join(d, Ellipsoid(at, new(0.107f, 1.145f, -0.006f), new(0.011f, 0.026f, 0.018f)), 0.008f); // ears
    }

    public static float HeadAndNeck(Vector3 place, Physique physique) =>
        Join(Head(place), Limb(place, new(0, 0.93f, -0.010f), new(0, 1.09f, -0.004f), physique.Neck * 1.1f, physique.Neck), 0.018f);

    private static readonly Moulds<Physique> heads = new(Model);

    /// <summary>The head of a physique. All faces of one sex share its form.</summary>
    public static Piece Make(Physique physique) => heads.Cast(physique);

    private static Piece Model(Physique physique)
    {
        var piece = Mesher.Mesh(new("face", SurfaceLook.Skin) { Shape = place => HeadAndNeck(place, physique), HasMoods = true },
            new(-0.14f, 0.87f, -0.15f), new(0.14f, 1.34f, 0.15f), 0.0055f, 2600, 0.03f);
        foreach (ref var vertex in piece.Span)
        {
            vertex.Weights = Drape.Head(vertex.Place);
            // The face is lit as if it were as smooth as an egg, so that it has clean shadows.
            var (place, egg) = (vertex.Place, Unit((vertex.Place - new Vector3(0, 1.17f, -0.02f)) / new Vector3(0.11f, 0.14f, 0.12f)));
            if (place is { Y: > 1.05f, Z: > 0 }) vertex.Normal = Unit(Vector3.Lerp(vertex.Normal, egg, 0.8f * Ramp(1.055f, 1.08f, place.Y)));
        }
        ProjectFace(piece);
        return piece;
    }

    /// <summary>The drawing is laid on from the front. The back of the head takes an empty corner of it.</summary>
    private static void ProjectFace(Piece piece)
    {
        var behind = new Dictionary<int, int>();
        foreach (ref var vertex in piece.Span) vertex.Uv = OnSheet((vertex.Place.X - FaceDrawing.Left) / FaceDrawing.Size, (FaceDrawing.Top - vertex.Place.Y) / FaceDrawing.Size);
        for (var t = 0; t < piece.Triangles.Count; t += 3)
        {
            if (piece.Place(t).Z > 0 || piece.Place(t + 1).Z > 0 || piece.Place(t + 2).Z > 0) continue;
            for (var k = t; k < t + 3; k++)
            {
                if (!behind.TryGetValue(piece.Triangles[k], out var twin))
                {
                    twin = behind[piece.Triangles[k]] = piece.Copy(piece.Triangles[k]);
                    piece.Span[twin].Uv = OnSheet(0, 0);
                }
                piece.Triangles[k] = twin;
            }
        }
    }

    private static Vector2 OnSheet(float x, float y) =>
        Vector2.Clamp(new(x, y), new(0.01f), new(0.99f)) / new Vector2(FaceDrawing.Columns, FaceDrawing.Rows);
}
