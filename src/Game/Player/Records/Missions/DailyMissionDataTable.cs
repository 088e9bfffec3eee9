/*
 * Finds daily missions by id and builds the language keys of their texts. Index turns the row list
 * into the dictionary that lookups read through the shared instance, so it must run after the rows
 * are filled.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class DailyMissionDataTable : DataTable<DailyMissionDataTable>, IDataTable<DailyMissionDataTable>
{
    /// <summary>
    /// The format pads the type to four digits: type 7 gives daily_mission_explain_lang_0007_01.
    /// </summary>
    private const string DAILY_EXPLAIN_TITLE_KEY = "daily_mission_explain_lang_{0:000#}_01";
    private const string DAILY_EXPLAIN_COUNT_KEY = "daily_mission_explain_lang_{0:000#}_02";

    private Dictionary<int, SDailyMissionInfo> tableDailyMissionDic = [];

    public List<SDailyMissionInfo> tableDailyMission = [];

    public static DailyMissionDataTable? Load() => ResourcesLoader.LoadTable<DailyMissionDataTable>("dailymission");

    /// <summary>
    /// An unknown id gives the default value, which SDailyQuest relies on when a day has no
    /// all-clear mission.
    /// </summary>
    public static SDailyMissionInfo GetDailyMissionInfo(int _daily_mission_id) => instance.tableDailyMissionDic.GetValueOrDefault(_daily_mission_id);

    public static string GetMissionExplainTitle(int _daily_mission_type) =>
        LanguageDataTable.GetUILanguage(DAILY_EXPLAIN_TITLE_KEY.With(_daily_mission_type));

    /// <summary>The mission's text, with a placeholder for the count.</summary>
    public static string GetMissionExplainCount(int _daily_mission_type) =>
        LanguageDataTable.GetUILanguage(DAILY_EXPLAIN_COUNT_KEY.With(_daily_mission_type));

    protected override void Index() => tableDailyMissionDic = tableDailyMission.By(static row => row.dailyMission);
}
