/*
 * Holds the tables of quests, their missions and the booty stages, and answers lookups on them.
 * Index builds one dictionary per list, and the static getters read these through the shared
 * instance, so Index must run once the lists are filled. The getters for the current quest first
 * take its id from the player's record.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class QuestMissionDataTable : DataTable<QuestMissionDataTable>, IDataTable<QuestMissionDataTable>
{
    /// <summary>
    /// Type 12 gives quest_mission_explain_lang_0012_01.
    /// </summary>
    private const string QUEST_EXPLAIN_TITLE_KEY = "quest_mission_explain_lang_{0:000#}_01";
    private const string QUEST_EXPLAIN_COUNT_KEY = "quest_mission_explain_lang_{0:000#}_02";

    private Dictionary<int, SQuestData> tableQuestDic = [];
    private Dictionary<int, SQuestMission> tableQuestMissionDic = [];
    private Dictionary<int, SQuestBooty> tableQuestBootyDic = [];

    public List<SQuestData> tableQuest = [];
    public List<SQuestMission> tableQuestMission = [];
    public List<SQuestBooty> tableQuestBooty = [];

    /// <summary>
    /// Read anew on each call, so results follow the player to the next quest after SQuest.Take.
    /// </summary>
    private static int CurrentQuest => PlayerInfo.Instance.quest.questInfo.qId;

    public static QuestMissionDataTable? Load() => ResourcesLoader.LoadTable<QuestMissionDataTable>("questmission");

    /// <summary>The quest at an index of the list; the first one if there is none at that index.</summary>
    public static SQuestData GetQuestDataFromIndex(int _idx)
    {
        var quests = instance.tableQuest;
        // FirstOrDefault also covers an empty table, where quests[0] would throw.
        return _idx >= 0 && _idx < quests.Count ? quests[_idx] : quests.FirstOrDefault();
    }

    public static SQuestData GetQuestDataFromQuestID(int _quest_id) => instance.tableQuestDic.GetValueOrDefault(_quest_id);

    public static int GetQuestGrade(int _quest_id) => GetQuestDataFromQuestID(_quest_id).gradeIndex;

    /// <summary>
    /// The pattern rejects a null text as well as an empty one, so an unknown quest gives "" and no
    /// language lookup.
    /// </summary>
    public static string GetCurrQuestNpcMent() =>
        GetQuestDataFromQuestID(CurrentQuest).language is { Length: > 0 } key ? LanguageDataTable.GetObjectLanguage(key) : "";

    public static int GetCurrQuestGrade() => GetQuestGrade(CurrentQuest);

    public static int GetCurrQuestPresentCount() => GetQuestDataFromQuestID(CurrentQuest).rewardValue;

    public static SQuestMission GetQuestMission(int _quest_mission_id) => instance.tableQuestMissionDic.GetValueOrDefault(_quest_mission_id);

    /// <summary>
    /// SQuest and STimeQuest compare this number with EMissionType to find the missions that an
    /// event advances.
    /// </summary>
    public static int GetQuestMissionType(int _quest_mission_id) => GetQuestMission(_quest_mission_id).missionType;

    public static string GetMissionTitleLanguageFromMissionType(int _mission_type) =>
        LanguageDataTable.GetUILanguage(QUEST_EXPLAIN_TITLE_KEY.With(_mission_type));

    /// <summary>The mission's text, with a placeholder for the count.</summary>
    public static string GetMissionCountLanguageFromMissionType(int _mission_type) =>
        LanguageDataTable.GetUILanguage(QUEST_EXPLAIN_COUNT_KEY.With(_mission_type));

    /// <summary>
    /// TryGetValue keeps an unknown id from being looked up as a mission of the default type.
    /// </summary>
    public static string GetMissionTitleLanguageFromMissionID(int _mission_id) =>
        instance.tableQuestMissionDic.TryGetValue(_mission_id, out var mission) ? GetMissionTitleLanguageFromMissionType(mission.missionType) : "";

    public static string GetMissionCountLanguageFromMissionID(int _mission_id) =>
        instance.tableQuestMissionDic.TryGetValue(_mission_id, out var mission) ? GetMissionCountLanguageFromMissionType(mission.missionType) : "";

    public static SQuestBooty GetBootyInfo(int _stage) => instance.tableQuestBootyDic.GetValueOrDefault(_stage);

    /// <summary>
    /// Returns all stages up to and including the given one, in table order: rows 10, 20 and 30
    /// with stage 20 give 10 and 20. SQuest checks these for uncollected prizes.
    /// </summary>
    public static int[] GetBootyLowestStage(int _stage) =>
        [.. instance.tableQuestBooty.Select(static row => row.bootyStage).Where(stage => stage <= _stage)];

    protected override void Index()
    {
        tableQuestDic = tableQuest.By(static row => row.questID);
        tableQuestMissionDic = tableQuestMission.By(static row => row.missionID);
        tableQuestBootyDic = tableQuestBooty.By(static row => row.bootyStage);
    }
}
