using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>What lies behind the screens of one section of the game: a place in its colour, a little out of focus.</summary>
/// <param name="Make">Builds the place.</param>
/// <param name="Colour">The colour that all light in it leans to.</param>
public sealed record Section(Func<Place> Make, uint Colour)
{
    /// <summary>Where the picture is taken from.</summary>
    public Vector3 Eye { get; init; } = new(0, 1.12f, 4.6f);

    /// <summary>How much of the place's own colours gives way to the section's.</summary>
    public float Lean { get; init; } = 0.45f;
}
