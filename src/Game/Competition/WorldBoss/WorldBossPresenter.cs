using R3;

namespace GameLib;

/// <summary>
/// Leads a fight against the world boss, from the film in which the two meet to the way back to the plaza. The boss never
/// gives up before the time is up; what counts is the score.
/// </summary>
public sealed class WorldBossPresenter : UiPart, IPausedPlay
{
    private const int HammerStage = 10, YoYoStage = 12, GloveStage = 15;

    /// <summary>How long the film waits for those who perform, in seconds; how long the dancers celebrate, and a defeat is read.</summary>
    private const float LongestDressing = 2, Celebration = 3, Defeat = 1.5f;

    private UIPuzzleWorldBossHud bossHud = null!;
    private UIPuzzleWorldBossResult resultWin = null!;
    private Image resultFail = null!;
    private Label failScore = null!, failTarget = null!;
    private UIPuzzleExit exitPopup = null!;
    private UIPuzzleItemPurchasePopup itemShop = null!;
    private PuzzleCountdown countDownFx = null!;
    private BannerCall freezeFx = null!;
    private Button goHomeButton = null!, settingButton = null!;
    private UiBox setting = null!;
    private int targetScore_;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleDanceTimeFx danceTimeFx { get; init; }

    public Button goMainButton { get; private set; } = null!;

    public float Speed => 1;

    public bool CanRestart => false;

    public bool IsMissionComplete => puzzleMgr_.curScore.Value >= targetScore_;

    private static PuzzleManager puzzleMgr_ => PuzzleManager.instance;

    private static WorldBossGameOperator gameOperator_ => WorldBossGameOperator.instance;

    private bool CanPause => puzzleMgr_.state.CurrentValue is not (EPuzzleState.Result or EPuzzleState.GameOver);

    public void ReturnToMain() => ReturnToStarSquare();

    public void Restart() => ReturnToStarSquare();

    public void ReturnToStarSquare()
    {
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.ToggleMatchHinter(false);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
    }

    protected override void Build()
    {
        bossHud = HUD.AddRace(new UIPuzzleWorldBossHud()).Collecting(HUD.Aside);
        HUD.Placed += bossHud.PlaceSpots;
        countDownFx = HUD.boardCenterPos.AddPart(new PuzzleCountdown());
        freezeFx = HUD.boardCenterPos.AddPart(new BannerCall("icon_lock", "SYS_TEXT_PUZZLE_FREEZE"));
        resultWin = this.AddPart(new UIPuzzleWorldBossResult()).Fill().Hidden();
        resultFail = this.AddImage("word_lose").Untouchable().At(UIPuzzleResult.Aside, 60).Hidden();
        failScore = resultFail.AddLabel("", Styles.Gold with { Size = 44 }).At(Anchor.Bottom, 0, -56).Size(480, 56);
        failTarget = resultFail.AddLabel("", Styles.Heading with { Size = 26 }).At(Anchor.Bottom, 0, -96).Size(480, 36);
        goHomeButton = HUD.buttonPlace.AddIconButton("home").At(Anchor.Left).Size(66, 66).OnTap(AskToLeave);
        settingButton = HUD.buttonPlace.AddIconButton("settings").At(Anchor.Right).Size(66, 66).OnTap(() => setting.Shown(!setting.Object.IsShown));
        setting = HUD.buttonPlace.AddImage("panel_card").Named("Settings").At(Anchor.Left, -184, 0).Size(172, 92).Hidden().Box;
        setting.AddPart(new MainUIOption()).Fill();
        goMainButton = this.AddPrimary("UI_LEAVE").Named("Btn_GoMain").At(Anchor.Bottom, UIPuzzleResult.Aside, 24).Hidden().OnTap(() =>
        {
            goMainButton.IsInteractable = false;
            ReturnToStarSquare();
        });
        itemShop = this.AddPart(new UIPuzzleItemPurchasePopup()).Fill().Hidden();
        exitPopup = this.AddPart(new UIPuzzleExit { main = this }).Fill().Hidden();
    }

    protected override void OnStart()
    {
        HUD.Init();
        HUD.puzzleItemHud.Init(itemShop);
        puzzleMgr_.state.Subscribe(this, static (state, game) => game.Enter(state)).AddTo(this);
        puzzleMgr_.singleGameTimer.remainedTimeSec.Subscribe(countDownFx, static (seconds, call) => call.Count(seconds)).AddTo(this);
        puzzleMgr_.danceActuator_.ObserveDanceTime().Subscribe(danceTimeFx, static (isOn, film) =>
        {
            if (isOn) film.Set();
            else film.ForceStop();
        }).AddTo(this);
        puzzleMgr_.ObserveBlockRemoved().Subscribe(static removed =>
        {
            BlockPops.instance.Show(removed);
            ScorePopups.Show(removed);
        }).AddTo(this);
        PlayGame();
    }

    protected override void OnShow()
    {
        PushEscape();
        World.Single<Display>().PauseChanged += OnPause;
    }

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        World.Single<Display>().PauseChanged -= OnPause;
    }

    protected override void OnDestroy() => World.Clock.Scale = 1;

    private void PlayGame()
    {
        SoundManager.PauseBGM(true);
        gameOperator_.PlayGame();
        targetScore_ = PuzzleDataTable.GetPuzzleLevelInfo(puzzleMgr_.levelId.Value).score_3;
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        danceTimeFx.fxLoader_.FxPreload();
        HUD.UpdateHud();
        HUD.ShowHud(true);
        bossHud.Set(targetScore_);
        puzzleCamera.IsEnabled = false;
    }

    private void Enter(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Ready:
                OnGameReady();
                break;
            case EPuzzleState.Intro:
                HUD.SetIntro();
                PuzzleWorld.instance.SetWorldCameraIntro();
                break;
            case EPuzzleState.Play or EPuzzleState.Idle when !puzzleMgr_.worldBossActuator_.IsOn:
                puzzleMgr_.worldBossActuator_.On(WorldBossDataTable.GetWorldBossIngameInfo(ContentInfo.Instance.worldBoss.currBossID), bossHud.Spot with { Z = 0 });
                break;
            case EPuzzleState.Freeze:
                freezeFx.Shown(true);
                break;
            case EPuzzleState.GameOver:
                OnGameOver();
                break;
            case EPuzzleState.Result:
                OnGameResult();
                break;
        }
    }

    private void OnGameReady()
    {
        var reached = PlayerInfo.Instance.puzzle.lastStage;
        foreach (var (item, stage) in (ReadOnlySpan<(EPuzzleItemType, int)>)[(EPuzzleItemType.ToyHammer, HammerStage), (EPuzzleItemType.YoYo, YoYoStage), (EPuzzleItemType.Glove, GloveStage)])
            if (reached < stage) puzzleMgr_.itemActuator_.Lock(item);
            else puzzleMgr_.itemActuator_.Unlock(item);
        HUD.puzzleItemHud.RefreshPuzzleItem();
        Start(MeetBoss());
    }

    private IEnumerator<Wait> MeetBoss()
    {
        yield return Wait.Until(static () => !CommonUIInstance.instance.isSceneLoading);
        var latest = World.Clock.Time + LongestDressing;
        yield return Wait.Until(() => danceTimeFx.fxLoader_.isReady || World.Clock.Time >= latest);
        var isOver = false;
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);
        PuzzleWorld.instance.PlayVideo(() => isOver = true);
        yield return Wait.Until(() => isOver);
        puzzleCamera.IsEnabled = true;
        yield return Wait.For(StageEntrance.Play(HUD));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }

    private void OnGameOver()
    {
        exitPopup.Hidden();
        World.Clock.Scale = 1;
        countDownFx.Hidden();
        danceTimeFx.ForceStop();
        puzzleCamera.IsEnabled = false;
        HUD.HUDDisable();
        bossHud.OnExit();
        foreach (var part in (ReadOnlySpan<IUi>)[goHomeButton, settingButton, setting]) part.Hidden();
        PuzzleWorld.instance.SetWorldCameraResult();
        if (!IsMissionComplete) puzzleMgr_.SetState(EPuzzleState.Result);
        else gameOperator_.Report(counts =>
        {
            if (!IsAlive) return;
            if (counts) puzzleMgr_.SetState(EPuzzleState.Result);
            else ReturnToStarSquare();
        });
    }

    private void OnGameResult()
    {
        SoundManager.PlayOneShot(IsMissionComplete ? ESOUND_EFFECT.streetboss_win : ESOUND_EFFECT.streetboss_lose);
        Object.After(Celebration, () =>
        {
            if (IsMissionComplete)
            {
                resultWin.Set(puzzleMgr_.curScore.Value, ShowWayBack);
                return;
            }
            failScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM").With(puzzleMgr_.curScore.Value);
            failTarget.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_BOSS_TARGET_SCORE").With(targetScore_);
            resultFail.Shown(true).Throb(1.6f, 0.5f);
            Object.After(Defeat, ShowWayBack);
        });
    }

    private void ShowWayBack() => goMainButton.Shown(true);

    private void OnPause(bool isPaused)
    {
        if (isPaused && CanPause) AskToLeave();
    }

    /// <summary>Stops the time and asks.</summary>
    private void AskToLeave()
    {
        World.Clock.Scale = 0;
        exitPopup.Set(EPuzzlePopupType.Exit);
    }

    private void PushEscape() => EscapeManager.PushEscape(Object.Id, () =>
    {
        PushEscape();
        if (setting.Object.IsShown) setting.Hidden();
        else if (goMainButton.Object.IsVisible) goMainButton.Click();
        else if (CanPause) AskToLeave();
    });
}
