namespace GameLib.Wire;

/// <summary>A vote of the past.</summary>
public sealed record SVoteHistPlayers
{
    /// <summary>The vote's place among the player's votes, from 0.</summary>
    public int vOrder;
    public List<SContestEntry> players = [];
}
