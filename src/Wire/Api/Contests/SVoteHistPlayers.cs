namespace GameLib.Wire;

/// <summary>A vote of the past.</summary>
public sealed record SVoteHistPlayers
{
    /// <summary>The player's first vote has 0.</summary>
    public int vOrder;
    public List<SContestEntry> players = [];
}
