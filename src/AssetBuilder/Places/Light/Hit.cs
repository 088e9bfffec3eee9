using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Where a ray meets a thing.</summary>
public record struct Hit(float Distance, Vector3 Normal, Thing Thing)
{
    /// <summary>The colour of the place, when the thing has a picture of its own, and how much it shines.</summary>
    public Vector4? Paint { get; set; }

    public readonly Matter Matter => Thing.Matter;
}
