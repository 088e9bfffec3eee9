using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// How a text looks. Screens share a few and vary them: <c>title with { Colour = gold }</c>. A number alone is a
/// plain white text of that size.
/// </summary>
public sealed record TextStyle(float Size = 28)
{
    public Vector4 Colour { get; init; } = Vector4.One;

    /// <summary>How far the outline reaches out from the letters; 0 for none.</summary>
    public float Outline { get; init; }

    public Vector4 OutlineColour { get; init; } = new(0, 0, 0, 1);

    /// <summary>The distance of two lines, as a multiple of the font's own.</summary>
    public float LineSpacing { get; init; } = 1;

    public static implicit operator TextStyle(float size) => new(size);
}
