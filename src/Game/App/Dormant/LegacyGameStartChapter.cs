/*
 * Lays out the stages of one chapter along a trail, with the stars collected and the reward for
 * them. Set is the entry for a change of chapter: it comes from the main panel, from the arrows,
 * or from the list of chapters through the record's refreshChapter. It rebuilds the stages and
 * ends by choosing one, which passes through main.selectStage and so loads the level and fills the
 * info panel. The main panel must therefore have its nowStage and its info panels ready before Set
 * is called.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The stages of a chapter with the reward for its stars, and the list of all chapters that slides in from above.</summary>
public sealed class LegacyGameStartChapter : UiPart
{
    private const int RewardReceived = 2;

    /// <summary>How far above its place the list of chapters waits, in units.</summary>
    private const float Away = 650;

    /// <summary>How long the list of chapters takes to slide in.</summary>
    private const float SlideSeconds = 0.2f;

    private readonly List<LegacyGameStartChapterStage> stages = [];
    private GameStartStageLine line = null!;
    private Gauge imgGauge = null!;
    private Button btnChapterPresent = null!;
    private Image obtainComplete = null!;
    private ListView<LegacyItemPuzzleChapter> chapterScroll = null!;

    public required LegacyGameStartMain main { get; init; }

    public int selectChapter { get; private set; }

    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    public void Set(int _chapter)
    {
        // This comes first, because SetStage reads it, and so does the info panel when a stage is
        // chosen.
        selectChapter = _chapter;
        SetStage(Record.GetChapterInfo(_chapter).stages ?? []);
        btnChapterPresent.Shown(Record.TryGetChapterStarRewardInfo(_chapter, out var sum, out var max));
        obtainComplete.Shown(Record.GetChapterInfo(_chapter).starReward == RewardReceived);
        // A chapter without stars to collect has a max of 0 and shows an empty gauge instead of
        // dividing by zero.
        imgGauge.Share = max == 0 ? 0 : sum / (float)max;
        imgGauge.Label.Text = "{0}/{1}".With(sum, max);
        // When the chapter was picked in the open list, the list slides away again.
        if (chapterScroll.Box.Object.IsShown) SlideList(false);
    }

    /// <summary>Chooses a stage, at most the last one that the player has reached.</summary>
    public void SelectStage(int _stage)
    {
        // If the player has reached stage 12, a tap on stage 15 chooses stage 12. The glow follows
        // the capped number, not the tapped one.
        main.selectStage = Math.Min(_stage, Record.lastStage);
        foreach (var node in stages) node.RefreshChoise(main.selectStage);
    }

    protected override void Build()
    {
        this.AddImage("panel_window").Fill();
        line = this.AddPart(new GameStartStageLine()).Fill().Scale(0.68f);
        this.AddIconButton("arrow_left").At(Anchor.Left, 10, 0).Size(60, 60).OnTap(() => Turn(-1));
        this.AddIconButton("arrow_right").At(Anchor.Right, -10, 0).Size(60, 60).OnTap(() => Turn(1));
        this.AddSecondary("map_all_chapters").At(Anchor.BottomRight, -24, 20).Size(180, 66).OnTap(() => SlideList(!chapterScroll.Box.Object.IsShown));
        imgGauge = this.AddGauge("amber").At(Anchor.BottomLeft, 30, 36).Size(220, 32);
        btnChapterPresent = this.AddIconButton("gift", true).At(Anchor.BottomLeft, 270, 16).Size(72, 72).OnTap(Claim);
        obtainComplete = this.AddImage("icon_check").Untouchable().At(Anchor.BottomLeft, 286, 30).Size(44, 44);
        chapterScroll = this.AddList(96, static parent => parent.AddPart(new LegacyItemPuzzleChapter()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 8);
        chapterScroll.Fill(new Margins(40, 20, 40, 110)).Hidden();
    }

    /// <summary>
    /// The items of the chapter list call this delegate when tapped. It is set only while the panel
    /// is shown.
    /// </summary>
    protected override void OnShow() => Record.refreshChapter = Set;

    protected override void OnHide() => Record.refreshChapter = null;

    private void SetStage(List<SPuzzleStage> records)
    {
        // The same scale as that of the line part in Build. If only one were changed, the stages
        // would no longer lie on the trail.
        const float scale = 0.68f;
        var (ids, places) = (PuzzleDataTable.GetPuzzleChapterStageInfo(selectChapter), PuzzleDataTable.GetPuzzleStagePos(selectChapter));
        line.Init(ChapterLook.Of(selectChapter).Trail);
        while (stages.Count < ids.Length) stages.Add(this.AddPart(new LegacyGameStartChapterStage { Select = SelectStage }));
        // Stage parts are reused from chapter to chapter. Those beyond the number of stages are
        // hidden, not removed.
        for (var i = 0; i < stages.Count; i++)
        {
            stages[i].Shown(i < ids.Length);
            if (i >= ids.Length) continue;
            stages[i].Set(ids[i], main.nowStage, places[i].X * scale, places[i].Y * scale, records.Find(row => row.stage == ids[i]).star);
            // A piece of the trail joins a stage to the one before it, so the first stage has
            // none. It counts as reached when the stage at its far end is.
            if (i > 0) line.Set(places[i - 1], places[i], ids[i] <= main.nowStage);
        }
        // The last stage of the chapter is asked for, and SelectStage lowers it to the last one
        // reached.
        SelectStage(ids.LastOrDefault());
    }

    private void Turn(int way)
    {
        var next = selectChapter + way;
        if (next >= 1 && next <= Record.lastChapter) Set(next);
    }

    private void SlideList(bool isComing)
    {
        var list = chapterScroll.Box;
        // Stage parts may be added after the list was built, so the list is moved in front of them
        // on each slide.
        list.Shown(true).Object.SiblingIndex = int.MaxValue;
        if (isComing) chapterScroll.Count = PuzzleDataTable.normalPuzzleChapterCount;
        // A slide that is still running is stopped, so that two do not move the list at once.
        list.Object.CancelTweens();
        // The same amount is taken from the top margin and added to the bottom one, so the list
        // moves without changing its height. At 650 the margins are -630 and 760, at 0 they are 20
        // and 110.
        list.Object.Vary(isComing ? Away : 0, isComing ? 0 : Away, SlideSeconds, high => chapterScroll.Fill(new Margins(40, 20 - high, 40, 110 + high)))
            .OnEnd(() => list.Shown(isComing));
    }

    private void Claim()
    {
        // Hidden before the request goes out, so that a second tap cannot claim again while the
        // answer is awaited.
        btnChapterPresent.Hidden();
        // The player may turn to another chapter before the answer comes, so the claimed one is
        // kept here.
        var chapter = selectChapter;
        ANetManager.ChapterReward(chapter, (code, obtains) =>
        {
            if (code != 0 || obtains == null)
            {
                PlayerInfo.SetPuzzleInfo(static () => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN));
                return;
            }
            Record.ChapterStarReward(chapter);
            Possessions.Receive(obtains);
        });
    }
}
