namespace GameLib;

/// <summary>What a fight against a boss has brought.</summary>
public sealed record SNetWorldBossReward
{
    public SNetWorldBossInfo bossInfo;
    public List<SObtain> obtains = [];
}
