using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Rewards at the end of a week.</summary>
public sealed class ItemRankWeekReward : RankingItem
{
    protected override (SRankRewardInfo Reward, long MyRank) Find(int idx) => (RankRewardDataTable.GetWeekReward(idx), MyRank(SRanking.ERankingPeriod.Week));

    protected override bool ShowsRubies(int count) => count != 0;
}
