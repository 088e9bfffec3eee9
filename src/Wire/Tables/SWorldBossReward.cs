namespace GameLib;

/// <summary>What a boss leaves behind, from the best grade to the last: kinds and amounts as "1:500,3:2".</summary>
public struct SWorldBossReward
{
    public int bossId;
    public string rewardS, rewardA, rewardB, rewardC, rewardD, rewardE;
}
