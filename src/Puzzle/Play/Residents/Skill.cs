namespace GameLib.Puzzle;

/// <summary>How well a computer player plays.</summary>
/// <param name="Seconds">The median time that a move is thought about.</param>
/// <param name="Best">How often the best move is seen.</param>
/// <param name="Slip">How often a swipe matches nothing.</param>
/// <param name="Ahead">How often a move is thought out while blocks still fall.</param>
public readonly record struct Skill(float Seconds, float Best, float Slip, float Ahead)
{
    /// <summary>Novice, average, good and expert.</summary>
    private static readonly Skill[] levels = [new(3.5f, 0.3f, 0.12f, 0), new(2, 0.5f, 0.07f, 0.1f), new(1.2f, 0.7f, 0.04f, 0.25f), new(0.8f, 0.9f, 0.02f, 0.4f)];

    public static float Highest => levels.Length - 1;

    /// <summary>The skill at a level, which may lie between two.</summary>
    public static Skill At(float level)
    {
        level = Math.Clamp(level, 0, Highest);
        var lower = levels[(int)level];
        var upper = levels[Math.Min((int)level + 1, levels.Length - 1)];
        var share = level - (int)level;
        return new Skill(
            float.Lerp(lower.Seconds, upper.Seconds, share), float.Lerp(lower.Best, upper.Best, share),
            float.Lerp(lower.Slip, upper.Slip, share), float.Lerp(lower.Ahead, upper.Ahead, share));
    }
}
