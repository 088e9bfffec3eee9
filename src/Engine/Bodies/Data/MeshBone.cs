using System.Numerics;

namespace GameLib.Engine;

/// <summary>A bone that moves a mesh.</summary>
/// <param name="Name">The wearer's bone of that name is taken.</param>
/// <param name="FromModel">From the space of the vertices to that of the bone at rest: for a bone at J without turn, a move by -J.</param>
public readonly record struct MeshBone(string Name, Matrix4x4 FromModel)
{
    /// <summary>A bone that stands unturned at a place of the model.</summary>
    public MeshBone(string name, Vector3 joint) : this(name, Matrix4x4.CreateTranslation(-joint))
    {
    }
}
