using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A simple solid that a ray can meet.</summary>
public abstract class Thing(Matter matter)
{
    protected const float Near = 1e-3f;

    public Matter Matter { get; } = matter;

    /// <summary>A box around it.</summary>
    public abstract (Vector3 Low, Vector3 High) Bounds { get; }

    /// <summary>Finds the first meeting that is nearer than the one already found.</summary>
    public abstract bool Meets(in Ray ray, ref Hit hit);
}
