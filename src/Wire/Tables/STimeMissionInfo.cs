namespace GameLib.Wire;

/// <summary>One step of a time mission. A reward of kind 0 is no reward.</summary>
public struct STimeMissionInfo
{
    public int index;

    /// <summary>The step, from 1.</summary>
    public int count;

    public int missionId;
    public int rewardType1, rewardValue1;
    public int rewardType2, rewardValue2;
    public int rewardType3, rewardValue3;
    public int rewardType4, rewardValue4;

    /// <summary>1 in the first step of a special mission.</summary>
    public int special;

    public readonly SObtain[] Rewards() =>
        [new(rewardType1, rewardValue1), new(rewardType2, rewardValue2), new(rewardType3, rewardValue3), new(rewardType4, rewardValue4)];
}
