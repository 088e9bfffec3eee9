namespace GameLib;

/// <summary>What a place has brought; rank 0 for nothing.</summary>
public sealed record SRankReward
{
    public long rank;
    public List<SObtain> obtains = [];
}
