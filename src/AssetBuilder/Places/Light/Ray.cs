using System.Numerics;

namespace GameLib.AssetBuilder.Places;

public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    /// <summary>How far the ray goes for each metre along each axis.</summary>
    public Vector3 PerMetre { get; } = Vector3.One / Way;

    public Vector3 At(float distance) => From + Way * distance;
}
