using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>The round pool of light in which a dancer stands.</summary>
/// <param name="Middle">On the floor.</param>
/// <param name="Reach">In metres.</param>
/// <param name="Strength">How much brighter the floor is there.</param>
internal sealed record LightPool(Vector3 Middle, float Reach, float Strength)
{
    /// <summary>By how much the floor is brighter where a ray meets it; 1 for rays that don't.</summary>
    public float At(in Ray ray)
    {
        if (ray.Way.Y >= 0) return 1;
        var off = Vector3.Distance(ray.At(ray.From.Y / -ray.Way.Y), Middle) / Reach;
        var share = Math.Clamp(1.35f - off, 0, 1);
        return 1 + Strength * share * share * (3 - 2 * share);
    }
}
