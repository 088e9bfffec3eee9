using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Rewards of a day go by the place in the season.</summary>
public sealed class ItemRankDailyReward : RankingItem
{
    protected override (SRankRewardInfo Reward, long MyRank) Find(int idx) => (RankRewardDataTable.GetDayReward(idx), MyRank(SRanking.ERankingPeriod.Season));

    protected override bool ShowsRubies(int count) => false;
}
