/*
 * Finds event stages in the table loaded as "eventstage" and supplies the texts that describe
 * them. Both row lookups scan the list and return its first match, or the default value if there
 * is none. Title and rotation type start from the index lookup, while the reward line works on a
 * row that the caller already holds.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class EventStageDataTable : DataTable<EventStageDataTable>, IDataTable<EventStageDataTable>
{
    public List<SEventStageInfo> tableEventStage = [];

    public static EventStageDataTable? Load() => ResourcesLoader.LoadTable<EventStageDataTable>("eventstage");

    public static SEventStageInfo GetStageInfoFromIdx(int _index) => instance.tableEventStage.Find(row => row.index == _index);

    public static SEventStageInfo GetStageInfoFromStage(int _stage) => instance.tableEventStage.Find(row => row.stageId == _stage);

    public static int GetRotationType(int _index) => GetStageInfoFromIdx(_index).rotationType;

    /// <summary>
    /// A null or empty key gives an empty title without asking the language table.
    /// </summary>
    public static string GetTitle(int _index) =>
        GetStageInfoFromIdx(_index).estageLanguage is { Length: > 0 } key ? LanguageDataTable.GetUILanguage(key) : "";

    /// <summary>The line that tells what a win may bring: how likely, what, how much and how often.</summary>
    public static string GetObtainExplain(SEventStageInfo _stage_info)
    {
        EnumHelper.TryGetPresentLanguage(_stage_info.rewardType, out var reward);
        var odds = LanguageDataTable.GetSystemLanguage(OddsKey(_stage_info.rewardOdds));
        var obtained = LanguageDataTable.GetSystemLanguage("SYS_TEXT_AMOUNT_ACQUIRE");
        var repeats = LanguageDataTable.GetSystemLanguage(_stage_info.provideType == 1 ? "SYS_TEXT_ONE_TIME_LIMIT" : "SYS_TEXT_REPEAT");
        return "{0} {1} {2}{3} {4}".With(odds, reward, _stage_info.rewardValue, obtained, repeats);
    }

    /// <summary>
    /// Arms are tried from the top, so the upper bounds must stay ascending: 10 is still very long
    /// odds, 11 is long, 99 is very good and 100 is perfect.
    /// </summary>
    private static string OddsKey(int percent) => percent switch
    {
        <= 10 => "SYS_TEXT_VERY_LONG_ODDS",
        <= 30 => "SYS_TEXT_LONG_ODDS",
        <= 50 => "SYS_TEXT_NOMAL_ODDS",
        <= 70 => "SYS_TEXT_GOOD_ODDS",
        < 100 => "SYS_TEXT_VERY_GOOD_ODDS",
        _ => "SYS_TEXT_PERFECT_ODDS",
    };
}
