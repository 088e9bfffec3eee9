using System.Numerics;

namespace GameLib.Progression;

/// <summary>The look of a chapter on the map, besides the place behind it.</summary>
/// <param name="Floor">The picture of its stages that are won.</param>
/// <param name="Trail">The lights between stages that the player has reached.</param>
/// <param name="Air">The particles that drift through the chapter.</param>
public sealed record ChapterLook(string Floor, Vector4 Trail, ParticleRecipe Air)
{
    private static readonly ParticleRecipe drift = new()
    {
        Kind = ParticleKind.Loop,
        IsLooping = true,
        Count = 14,
        Life = 9,
        Speed = 34,
        Radius = 640,
        Size = 30,
        EndSize = 52,
        Turn = 40,
        Hold = 0.6f,
    };

    private static readonly ChapterLook[] all =
    [
        Make("court", "#FFB35C", "note", "#FFD9A0"),
        Make("show", "#FF9AD8", "star", "#FFC4EC"),
        Make("beach", "#7CF0E0", "soft", "#C8FFF4"),
        Make("club", "#C69BFF", "ring", "#D8B8FF"),
        Make("fair", "#FF8FA8", "heart", "#FFB4C8"),
        Make("arena", "#FFE06A", "spark", "#FFF0B0"),
    ];

    /// <summary>The look of a chapter. When there are more chapters than looks, the looks repeat.</summary>
    public static ChapterLook Of(int chapter) => all[Math.Max(0, chapter - 1) % all.Length];

    private static ChapterLook Make(string name, string trail, string air, string colour) => new($"map_stage_{name}", Colour.Parse(trail),
        drift with { Texture = air, Colour = Colour.Parse(colour) with { W = 0.55f }, EndColour = Colour.Parse(colour) with { W = 0 } });
}
