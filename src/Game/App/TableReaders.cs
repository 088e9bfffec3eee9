using System.Text.Json.Serialization;
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Missions;
using GameLib.Packs;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Plaza;
using GameLib.Pvp;
using GameLib.Shops;
using GameLib.Social;
using GameLib.Tutorial;

namespace GameLib.App;

/// <summary>Reads the data tables with code generated at build time, which makes the first read faster.</summary>
[JsonSourceGenerationOptions(IncludeFields = true, RespectNullableAnnotations = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AttendanceDataTable))]
[JsonSerializable(typeof(AvatarAnimDataTable))]
[JsonSerializable(typeof(AvatarDataTable))]
[JsonSerializable(typeof(AvatarMotionDataTable))]
[JsonSerializable(typeof(BattleRoyalDataTable))]
[JsonSerializable(typeof(BgmDataTable))]
[JsonSerializable(typeof(CollectionDataTable))]
[JsonSerializable(typeof(ContestDataTable))]
[JsonSerializable(typeof(DailyMissionDataTable))]
[JsonSerializable(typeof(DialogDataTable))]
[JsonSerializable(typeof(DuelController))]
[JsonSerializable(typeof(EmoticonDataTable))]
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
[JsonSerializable(typeof(VendorDataTable))]
[JsonSerializable(typeof(TutorialDataTable))]
[JsonSerializable(typeof(WorldBossDataTable))]
internal sealed partial class TableReaders : JsonSerializerContext;
