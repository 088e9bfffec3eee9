using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The colours of a garment: most of it, its second cloth, its trims, and its lightest places.</summary>
internal sealed record Dyes(Vector3 Main, Vector3 Second, Vector3 Trim, Vector3 Light)
{
    /// <summary>How much trims shine by themselves.</summary>
    public float Neon { get; init; }

    public Vector4 Trimming => new(Trim, Neon);

    public static Dyes Of(uint main, uint second, uint trim, uint light, float neon = 0) =>
        new(Colours.Of(main), Colours.Of(second), Colours.Of(trim), Colours.Of(light)) { Neon = neon };
}
