using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The rewards of the rankings by bands of ranks.</summary>
public sealed class RankRewardDataTable : DataTable<RankRewardDataTable>, IDataTable<RankRewardDataTable>
{
    /// <summary>The last rank of each band. All ranks after these form one more.</summary>
    private static readonly int[] rankRate = [1, 5, 10, 100, 200, 300, 500, 800, 1200, 2500, 5000];

    private SRankRewardInfo[] tableDayReward = [];
    private SRankRewardInfo[] tableWeekReward = [];
    private SRankRewardInfo[] tableSeasonReward = [];

    public List<SRankRewardInfo> tableRankRewardInfo = [];

    public static int dayRewardCount => instance.tableDayReward.Length;

    public static int weekRewardCount => instance.tableWeekReward.Length;

    public static int seasonRewardCount => instance.tableSeasonReward.Length;

    public static RankRewardDataTable? Load() => ResourcesLoader.LoadTable<RankRewardDataTable>("rankreward");

    public static SRankRewardInfo GetDayReward(int _idx) => instance.tableDayReward[_idx];

    public static SRankRewardInfo GetWeekReward(int _idx) => instance.tableWeekReward[_idx];

    public static SRankRewardInfo GetSeasonReward(int _idx) => instance.tableSeasonReward[_idx];

    /// <summary>The label of the band that begins with a rank; empty when none does.</summary>
    public static string GetRankRewardRange(long _rank)
    {
        var band = ConvertRankToID(_rank);
        if (band == 0 || _rank != FirstRank(band)) return "";
        if (band > rankRate.Length) return LanguageDataTable.GetRank(_rank, "SYS_TEXT_RANK_OVER");
        var last = rankRate[band - 1];
        return LanguageDataTable.GetRank(last == _rank ? last : "{0} ~ {1}".With(_rank, last));
    }

    /// <summary>The band of a rank, from 1; 0 for a player without a rank.</summary>
    public static int ConvertRankToID(long _rank)
    {
        if (_rank <= 0) return 0;
        var band = Array.FindIndex(rankRate, last => last >= _rank);
        return (band < 0 ? rankRate.Length : band) + 1;
    }

    protected override void Index()
    {
        tableDayReward = Of(GameConfiguration.DAY);
        tableWeekReward = Of(GameConfiguration.WEEK);
        tableSeasonReward = Of(GameConfiguration.SEASON);
    }

    private static int FirstRank(int band) => band == 1 ? 1 : rankRate[band - 2] + 1;

    private SRankRewardInfo[] Of(string period) => [.. tableRankRewardInfo.Where(row => row.period == period)];
}
