namespace GameLib.Wire;

/// <summary>The reward for a place; rank 0 for nothing.</summary>
public sealed record SRankReward
{
    public long rank;
    public List<SObtain> obtains = [];
}
