/*
 * Holds the steps of the timed missions as rows and finds a row by its set and step number. Index
 * builds the dictionary from the loaded list, and lookups read only the dictionary, so rows added
 * later stay unknown until it runs again. Titles and pictures don't come from the rows: their
 * names are made from the set's id.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>Missions that run for some days, in steps.</summary>
public sealed class TimeMissionDataTable : DataTable<TimeMissionDataTable>, IDataTable<TimeMissionDataTable>
{
    private const int KEY_CREATE_CORR = 10000;
    private const string TIME_MISSION_TITLE_LANG_CODE = "time_mission_title_lang_{0:000}";
    private const string TIME_MISSION_LIST_IMG_CODE = "time_mission_list_{0:000}";
    private const string TIME_MISSION_TITLE_IMG_CODE = "time_mission_title_{0:000}";

    private Dictionary<int, STimeMissionInfo> tableTimeMissionInfoDic = [];

    public List<STimeMissionInfo> tableTimeMissionInfo = [];

    public static TimeMissionDataTable? Load() => ResourcesLoader.LoadTable<TimeMissionDataTable>("timemission");

    public static STimeMissionInfo GetTimeMissionInfo(int _id, int _count) => instance.tableTimeMissionInfoDic.GetValueOrDefault(Key(_id, _count));

    /// <summary>
    /// The whole set counts as special when its step 1 is marked so; the marks of later steps
    /// aren't looked at.
    /// </summary>
    public static bool IsSpecialTimeMission(int _id) => GetTimeMissionInfo(_id, 1).special == 1;

    public static string GetTitleLanguage(int _id) => LanguageDataTable.GetUILanguage(TIME_MISSION_TITLE_LANG_CODE.With(_id));

    /// <summary>A background in the colours of the set's banner.</summary>
    public static Picture? GetMissionTitleImg(int _id) => ResourcesLoader.GetTimeMissionImg(TIME_MISSION_TITLE_IMG_CODE.With(_id));

    public static Picture? GetMissionListImg(int _id) => ResourcesLoader.GetTimeMissionImg(TIME_MISSION_LIST_IMG_CODE.With(_id));

    protected override void Index() => tableTimeMissionInfoDic = tableTimeMissionInfo.By(static row => Key(row.index, row.count));

    /// <summary>
    /// Set 3, step 2 gives 30002. Step numbers must stay below 10000, or step 10000 of set 3 would
    /// share the key of set 4, step 0.
    /// </summary>
    private static int Key(int id, int count) => id * KEY_CREATE_CORR + count;
}
