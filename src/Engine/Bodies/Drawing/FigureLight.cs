using System.Numerics;

namespace GameLib.Engine;

/// <summary>The light that a camera sees bodies in. Colours run from 0 to 1.</summary>
/// <param name="Key">On what the light falls.</param>
/// <param name="Shadow">On what it doesn't reach.</param>
/// <param name="RightRim">Along the edges, from behind.</param>
/// <param name="LeftRim">From the other side.</param>
public readonly record struct FigureLight(Vector3 Key, Vector3 Shadow, Vector3 RightRim, Vector3 LeftRim)
{
    /// <summary>White, with a cyan and a pink rim.</summary>
    public static readonly FigureLight Studio = new(Vector3.One, Vector3.One, new(0.2625f, 0.66f, 0.75f), new(0.65f, 0.2925f, 0.5525f));

    /// <summary>How bright the rims are; 1 as they are given.</summary>
    public float Rims { get; init; } = 1;

    /// <summary>How much of a figure a polished floor shows, 0 for none, and how high that floor lies.</summary>
    public float Polish { get; init; }

    /// <inheritdoc cref="Polish"/>
    public float Floor { get; init; }
}
