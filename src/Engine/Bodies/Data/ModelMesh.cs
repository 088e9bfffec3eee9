namespace GameLib.Engine;

/// <summary>A named piece of a model that can be shown and hidden by itself.</summary>
/// <param name="Surfaces">For each slot its number among the model's surfaces.</param>
/// <param name="Bones">The bones that move it; none for a stiff one, which stands where its object stands. At most 60.</param>
/// <param name="Vertices">The vertices of all levels of detail.</param>
/// <param name="Levels">The finest first: for portraits, for a dancer beside the board, for crowds. At least one.</param>
public sealed record ModelMesh(string Name, int[] Surfaces, MeshBone[] Bones, BodyVertex[] Vertices, MeshLevel[] Levels)
{
    public const int MaxBones = 60;

    /// <summary>What the renderer has made of the mesh.</summary>
    public IDisposable? DeviceMesh { get; set; }

    /// <summary>The level asked for, or the coarsest that there is.</summary>
    public MeshLevel Level(int level) => Levels[Math.Clamp(level, 0, Levels.Length - 1)];
}
