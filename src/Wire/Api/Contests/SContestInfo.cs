namespace GameLib.Wire;

/// <summary>A contest.</summary>
public sealed record SContestInfo
{
    /// <summary>The contest's number, by which requests name it.</summary>
    public int aNum;

    /// <summary>Its row in the table.</summary>
    public int aId;

    public int aIdOrder;
    public int aType;
    public long frTs, toTs;

    /// <summary>0 not entered, 1 entered, 3 rewarded.</summary>
    public int entryState;

    /// <summary>When the next vote brings a bonus.</summary>
    public long bonusVoteTs;

    /// <summary>The player's own entry.</summary>
    public SContestEntry player = new();

    /// <summary>The two best entries of a contest of ideal types, as long as the player hasn't entered it; else empty.</summary>
    public List<SContestEntry> leaders = [];
}
