namespace GameLib.AssetBuilder.Places;

/// <summary>What a ray can meet: a thing, or many that stand together.</summary>
public abstract class Solid
{
    /// <summary>A box around it.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Finds where the ray first meets it, if that is nearer than what was already found.</summary>
    public abstract bool Meets(in Ray ray, ref Hit hit);

    /// <summary>Whether it throws a shadow on where the ray begins, from a lamp at that distance.</summary>
    public abstract bool Hides(in Ray ray, float distance);
}
