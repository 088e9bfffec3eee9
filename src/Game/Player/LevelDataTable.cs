/*
 * Turns experience and fashion points into levels by scanning the loaded rows for the highest
 * threshold reached. The progress bar and the fashion screens build on these lookups.
 */
namespace GameLib;

/// <summary>The levels of players and of fashion.</summary>
public sealed class LevelDataTable : DataTable<LevelDataTable>, IDataTable<LevelDataTable>
{
    public List<SLevelExp> tableLevelExp = [];
    public List<SLevelFp> tableLevelFp = [];

    public static LevelDataTable? Load() => ResourcesLoader.GetPlayerLevelData();

    public static int GetLevelFromExp(int _exp)
    {
        // The scan needs no sorted rows, and gives 0 if no threshold is reached. With level 2 at
        // 100 and level 3 at 300, 150 gives 2.
        var highest = 0;
        foreach (var row in instance.tableLevelExp)
            if (row.exp <= _exp)
                highest = Math.Max(highest, row.level);
        return highest;
    }

    /// <summary>How far the player is on the way to the next level, in percent; full at the highest.</summary>
    public static float GetPlayerCurrExpPer()
    {
        var exp = PlayerInfo.Instance.avatar.avatarInfo_.exp;
        var level = GetLevelFromExp(exp);
        var (from, to) = (GetNeedExp(level), GetNeedExp(level + 1));
        // With thresholds 100 and 300, 150 exp gives 100 * 50 / 200 = 25. Past the last level the
        // missing row counts as 0, which the comparison turns into 100.
        return to > from ? 100f * (exp - from) / (to - from) : 100;
    }

    public static SLevelFp GetFpInfo(int _level) => instance.tableLevelFp.Find(row => row.level == _level);

    public static int GetFashionLevelFromFp(int _fp)
    {
        var highest = 0;
        foreach (var row in instance.tableLevelFp)
            if (row.fp <= _fp)
                highest = Math.Max(highest, row.level);
        return highest;
    }

    private static int GetNeedExp(int level) => instance.tableLevelExp.Find(row => row.level == level).exp;
}
