using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Progression;

/// <summary>
/// Three chapters side by side: the middle one can be played on, and is dragged or sent aside for its neighbours. What
/// happens after a stage was won for the first time is in GameStartChapterController.Walk.
/// </summary>
public sealed partial class GameStartChapterController : UiPart, IDragged, IResized
{
    /// <summary>How far a page must be dragged to give way, in units.</summary>
    private const float Threshold = 200;

    /// <summary>In units a second.</summary>
    private const float SnapSpeed = 5200;

    private GameStartRankerViewer rankerViewer = null!;
    private GameStartAllClearPopup allClearPop = null!;
    private GameStartMasterTokenMovement masterTokenMovement = null!;
    private UiBox chapter = null!;
    private GameStartChapter chapterLeft = null!, chapterRight = null!;
    private GameStartChapterCenter chapterCenter = null!;
    private Particles? air;

    /// <summary>The stay at the chapter in the middle, which ends when another chapter takes its place.</summary>
    private Stay? page;

    private Tween slide;

    /// <summary>Raised whenever another chapter is in the middle, or the same one was drawn anew.</summary>
    public event Action<int>? ChapterChanged;

    /// <summary>The chapter in the middle.</summary>
    public int CenterChapter { get; private set; }

    public int lastStage { get; private set; }

    public int lastClearStage { get; private set; }

    public AdsCondition? adsCondition { get; private set; }

    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    private float PageWidth => Box.Width;

    public void BuildWindows(IUi screen)
    {
        rankerViewer = screen.AddPart(new GameStartRankerViewer()).Fill().Hidden();
        allClearPop = screen.AddPart(new GameStartAllClearPopup()).Fill().Hidden();
        masterTokenMovement = screen.AddPart(new GameStartMasterTokenMovement()).Fill().Hidden();
    }

    /// <summary>Shows the chapter of the last play, or the one that the player has reached if the next stage is wanted.</summary>
    public void Open()
    {
        (lastStage, lastClearStage) = (Record.lastStage, Record.lastClearStage);
        var played = Record.previousLastClearStage > 0 ? Record.previousLastClearStage : Record.isNextStageWanted ? 0 : Record.lastPlayStage;
        SetCenterChapter(played > 0 ? PuzzleDataTable.ConvertPuzzleStageToChapter(played) : Record.lastChapter);
    }

    public void SetCenterChapter(int _chapter)
    {
        page = this.Stay.Turn(page);
        CenterChapter = Math.Clamp(_chapter, 1, Math.Max(1, PuzzleDataTable.normalPuzzleChapterCount));
        InitAds();
        if (CenterChapter > 1) chapterLeft.Set(CenterChapter - 1);
        chapterCenter.Set(CenterChapter);
        if (CenterChapter < PuzzleDataTable.normalPuzzleChapterCount) chapterRight.Set(CenterChapter + 1);
        chapterLeft.Shown(CenterChapter > 1);
        chapterRight.Shown(CenterChapter < PuzzleDataTable.normalPuzzleChapterCount);
        chapter.Offset = Vector2.Zero;
        ShowAir();
        ChapterChanged?.Invoke(CenterChapter);
        if (Record.previousLastClearStage > 0) Start(StageClearMovement());
    }

    /// <summary>Goes to the previous or the next chapter. After the last chapter, players who have won every stage are praised instead.</summary>
    public void SetArrowMove(bool _is_left)
    {
        if (slide.IsRunning || IsWalking) return;
        if (_is_left ? CenterChapter > 1 : CenterChapter < PuzzleDataTable.normalPuzzleChapterCount)
        {
            Snap(_is_left ? PageWidth : -PageWidth, CenterChapter + (_is_left ? -1 : 1));
        }
        else
        {
            Snap(0, CenterChapter);
            if (!_is_left && lastStage == lastClearStage) allClearPop.Set();
        }
    }

    public void ViewRanker(int _stage) => rankerViewer.OnEnter(_stage);

    /// <summary>Keeps track of when an advert can be watched for another try.</summary>
    public void InitAds()
    {
        adsCondition = AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_STAGE_TRY_AGAIN);
        if (adsCondition == null) return;
        (adsCondition.isAdsCoin, adsCondition.IsActive) = (false, true);
        adsCondition.SetFinishedTimer(() =>
        {
            if (IsAlive) ShowFilms();
        });
    }

    public void ExitAds() => AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_STAGE_TRY_AGAIN, _is_active: false, _is_clear: true);

    bool IDragged.TakesDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    void IDragged.DragBegan(in Touch touch) { }

    void IDragged.Dragged(in Touch touch)
    {
        if (slide.IsRunning || IsWalking) return;
        var least = CenterChapter < PuzzleDataTable.normalPuzzleChapterCount ? -PageWidth : 0;
        chapter.Offset = new Vector2(Math.Clamp(chapter.Offset.X + touch.MovedIn(Box).X, least, CenterChapter > 1 ? PageWidth : 0), 0);
    }

    void IDragged.DragEnded(in Touch touch)
    {
        if (slide.IsRunning || IsWalking) return;
        var way = chapter.Offset.X;
        if (MathF.Abs(way) > Threshold) SetArrowMove(way > 0);
        else Snap(0, CenterChapter);
    }

    /// <summary>Keeps the neighbouring chapters outside of the screen.</summary>
    void IResized.Resized()
    {
        chapterLeft.At(-PageWidth, 0);
        chapterRight.At(PageWidth, 0);
    }

    protected override void Build()
    {
        this.AddFill(default).Fill();
        chapter = this.AddBox("Chapters").Size(1280, 720);
        chapterLeft = chapter.AddPart(new GameStartChapter { controller = this }).Size(1280, 720);
        chapterRight = chapter.AddPart(new GameStartChapter { controller = this }).Size(1280, 720);
        chapterCenter = chapter.AddPart(new GameStartChapterCenter { controller = this }).Size(1280, 720);
    }

    /// <summary>Updates the offers of an advert for another try, since a player who has got hearts needs none.</summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ => ShowFilms()).AddTo(this);

    private void ShowFilms()
    {
        foreach (var page in (ReadOnlySpan<GameStartChapter>)[chapterLeft, chapterCenter, chapterRight]) page.OnAdsFinishedTimer();
    }

    private void ShowAir()
    {
        var look = ChapterLook.Of(CenterChapter).Air;
        if (air?.Recipe == look) return;
        air?.Object.Destroy();
        air = this.AddSparks(look, playsOnShow: true);
        air.Object.SiblingIndex = 0;
    }

    private void Snap(float to, int next)
    {
        var from = chapter.Offset.X;
        // If the player has dragged the next page all the way, nothing has to move, but the chapter still changes.
        if (from == to && next == CenterChapter) return;
        slide = Object.Vary(from, to, MathF.Abs(from - to) / SnapSpeed, x => chapter.Offset = new Vector2(x, 0)).Ease(Ease.OutQuad).OnEnd(() =>
        {
            if (next != CenterChapter) SetCenterChapter(next);
        });
        page!.Own(Disposable.Create(slide.Cancel));
    }
}
