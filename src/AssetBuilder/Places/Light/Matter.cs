using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>The material of a thing. Colours are light: 1 is white paper in full light, and glow may be brighter.</summary>
/// <param name="Colour">The share of the light that it returns.</param>
public sealed record Matter(Vector3 Colour)
{
    public Matter(uint rgb) : this(Lamp.Colour(rgb))
    {
    }

    /// <summary>The light that it gives off by itself.</summary>
    public Vector3 Glow { get; init; }

    /// <summary>How much it mirrors when seen from straight above. Seen at a flatter angle, it always mirrors more.</summary>
    public float Gloss { get; init; }

    /// <summary>How much the mirrored picture is smeared.</summary>
    public float Rough { get; init; } = 0.05f;

    /// <summary>Changes the colour from place to place; glow is changed with it.</summary>
    public Func<Vector3, Vector3>? Pattern { get; init; }

    /// <summary>A material that shines in a colour.</summary>
    public static Matter Neon(uint rgb, float strength = 2.2f) => new(Vector3.Zero) { Glow = Lamp.Colour(rgb) * strength };
}
