using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A simple solid of one material.</summary>
public abstract class Thing(Matter matter) : Solid
{
    protected const float Near = 1e-3f;

    public Matter Matter { get; } = matter;

    /// <summary>The thing's number within its place.</summary>
    public int Number { get; set; }

    /// <summary>Whether it throws a shadow on the place where the ray begins. Things that glow throw none.</summary>
    public sealed override bool Hides(in Ray ray, float distance)
    {
        var hit = new Hit { Distance = distance };
        return Matter.Glow == Vector3.Zero && Meets(ray, ref hit);
    }
}
