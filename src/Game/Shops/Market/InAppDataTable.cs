using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

public sealed class InAppDataTable : DataTable<InAppDataTable>, IDataTable<InAppDataTable>
{
    private const string PACKAGE_TITLE = "package_{0:0#}_title";
    private const string PACKAGE_EXPLAIN = "package_{0:0#}_des";
    private const string PACKAGE_EXPLAIN_PLUS = "package_{0:0#}_des_plus";

    /// <summary>In days. Offers that last longer are shown as permanent.</summary>
    private const int FarAway = 365;

    private Dictionary<int, SInAppInfo> tableInAppInfoDic_ = [];

    public List<SInAppInfo> tableInAppInfo = [];

    /// <summary>For each page of the pamphlet whether it is shown.</summary>
    public List<bool> isPamphletView = [];

    public static InAppDataTable? Load() => ResourcesLoader.LoadTable<InAppDataTable>("inapp");

    public static SInAppInfo GetInAppInfo(int _pack_id) => instance.tableInAppInfoDic_.GetValueOrDefault(_pack_id);

    public static string GetInAppName(int _pack_id) => LanguageDataTable.GetUILanguage(PACKAGE_TITLE.With(_pack_id));

    public static string GetInAppExplain(int _pack_id) => LanguageDataTable.GetUILanguage(PACKAGE_EXPLAIN.With(_pack_id));

    public static string GetInAppExplainPlus(int _pack_id) => LanguageDataTable.GetUILanguage(PACKAGE_EXPLAIN_PLUS.With(_pack_id));

    /// <summary>How many can still be bought, or how long the offer lasts.</summary>
    /// <param name="_count">How many have been bought in this period.</param>
    public static string GetRemainTime(int _pack_id, int _count)
    {
        var row = GetInAppInfo(_pack_id);
        var limit = row.cond1 switch
        {
            PackageKind.Monthly => "SYS_TEXT_PACKAGE_MONTH_LIMIT",
            PackageKind.Weekly => "SYS_TEXT_PACKAGE_WEEK_LIMIT",
            PackageKind.PerDay => "SYS_TEXT_PACKAGE_DAY_LIMIT",
            _ => null,
        };
        if (limit != null) return LanguageDataTable.GetSystemLanguage(limit).With(_count, row.cond2);
        var days = GetRemainDay(row.toDt);
        if (days > FarAway) return "";
        return days > 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_RELAY_PRODUCT_REMAIN_TIME").With(days) : TimeLeft.InWords(TimeLeft.Until(ANetManager.Instance.dayEnd));
    }

    /// <summary>Days from the server's today to a date: 0 on the last day, negative after it, and 0 for an invalid date.</summary>
    public static int GetRemainDay(string _pack_period)
    {
        if (!DateTime.TryParseExact(_pack_period.Split(' ')[0], "yyyy-M-d", CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)) return 0;
        var today = GameConfiguration.ConvertFromUnixTimestamp(ANetManager.Instance.unixTimeStamp).Date;
        return (last - today).Days;
    }

    /// <summary>The contents of a package. The first entry is always its rubies, even if there are none.</summary>
    public static SObtain[] GetPackageReward(int _pack_id)
    {
        var row = GetInAppInfo(_pack_id);
        var ruby = new SObtain
        {
            giftType = (int)EPresentType.RUBY,
            giftValue = row.rubyReal + row.rubyBonus,
        };
        return GameDataTable.ConvertStringColonToIntArray(row.immediatelyReward) is [var code, var value, ..]
            ? [ruby, new SObtain { giftType = code, giftValue = value }]
            : [ruby];
    }

    /// <summary>The rewards of a package, without those whose amount is 0; for the season's pass also everything that its steps will bring.</summary>
    public static SObtain[] GetContents(int _pack_id)
    {
        var contents = Array.FindAll(GetPackageReward(_pack_id), static reward => reward.giftValue > 0);
        if (GetInAppInfo(_pack_id).cond1 != PackageKind.SeasonPass) return contents;
        return [.. ObtainRows.Merge([.. GetPassRewards(static _ => true), .. contents])];
    }

    /// <summary>What the pass of the season brings in some of its steps.</summary>
    public static IEnumerable<SObtain> GetPassRewards(Predicate<SSeasonPathInfo> _steps) => ObtainRows.Merge([..
        from step in SeasonPathDataTable.GetSeasonPathInfo(ESeasonPathType.BattleRoyal)
        where _steps(step)
        let reward = GameDataTable.ConvertStringColonToIntArray(step.rewardPass)
        where reward.Length > 1
        select new SObtain(reward[0], reward[1])]);

    public static string GetRewardNames(int _pack_id) => string.Join(", ", GetContents(_pack_id).Select(EnumHelper.GetPresentNameAndCount));

    public static bool IsRandomBoxReward(int _pack_id) =>
        GameDataTable.ConvertStringColonToIntArray(GetInAppInfo(_pack_id).immediatelyReward) is [var code, ..]
        && (EPresentType)code is EPresentType.RANDOM_BLUEPRINT or EPresentType.RANDOM_FABRIC or EPresentType.RANDOM_FACE;

    public static bool IsExistNextRelayPackage(int _pack_id) => instance.tableInAppInfo.Exists(row => row.cond1 == PackageKind.Relay && row.cond2 == _pack_id);

    /// <summary>The chain of packages that a package belongs to, from the first; null when it isn't in one.</summary>
    public static SInAppInfo[]? FindRelayInAppProductInfo(int _pack_id)
    {
        var row = GetInAppInfo(_pack_id);
        if (row.cond1 != PackageKind.Relay) return null;
        var links = instance.tableInAppInfo.FindAll(static link => link.cond1 == PackageKind.Relay);
        var chain = new List<SInAppInfo> { row };
        var seen = new HashSet<int> { row.packageId };
        Follow(row.cond2, id => links.FindIndex(link => link.packageId == id), static link => link.cond2);
        Follow(row.packageId, id => links.FindIndex(link => link.cond2 == id), static link => link.packageId);
        return [.. chain.OrderBy(static link => link.cond2)];

        // A circular chain ends at its first repetition.
        void Follow(int from, Func<int, int> find, Func<SInAppInfo, int> next)
        {
            for (var at = find(from); from != 0 && at >= 0 && seen.Add(links[at].packageId); at = find(from))
            {
                chain.Add(links[at]);
                from = next(links[at]);
            }
        }
    }

    protected override void Index() => tableInAppInfoDic_ = tableInAppInfo.By(static row => row.packageId);
}
