namespace GameLib.Foundation;

/// <summary>The sparks of the counters, in units of the interface.</summary>
public static class HudSparks
{
    /// <summary>Sparks for something that has arrived.</summary>
    public static readonly ParticleRecipe Collect = new()
    {
        Texture = "spark",
        Count = 10,
        Life = 0.5f,
        Speed = 240,
        Drag = 0.9f,
        Size = 44,
        EndSize = 8,
        Turn = 180,
        Colour = Colour.Parse("#FFF3B0"),
        EndColour = Colour.Parse("#FF9A3C00"),
        IsAdditive = true,
    };

    /// <summary>Sparks for something that is complete, or has grown.</summary>
    public static readonly ParticleRecipe Burst = Collect with { Texture = "star", Count = 22, Life = 0.9f, Speed = 420, Gravity = 240, IsAdditive = false };

    /// <summary>A few small sparks that rise while something is under way.</summary>
    public static readonly ParticleRecipe Glimmer = Collect with
    {
        Kind = ParticleKind.Loop,
        IsLooping = true,
        Count = 7,
        Life = 1.1f,
        Speed = 55,
        Drag = 0,
        Spread = 60,
        Size = 24,
    };
}
