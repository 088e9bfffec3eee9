using System.Numerics;

namespace GameLib.Engine;

/// <summary>What single drawn objects and whole groups have in common: a tint, a drawing order and layers.</summary>
public abstract class Appearance : Component, ITinted
{
    public Vector4 Tint { get; set; } = Vector4.One;

    /// <summary>Higher ones lie on top. Every <see cref="DrawGroup"/> above adds its own.</summary>
    public int Order { get; set => Change(ref field, value); }

    /// <summary>Which cameras see it, a bit for each layer; 0 for the layers of the group above.</summary>
    public uint Layers { get; set => Change(ref field, value); }

    private void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        ChangeTree();
    }
}
