namespace GameLib.LocalServer;

/// <summary>
/// The skill of residents in duels, from 0, a novice, to 3, an expert. It follows the player's wins and losses, as a
/// single score tells little.
/// </summary>
internal static class DuelSkill
{
    private const string name = "duel skill";
    private const float first = 0.5f, step = 0.25f, best = 3;

    /// <summary>A skill near the player's, a little better or worse by chance.</summary>
    public static float Choose(Call call, Random luck) => Math.Clamp(Of(call) + step * (2 * luck.NextSingle() - 1), 0, best);

    public static void Learn(Call call, bool hasWon) => call.SetNote(name, Math.Clamp(Of(call) + (hasWon ? step : -step), 0, best));

    private static float Of(Call call) => call.Note<float?>(name) ?? first;
}
