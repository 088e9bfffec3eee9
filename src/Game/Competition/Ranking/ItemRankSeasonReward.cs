/*
 * Ties a row of the season table to its reward and the player's season place, with rubies shown
 * even at 0.
 */
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Rewards at the end of a season.</summary>
public sealed class ItemRankSeasonReward : RankingItem
{
    protected override (SRankRewardInfo Reward, long MyRank) Find(int idx) => (RankRewardDataTable.GetSeasonReward(idx), MyRank(SRanking.ERankingPeriod.Season));

    protected override bool ShowsRubies(int count) => true;
}
