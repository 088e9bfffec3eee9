using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

internal static class Solids
{
    private const float Density = 620;

    /// <summary>A stiff thing that goes with one bone, in a box round its middle.</summary>
    /// <param name="cell">The size of a cell of the grid that its mesh is made from, in metres.</param>
    public static Piece Make(Bone bone, string name, Field shape, Paint paint, Vector3 middle, Vector3 half, int triangles, float cell = 0.0052f) =>
        Painting.Bake(Mesher.Mesh(new(name) { Shape = shape, Paint = paint }, middle - half, middle + half, cell, triangles, 0.04f, 0.003f), Density)
            .Hang(_ => BoneWeights.Of(bone));
}
