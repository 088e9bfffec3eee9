using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A check woven of the garment's colours.</summary>
internal static class Tartan
{
    /// <param name="x">In squares of the check, like <paramref name="y"/>.</param>
    public static Vector4 At(float x, float y, Dyes dyes)
    {
        x -= MathF.Floor(x);
        y -= MathF.Floor(y);
        var colour = Vector3.Lerp(dyes.Main, dyes.Second, (x < 0.40f ? 0.5f : 0) + (y < 0.40f ? 0.5f : 0));
        if (MathF.Abs(x - 0.70f) < 0.045f || MathF.Abs(y - 0.70f) < 0.045f) colour = Vector3.Lerp(colour, dyes.Light, 0.75f);
        if (MathF.Abs(x - 0.20f) < 0.030f || MathF.Abs(y - 0.20f) < 0.030f) colour = Vector3.Lerp(colour, dyes.Trim, 0.85f);
        return new(colour, 0);
    }
}
