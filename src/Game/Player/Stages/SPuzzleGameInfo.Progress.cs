using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Stars and scores of the normal stages, chapter by chapter, as the server reports them.</summary>
public partial class SPuzzleGameInfo
{
    private const int RewardWaiting = 1;
    private const int RewardReceived = 2;

    public Dictionary<int, SChapters> chapterInfoContainer { get; } = [];

    /// <summary>Set by the open chapter map to redraw a chapter.</summary>
    public Action<int>? refreshChapter { get; set; }

    /// <summary>The stars that the cleared stage had before this play.</summary>
    public int currStagePreviousStar { get; set; }

    public int currStagePreviousScore { get; set; }

    /// <summary>The stage whose first win the chapter map has yet to show, by moving the avatar on to the next stage; 0 or less when there is none.</summary>
    public int previousLastClearStage { get; set; }

    public int lastPlayStage { get; set; }

    /// <summary>Whether the map should offer the next stage at once.</summary>
    public bool isNextStageWanted { get; set; }

    public long masterAttainRank { get; set; }

    public int lastChapter => chapterInfoContainer.Keys.DefaultIfEmpty().Max();

    /// <summary>The highest stage that the player has reached.</summary>
    public int lastStage => GetChapterInfo(lastChapter).stages is { Count: > 0 } stages ? stages.Max(static row => row.stage) : 0;

    public int lastClearStage => lastStage is var last && GetStageInfo(lastChapter, last).score > 0 ? last : last - 1;

    /// <summary>Whether all stages of a chapter are won. No other chapter opens after the last one, so its last stage has to be checked.</summary>
    public bool IsChapterWon(int _chapter) => _chapter < lastChapter || _chapter == lastChapter && lastStage == lastClearStage;

    public SChapters GetChapterInfo(int _chapter) => chapterInfoContainer.GetValueOrDefault(_chapter);

    public SPuzzleStage GetStageInfo(int _stage) => GetStageInfo(PuzzleDataTable.ConvertPuzzleStageToChapter(_stage), _stage);

    public SPuzzleStage GetStageInfo(int _chapter, int _stage) =>
        GetChapterInfo(_chapter).stages?.Find(row => row.stage == _stage) ?? default;

    /// <summary>Notes whether the next play of a stage will be easier.</summary>
    public void NoteHelp(int stage, int easy)
    {
        var stages = GetChapterInfo(PuzzleDataTable.ConvertPuzzleStageToChapter(stage)).stages;
        if (stages != null && stages.FindIndex(row => row.stage == stage) is >= 0 and var at) stages[at] = stages[at] with { easy = easy };
    }

    public int GetAcquiredStarCount() => chapterInfoContainer.Values.Sum(static chapter => chapter.sumStar);

    /// <summary>Whether a chapter's star reward can be claimed, and how many stars the player has and needs.</summary>
    public bool TryGetChapterStarRewardInfo(int _chapter, out int _sum_star, out int _max_star)
    {
        _sum_star = _max_star = 0;
        if (!chapterInfoContainer.TryGetValue(_chapter, out var row)) return false;
        _sum_star = row.stages?.Sum(static stage => stage.star) ?? 0;
        _max_star = row.maxStar;
        return row.starReward == RewardWaiting || row.starReward == 0 && _sum_star >= _max_star;
    }

    public void ChapterStarReward(int _chapter)
    {
        if (!chapterInfoContainer.TryGetValue(_chapter, out var row)) return;
        row.starReward = RewardReceived;
        chapterInfoContainer[_chapter] = row;
    }

    /// <summary>Fetches a chapter's record unless it is known.</summary>
    public void AddRequestChapterInfo(int _chapter, Action? _callback)
    {
        if (chapterInfoContainer.ContainsKey(_chapter)) _callback?.Invoke();
        else RefreshRequestChapterInfo(_chapter, _callback);
    }

    public void RefreshRequestChapterInfo(int _chapter, Action? _callback) => NetHelper.RequestPuzzleChapterInfo(_chapter, rows =>
    {
        if (rows != null) Take(() => rows.ForEach(row => chapterInfoContainer[row.chapter] = row));
        _callback?.Invoke();
    });

    private static void Take(Action news) => PlayerInfo.Instance.pages.Stages.Take(news, static () => PlayerInfo.SetPuzzleInfo(null));

    /// <summary>Updates the record after a cleared stage. The callback runs even if the request fails.</summary>
    public void RequestRefresh(Action? _callback)
    {
        var stage = normal.stage;
        if (lastClearStage != PuzzleDataTable.GetPuzzleMaxStage() && lastClearStage < stage) previousLastClearStage = stage;
        List<int> asked = [stage];
        if (PuzzleDataTable.TryLastStage(stage, out var chapter))
        {
            if (!chapterInfoContainer.ContainsKey(chapter + 1)) RefreshRequestChapterInfo(chapter + 1, null);
        }
        else if (GetStageInfo(stage + 1).IsEmpty)
        {
            asked.Add(stage + 1);
        }
        NetHelper.RequestPuzzleRank(asked, rows =>
        {
            if (rows == null)
            {
                // Without the new record, the game would take the stage for one that isn't won yet.
                RefreshRequestChapterInfo(chapter, GoOn);
                return;
            }
            if (chapterInfoContainer.TryGetValue(chapter, out var row)) Take(() => chapterInfoContainer[chapter] = Merge(row, rows));
            GoOn();
        });

        void GoOn()
        {
            PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.PuzzleStage);
            _callback?.Invoke();
        }
    }

    private static SChapters Merge(SChapters chapter, List<SPuzzleStage> news)
    {
        var stages = chapter.stages ??= [];
        foreach (var stage in news)
        {
            var index = stages.FindIndex(row => row.stage == stage.stage);
            if (index >= 0) stages[index] = stage;
            else stages.Add(stage);
        }
        chapter.sumStar = stages.Sum(static stage => stage.star);
        return chapter;
    }
}
