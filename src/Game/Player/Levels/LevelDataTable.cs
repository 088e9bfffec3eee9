/*
 * Turns points into levels and levels into the points they need, for player levels (exp) and for
 * fashion levels (fp). The lookups by points go through the lists of rows, while those by level
 * use dictionaries that Index builds from these lists, so the two only agree if Index runs after
 * the lists are filled. The progress methods combine both: they find the level for the points,
 * then measure from its need to that of the next level.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class LevelDataTable : DataTable<LevelDataTable>, IDataTable<LevelDataTable>
{
    private Dictionary<int, int> tableLevelExpDic = [];
    private Dictionary<int, SLevelFp> tableLevelFpDic = [];

    public List<SLevelExp> tableLevelExp = [];
    public List<SLevelFp> tableLevelFp = [];

    /// <summary>The fashion level that opens the tailor's second slot.</summary>
    public static int secondTailorShopOpenLv => TailorShopOpenLv(2);

    public static int thirdTailorShopOpenLv => TailorShopOpenLv(3);

    public static LevelDataTable? Load() => ResourcesLoader.LoadTable<LevelDataTable>("playerlevel");

    public static int GetUserLevelFromExp(int _exp)
    {
        // Points below the first need give level 0. The whole list is searched, so the rows may
        // stand in any order.
        var highest = 0;
        foreach (var row in instance.tableLevelExp)
        {
            if (row.exp <= _exp)
                highest = Math.Max(highest, row.level);
        }
        return highest;
    }

    public static int GetFashionLevelFromFp(int _fp)
    {
        var highest = 0;
        foreach (var row in instance.tableLevelFp)
        {
            if (row.fp <= _fp)
                highest = Math.Max(highest, row.level);
        }
        return highest;
    }

    /// <summary>0 for a level that doesn't exist.</summary>
    public static int GetNeedExpFromUserLevel(int _level) => instance.tableLevelExpDic.GetValueOrDefault(_level);

    /// <summary>1 for a level that doesn't exist.</summary>
    public static int GetNeedFpFromFashionLevel(int _level) => instance.tableLevelFpDic.TryGetValue(_level, out var row) ? row.fp : 1;

    /// <summary>How far it is from a level to the next. At the highest level there is no goal, and all points count.</summary>
    public static (int Done, int Goal) GetExpProgress(int _exp)
    {
        var level = GetUserLevelFromExp(_exp);
        return Progress(_exp, GetNeedExpFromUserLevel(level), GetNeedExpFromUserLevel(level + 1));
    }

    /// <inheritdoc cref="GetExpProgress"/>
    public static (int Done, int Goal) GetFpProgress(int _fp)
    {
        var level = GetFashionLevelFromFp(_fp);
        return Progress(_fp, GetNeedFpFromFashionLevel(level), GetNeedFpFromFashionLevel(level + 1));
    }

    /// <summary>The progress to the next level in percent; 100 at the highest level.</summary>
    public static float GetExpPer(int _exp) => Percent(GetExpProgress(_exp));

    public static float GetPlayerCurrExpPer() => GetExpPer(PlayerInfo.Instance.avatar.GetExp());

    public static float GetFpPer(int _fp) => Percent(GetFpProgress(_fp));

    public static SLevelFp GetFpInfo(int _level) => instance.tableLevelFpDic.GetValueOrDefault(_level);

    /// <summary>
    /// An empty table gives 0 here, where Max alone would throw.
    /// </summary>
    public static int GetMaxLevelExp() => instance.tableLevelExp.Select(static row => row.exp).DefaultIfEmpty().Max();

    public static int GetMaxFashionLevelFp() => instance.tableLevelFp.Select(static row => row.fp).DefaultIfEmpty().Max();

    protected override void Index()
    {
        tableLevelExpDic = tableLevelExp.By(static row => row.level).ToDictionary(static row => row.Key, static row => row.Value.exp);
        tableLevelFpDic = tableLevelFp.By(static row => row.level);
    }

    /// <summary>
    /// The need of a missing next level is 0 for exp and 1 for fp, so at the highest level "to"
    /// isn't above "from" and the goal becomes 0. Otherwise, 150 points between needs of 100 and
    /// 300 give (50, 200), which Percent turns into 25.
    /// </summary>
    private static (int Done, int Goal) Progress(int points, int from, int to) => to > from ? (points - from, to - from) : (points, 0);

    private static float Percent((int Done, int Goal) progress) => progress.Goal > 0 ? 100f * progress.Done / progress.Goal : 100;

    /// <summary>
    /// The lowest level whose row has exactly this tailorLv, or 0 if no row has it.
    /// </summary>
    private static int TailorShopOpenLv(int place) =>
        instance.tableLevelFp.Where(row => row.tailorLv == place).Select(static row => row.level).DefaultIfEmpty().Min();
}
