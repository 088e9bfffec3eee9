namespace GameLib.LocalServer;

/// <summary>The most that a player can have done by a moment of a duel: as much as the best known play, and some more for luck.</summary>
/// <param name="best">The best known play, from the beginning on.</param>
/// <param name="bonus">The share that the player's bonuses add to points.</param>
internal sealed class DuelLimits(BestDuelRow[] best, float bonus)
{
    private const float Room = 1.25f;

    /// <summary>How many skills more than the best known play are allowed. Players use so few that a share of them wouldn't do.</summary>
    private const int MoreSkills = 1;

    /// <summary>By how many seconds a game's clock may be ahead.</summary>
    private const int AheadSeconds = 2;

    public bool Allow(long played, uint score, int blows, int skills)
    {
        var row = Array.FindIndex(best, row => row.seconds >= played + AheadSeconds);
        var most = best[row < 0 ? ^1 : row];
        return score <= Room * (1 + bonus) * most.score && blows <= Room * most.blows && skills <= Room * most.skills + MoreSkills;
    }
}
