using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The reward of a day for one band of places. It goes by the place in the season.</summary>
public sealed class ItemRankDailyReward : RankingItem
{
    protected override (SRankRewardInfo Reward, long MyRank) Find(int idx) => (RankRewardDataTable.GetDayReward(idx), MyRank(SRanking.ERankingPeriod.Season));

    protected override bool ShowsRubies(int count) => false;
}
