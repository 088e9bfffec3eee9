namespace GameLib;

/// <summary>A vote of the past.</summary>
public sealed record SVoteHistPlayers
{
    public int vOrder;
    public List<SContestEntry> players = [];
}
