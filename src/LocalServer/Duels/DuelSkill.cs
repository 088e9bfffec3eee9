namespace GameLib.LocalServer;

/// <summary>
/// The skill of invented players in duels, from 0, a novice, to 3, an expert. It follows the player's wins and losses, as a single score
/// tells little.
/// </summary>
internal static class DuelSkill
{
    private const string Name = "duel skill";
    private const float First = 0, Step = 0.25f, Best = 3;

    /// <summary>A skill near the player's, a little better or worse by chance.</summary>
    public static float Choose(Call call, Random luck) => Math.Clamp(Of(call) + Step * (2 * luck.NextSingle() - 1), 0, Best);

    public static void Learn(Call call, bool hasWon) => call.SetNote(Name, Math.Clamp(Of(call) + (hasWon ? Step : -Step), 0, Best));

    private static float Of(Call call) => call.GetNote<float?>(Name) ?? First;
}
