using System.Numerics;

namespace GameLib.Engine;

/// <summary>The light that a camera sees bodies in. Colours run from 0 to 1.</summary>
/// <param name="Key">The colour of the main light.</param>
/// <param name="Shadow">The colour where the main light doesn't reach.</param>
/// <param name="RightRim">The colour of the edges that are lit from behind on the right.</param>
/// <param name="LeftRim">The colour of the edges that are lit from behind on the left.</param>
public readonly record struct FigureLight(Vector3 Key, Vector3 Shadow, Vector3 RightRim, Vector3 LeftRim)
{
    /// <summary>White, with a cyan and a pink rim.</summary>
    public static readonly FigureLight Studio = new(Vector3.One, Vector3.One, new(0.2625f, 0.66f, 0.75f), new(0.65f, 0.2925f, 0.5525f));

    /// <summary>A factor on the brightness of the rims.</summary>
    public float Rims { get; init; } = 1;

    /// <summary>A polished floor: how strongly it reflects figures, 0 for not at all, and how high it lies.</summary>
    public float Polish { get; init; }

    /// <inheritdoc cref="Polish"/>
    public float Floor { get; init; }

    /// <summary>Where the main light and the two rims come from, for a camera with these axes.</summary>
    public static (Vector3 Key, Vector3 RightRim, Vector3 LeftRim) Directions(Vector3 right, Vector3 up, Vector3 forward) => (
        Vector3.Normalize(right * -0.45f + up * 0.62f - forward * 0.75f),
        Vector3.Normalize(right * 0.8f + up * 0.35f + forward * 0.45f),
        Vector3.Normalize(right * -0.85f + up * 0.1f + forward * 0.5f));
}
