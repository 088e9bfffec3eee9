namespace GameLib.Wire;

/// <summary>The entries that meet in a round of votes.</summary>
public sealed record SContestRound
{
    public int round;
    public List<SContestEntry> players = [];
}
