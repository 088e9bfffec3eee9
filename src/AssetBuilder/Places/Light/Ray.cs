using System.Numerics;

namespace GameLib.AssetBuilder.Places;

public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public Vector3 At(float distance) => From + Way * distance;
}
