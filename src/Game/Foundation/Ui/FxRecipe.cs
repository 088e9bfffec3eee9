namespace GameLib.Foundation;

/// <summary>One effect: particles in layers, and perhaps a figure that particles can't draw.</summary>
public sealed record FxRecipe
{
    public ParticleRecipe[] Layers { get; init; } = [];

    public FxFigure Figure { get; init; }

    /// <summary>The figure's size in cells, its picture and its colour.</summary>
    public ParticleRecipe? FigureLook { get; init; }

    /// <summary>Whether the code that shows the effect keeps it, and may play it any number of times.</summary>
    public bool IsKept { get; init; }
}
