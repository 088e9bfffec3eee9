using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Turns the shapes of tops, collars and buttons into finished pieces.</summary>
internal static class Tailor
{
    public static Piece Body(Field shape, Paint paint, int triangles = 2600, float ink = 0.006f, string name = "top") => Painting.Bake(
        Mesher.Mesh(new(name) { Shape = Openings.Top(shape), Paint = Openings.Top(paint), Ink = ink }, new(-0.44f, 0.56f, -0.19f), new(0.44f, 1.07f, 0.18f), 0.0062f, triangles), Garment.Density);

    /// <summary>Collars and other small things round the neck.</summary>
    public static Piece Neck(string name, Field shape, Paint paint, int triangles = 640, float ink = 0) => Painting.Bake(
        Mesher.Mesh(new(name) { Shape = shape, Paint = paint, Ink = ink }, new(-0.17f, 0.82f, -0.18f), new(0.17f, 1.08f, 0.16f), 0.0042f, triangles), Garment.Density);

    /// <summary>Buttons, strings and the like, in a box round their middle.</summary>
    public static Piece Small(string name, Field shape, Paint paint, Vector3 middle, Vector3 half, int triangles, float cell = 0.003f) => Painting.Bake(
        Mesher.Mesh(new(name) { Shape = shape, Paint = paint }, middle - half, middle + half, cell, triangles, 0.03f, 0.002f), Garment.Density);
}
