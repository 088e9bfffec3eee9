namespace GameLib.Wire;

/// <summary>The rewards of a fight against a boss.</summary>
public sealed record SNetWorldBossReward
{
    public SNetWorldBossInfo bossInfo;
    public List<SObtain> obtains = [];
}
