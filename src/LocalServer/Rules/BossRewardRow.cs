namespace GameLib.LocalServer;

/// <summary>The six rewards of a boss, the best first.</summary>
internal struct BossRewardRow
{
    public int bossId;
    public string rewardS, rewardA, rewardB, rewardC, rewardD, rewardE;
}
