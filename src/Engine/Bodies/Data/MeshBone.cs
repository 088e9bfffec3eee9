using System.Numerics;

namespace GameLib.Engine;

/// <summary>A bone that moves a mesh.</summary>
/// <param name="Name">The name of the wearer's bone.</param>
/// <param name="FromModel">Leads from the space of the vertices to that of the bone at rest: for an unturned bone at J, a move by -J.</param>
public readonly record struct MeshBone(string Name, Matrix4x4 FromModel)
{
    /// <summary>A bone that stands unturned at a place of the model.</summary>
    public MeshBone(string name, Vector3 joint) : this(name, Matrix4x4.CreateTranslation(-joint))
    {
    }
}
