using System.Text.Json.Serialization;

namespace GameLib;

/// <summary>Reads the data tables with code made at build time, so that the first look at one costs no start-up time.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, RespectNullableAnnotations = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AttendanceDataTable))]
[JsonSerializable(typeof(AvatarAnimDataTable))]
[JsonSerializable(typeof(AvatarDataTable))]
[JsonSerializable(typeof(AvatarMotionDataTable))]
[JsonSerializable(typeof(BattleRoyalDataTable))]
[JsonSerializable(typeof(BgmDataTable))]
[JsonSerializable(typeof(DailyMissionDataTable))]
[JsonSerializable(typeof(DialogDataTable))]
[JsonSerializable(typeof(EventPackDataTable))]
[JsonSerializable(typeof(EventStageDataTable))]
[JsonSerializable(typeof(FPuzzleStageData))]
[JsonSerializable(typeof(GameDataTable))]
[JsonSerializable(typeof(GradeDataTable))]
[JsonSerializable(typeof(HelpDataTable))]
[JsonSerializable(typeof(InAppDataTable))]
[JsonSerializable(typeof(LanguageDataTable))]
[JsonSerializable(typeof(LevelDataTable))]
[JsonSerializable(typeof(LoadingDataTable))]
[JsonSerializable(typeof(NPCDataTable))]
[JsonSerializable(typeof(PerfSkillDataTable))]
[JsonSerializable(typeof(PuzzleDataTable))]
[JsonSerializable(typeof(QuestMissionDataTable))]
[JsonSerializable(typeof(RankRewardDataTable))]
[JsonSerializable(typeof(SeasonPathDataTable))]
[JsonSerializable(typeof(SoundSupporter))]
[JsonSerializable(typeof(TailorShopDataTable))]
[JsonSerializable(typeof(TimeMissionDataTable))]
internal sealed partial class TableReaders : JsonSerializerContext;
