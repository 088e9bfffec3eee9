namespace GameLib.LocalServer;

/// <summary>The most that any of thousands of simulated experts had done by a second of a duel, without bonuses.</summary>
internal struct BestDuelRow
{
    public int stage, seconds, score, blows, skills;
}
