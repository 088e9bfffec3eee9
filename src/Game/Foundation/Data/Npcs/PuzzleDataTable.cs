/*
 * Answers questions about puzzle stages and chapters from two lists that are loaded from the
 * "puzzle" table. Index builds a dictionary from each list, and the lookups by stage or chapter
 * number depend on it having run. Most questions start at GetPuzzleLevelInfo, whose row names the
 * chapter, which in turn holds its stages, map positions and boss.
 */
using System.Numerics;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The stages and chapters of the single-player track. What the table lacks reads as zeros.</summary>
public sealed class PuzzleDataTable : DataTable<PuzzleDataTable>, IDataTable<PuzzleDataTable>
{
    /// <summary>
    /// Stands in for chapters whose row is missing or has no x positions.
    /// </summary>
    private static readonly Vector2[] defaultPositions =
    [
        new(-300, -173), new(-103, -173), new(85, 28), new(-300, 28), new(-103, 28),
        new(85, -173), new(-300, 223), new(-103, 223), new(85, 223), new(289, 223),
    ];

    private Dictionary<int, SPuzzleChapter> tablePuzzleChapterDic = [];
    private Dictionary<int, SPuzzleStageInfo> tablePuzzleLevelInfoDic = [];

    public List<SPuzzleChapter> tablePuzzleChapter = [];
    public List<SPuzzleStageInfo> tablePuzzleLevelInfo = [];

    /// <summary>
    /// Counts rows, so a chapter that is listed twice counts twice.
    /// </summary>
    public static int normalPuzzleChapterCount => instance.tablePuzzleChapter.Count;

    public static PuzzleDataTable? Load() => ResourcesLoader.LoadTable<PuzzleDataTable>("puzzle");

    public static SPuzzleStageInfo GetPuzzleLevelInfo(int stage) => instance.tablePuzzleLevelInfoDic.GetValueOrDefault(stage);

    public static bool PuzzleLevelInfoExists(int stage) => instance.tablePuzzleLevelInfoDic.ContainsKey(stage);

    public static (int, int, int) GetPuzzleLevelScore(int stage)
    {
        var row = GetPuzzleLevelInfo(stage);
        return (row.score_1, row.score_2, row.score_3);
    }

    /// <summary>Whether there are stages that lead up to a grade; grade 1 needs none.</summary>
    public static bool CanReachGrade(int grade) => grade == 1 || PuzzleLevelInfoExists(MyPuzzleLevel.LicenceGameLevelId(grade, 1));

    public static int ConvertPuzzleStageToChapter(int stage) => GetPuzzleLevelInfo(stage).chapter;

    public static int GetStageScenarioEvent(int stage) => GetPuzzleLevelInfo(stage).scenarioEvent;

    public static int GetCurrStageWorldType(int stage) => GetPuzzleLevelInfo(stage).worldType;

    public static int GetPuzzleDifficulty(int stage) => GetPuzzleLevelInfo(stage).difficulty;

    public static int GetPuzzleRecomPerfSkillType(int stage) => GetPuzzleLevelInfo(stage).skillType;

    /// <summary>The last stage of the normal track; license stages don't count.</summary>
    public static int GetPuzzleMaxStage() =>
        instance.tablePuzzleLevelInfo.Select(static row => row.stage).Where(static stage => stage < GameConfiguration.LICENSE_GAME_IDX)
            .DefaultIfEmpty().Max();

    /// <summary>
    /// Scans the list instead of the dictionary but finds the same row, as both take the first of
    /// duplicates.
    /// </summary>
    public static SPuzzleChapter GetChapterInfo(int idx) => instance.tablePuzzleChapter.FirstOrDefault(row => row.chapter == idx);

    public static SPuzzleChapter GetChapterInfoFromChapter(int chapter) => instance.tablePuzzleChapterDic.GetValueOrDefault(chapter);

    public static int[] GetPuzzleChapterStageInfo(int chapter) => GameDataTable.ConvertStringToIntArray(GetChapterInfoFromChapter(chapter).stage);

    public static bool TryLastStage(int stage) => TryLastStage(stage, out _);

    public static bool TryLastStage(int stage, out int chapter)
    {
        // Stages below 1 get chapter 0 without a lookup, and the call below then returns false.
        chapter = stage < 1 ? 0 : ConvertPuzzleStageToChapter(stage);
        return TryLastStage(stage, chapter);
    }

    /// <summary>
    /// Compares with the highest number, not the last one written: for "3,1,2" the last stage is 3.
    /// The length check is needed because Max throws on an empty array, which is what an unknown
    /// chapter gives.
    /// </summary>
    public static bool TryLastStage(int stage, int chapter) =>
        stage >= 1 && GetPuzzleChapterStageInfo(chapter) is { Length: > 0 } stages && stages.Max() == stage;

    /// <summary>
    /// Goes from the highest normal stage to its chapter and then to the boss.
    /// </summary>
    public static int GetLastStageBossIdx() => GetChapterInfo(ConvertPuzzleStageToChapter(GetPuzzleMaxStage())).bossIdx;

    /// <summary>Where a chapter's stages lie on its map.</summary>
    public static Vector2[] GetPuzzleStagePos(int chapter)
    {
        var row = GetChapterInfoFromChapter(chapter);
        var (xs, ys) = (GameDataTable.ConvertStringToIntArray(row.stagePosX), GameDataTable.ConvertStringToIntArray(row.stagePosY));
        // Zip stops at the shorter list: "10,20,30" with "5,6" gives (10,5) and (20,6). The
        // defaults are copied, so a caller that changes its array leaves the shared one alone.
        return xs.Length == 0 ? [.. defaultPositions] : [.. xs.Zip(ys, static (x, y) => new Vector2(x, y))];
    }

    protected override void Index()
    {
        tablePuzzleLevelInfoDic = tablePuzzleLevelInfo.By(static row => row.stage);
        tablePuzzleChapterDic = tablePuzzleChapter.By(static row => row.chapter);
    }
}
