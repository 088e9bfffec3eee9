using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Shows a mesh of a model. One with bones follows those of the <see cref="Rig"/> above it; a stiff one stands where its
/// object stands.
/// </summary>
public sealed class Solid : Appearance
{
    private SceneObject?[] bones = [];

    public Solid(Model model, ModelMesh mesh)
    {
        Mesh = mesh;
        Surfaces = [.. mesh.Surfaces.Select(i => model.Surfaces[i])];
    }

    public ModelMesh Mesh { get; }

    /// <summary>The surface that covers each slot. The list is the object's own, the surfaces may be shared.</summary>
    public Surface[] Surfaces { get; }

    /// <summary>The figure that it is part of.</summary>
    public Rig? Rig { get; private set; }

    /// <summary>The matrix of each bone, as three rows for x, y and z; a stiff mesh has one matrix. <see cref="Follow"/> updates them.</summary>
    internal Vector4[] Rows { get; private set; } = [];

    /// <summary>Takes the bones of another figure, by name. Parts whose bone the figure lacks stay where the object is.</summary>
    public void Bind(Rig? rig)
    {
        Rig = rig;
        bones = [.. Mesh.Bones.Select(bone => rig?.Find(bone.Name))];
        Rows = new Vector4[3 * Math.Max(1, bones.Length)];
    }

    internal void Follow()
    {
        if (bones.Length == 0) Write(0, Object.ToWorld);
        for (var i = 0; i < bones.Length; i++)
            Write(i, bones[i].Live() is { } bone ? Mesh.Bones[i].FromModel * bone.ToWorld : Object.ToWorld);
    }

    protected override void OnAttach() => Bind(Object.GetAbove<Rig>());

    protected internal override void OnParentChanged(bool keptWorldPlace) => Bind(Object.GetAbove<Rig>());

    private void Write(int bone, in Matrix4x4 place)
    {
        Rows[3 * bone] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        Rows[3 * bone + 1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        Rows[3 * bone + 2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
    }
}
