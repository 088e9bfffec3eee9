using System.Numerics;

namespace GameLib.Engine;

/// <summary>The shader's parameters for a <see cref="Material"/>. Equal looks are drawn together, even if their materials differ.</summary>
public readonly record struct Look(float Grey, float Strength, float Flash, Vector4 FlashColour, bool IsOpaque = false)
{
    public bool IsPlain => this with { IsOpaque = false } == default;

    public static Look Of(Material? material) =>
        material == null ? default
        : new(material.Grey, material.Strength, material.Flash, material.Flash == 0 ? default : material.FlashColour, material.Blend == Blend.Replace);
}
