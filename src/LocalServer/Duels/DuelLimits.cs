namespace GameLib.LocalServer;

/// <summary>What a player may have done by when in a duel: as much as the best known play, and some more for luck.</summary>
/// <param name="best">The best known play, from the beginning on.</param>
/// <param name="bonus">The share that the player's bonuses add to points.</param>
internal sealed class DuelLimits(BestDuelRow[] best, float bonus)
{
    private const float Room = 1.25f;

    /// <summary>Each skill is half of what somebody may have used by then.</summary>
    private const int MoreSkills = 1;

    /// <summary>The clock of a game may be ahead by so much.</summary>
    private const int AheadSeconds = 2;

    public bool Allow(long played, uint score, int blows, int skills)
    {
        var row = Array.FindIndex(best, row => row.seconds >= played + AheadSeconds);
        var most = best[row < 0 ? ^1 : row];
        return score <= Room * (1 + bonus) * most.score && blows <= Room * most.blows && skills <= Room * most.skills + MoreSkills;
    }
}
