/*
 * Gives each data table a typed getter, which pairs the table's name in the data with the reader
 * that builds its type. Each getter passes both to LoadTable and keeps no copy of the result
 * itself. The results are nullable, so callers must be ready for a missing table. The return type
 * follows from the reader, but nothing checks the name when the code is built: a mistyped name
 * shows only when the table is loaded.
 */
namespace GameLib;

/// <summary>The data tables by the names they have in the game's data.</summary>
public sealed partial class ResourcesLoader
{
    /// <summary>
    /// Fetched anew at each use instead of being stored in a static field, so nothing is set up
    /// before the first table is asked for.
    /// </summary>
    private static TableReaders Readers => TableReaders.Default;

    public static AvatarAnimDataTable? GetAvatarAnimData() => LoadTable("avataranim", Readers.AvatarAnimDataTable);

    public static AvatarDataTable? GetAvatarData() => LoadTable("avatar", Readers.AvatarDataTable);

    /// <summary>
    /// Spelled with an underscore, unlike "avataranim". The names follow no single pattern, so a
    /// new one must be copied from the data and not derived from the type.
    /// </summary>
    public static AvatarMotionDataTable? GetAvatarMotionData() => LoadTable("avatar_motion", Readers.AvatarMotionDataTable);

    public static CollectionDataTable? GetCollectionData() => LoadTable("collection", Readers.CollectionDataTable);

    public static DialogDataTable? GetDialogData() => LoadTable("dialog", Readers.DialogDataTable);

    public static GameDataTable? GetGameData() => LoadTable("gamedata", Readers.GameDataTable);

    public static GradeDataTable? GetGradeData() => LoadTable("grade", Readers.GradeDataTable);

    public static LanguageDataTable? GetLanguageData() => LoadTable("language", Readers.LanguageDataTable);

    /// <summary>
    /// The name has the prefix "player", which the type LevelDataTable lacks.
    /// </summary>
    public static LevelDataTable? GetPlayerLevelData() => LoadTable("playerlevel", Readers.LevelDataTable);

    public static NPCDataTable? GetNPCData() => LoadTable("npc", Readers.NPCDataTable);

    public static PerfSkillDataTable? GetPerfSkillData() => LoadTable("perfskill", Readers.PerfSkillDataTable);


    public static BattleRoyalDataTable? GetBattleRoyalData() => LoadTable("battle_royal", Readers.BattleRoyalDataTable);

    public static PuzzleDataTable? GetPuzzleData() => LoadTable("puzzle", Readers.PuzzleDataTable);

    public static TutorialDataTable? GetTutorialData() => LoadTable("tutorial", Readers.TutorialDataTable);

    public static QuestMissionDataTable? GetQuestMissionData() => LoadTable("questmission", Readers.QuestMissionDataTable);

    public static TailorShopDataTable? GetTailorShopData() => LoadTable("tailorshop", Readers.TailorShopDataTable);

    /// <summary>
    /// A separate table from "puzzle", with a type of its own; here "data" is part of the name.
    /// </summary>
    public static FPuzzleStageData? GetPuzzleStageData() => LoadTable("puzzlestagedata", Readers.FPuzzleStageData);

    public static EventStageDataTable? GetEventStageData() => LoadTable("eventstage", Readers.EventStageDataTable);

    public static AttendanceDataTable? GetAttendanceData() => LoadTable("attendance", Readers.AttendanceDataTable);

    public static TimeMissionDataTable? GetTimeMissionData() => LoadTable("timemission", Readers.TimeMissionDataTable);

    public static RankRewardDataTable? GetRankRewardData() => LoadTable("rankreward", Readers.RankRewardDataTable);

    public static HelpDataTable? GetHelpData() => LoadTable("help", Readers.HelpDataTable);

    public static BgmDataTable? GetBgmData() => LoadTable("bgm", Readers.BgmDataTable);

    public static EmoticonDataTable? GetEmoticonData() => LoadTable("emoticon", Readers.EmoticonDataTable);

    /// <summary>
    /// Not named like a table, yet it is loaded by name and reader in the same way as the others.
    /// </summary>
    public static SoundSupporter? GetSoundSupporter() => LoadTable("soundsupporter", Readers.SoundSupporter);

    /// <summary>
    /// The method says "set", but the name in the data is just "event_pack".
    /// </summary>
    public static EventPackDataTable? GetEventPackSetData() => LoadTable("event_pack", Readers.EventPackDataTable);

    public static DailyMissionDataTable? GetDailyMissionData() => LoadTable("dailymission", Readers.DailyMissionDataTable);

    public static LoadingDataTable? GetLoadingData() => LoadTable("loading", Readers.LoadingDataTable);

    public static WorldBossDataTable? GetWorldBossData() => LoadTable("worldboss", Readers.WorldBossDataTable);

    public static SeasonPathDataTable? GetSeasonPathData() => LoadTable("seasonpath", Readers.SeasonPathDataTable);

    public static InAppDataTable? GetInAppData() => LoadTable("inapp", Readers.InAppDataTable);
}
