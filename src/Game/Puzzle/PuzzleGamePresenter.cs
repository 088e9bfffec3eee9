using R3;

namespace GameLib;

/// <summary>
/// The game screen of single plays: it starts the play, and leads the counters, the stage and the windows through its
/// states. The buttons are in PuzzleGamePresenter.Buttons, the end of a play in PuzzleGamePresenter.Result.
/// </summary>
public sealed partial class PuzzleGamePresenter : UiPart, IPausedPlay
{
    private const int HammerStage = 10, YoYoStage = 12, GloveStage = 15;

    /// <summary>How long the end of a play waits for blocks on their way to the counter, in seconds.</summary>
    private const float LongestFlight = 2;

    /// <summary>How long the film of a battle waits for those who perform, in seconds.</summary>
    private const float LongestDressing = 2;

    private PuzzleManager puzzleMgr_ = null!;
    private UIPuzzleItemPurchasePopup itemShop = null!;
    private PuzzleCountdown countDownFx = null!;
    private BannerCall freezeFx = null!;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleDanceTimeFx danceTimeFx { get; init; }

    public UIPuzzlePopup popup { get; private set; } = null!;

    public IGameOperator gameOperator_ { get; set; } = null!;

    /// <summary>Starts the chosen stage, whatever state the board is in.</summary>
    public void PlayGame()
    {
        ClearScreen();
        SoundManager.PauseBGM(true);
        goNextButton.IsInteractable = goMainButton.IsInteractable = true;
        gameOperator_.PlayGame();
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        danceTimeFx.fxLoader_.FxPreload();
        danceTimeFx.Prepare();
        PuzzleWorld.instance.PrepareFilms();
        popup.DisablePopup(true);
        popup.gameOver.Forget();
        HUD.UpdateHud();
        HUD.ShowHud(true);
    }

    /// <summary>Plays on within the scene: the next stage, or the same again.</summary>
    public void GoNextStage()
    {
        resultWnd.ShowResult(false);
        eventResultWnd.ShowResult(false);
        ShowNextButton(false);
        // Hides the board while the next one is being filled.
        puzzleCamera.IsEnabled = false;
        HUD.Slide(1);
        PlayGame();
    }

    protected override void Build()
    {
        puzzleMgr_ = PuzzleManager.instance;
        countDownFx = HUD.boardCenterPos.AddPart(new PuzzleCountdown());
        freezeFx = HUD.boardCenterPos.AddPart(new BannerCall("icon_lock", "SYS_TEXT_PUZZLE_FREEZE"));
        resultWnd = this.AddPart(new UIPuzzleResult()).Fill().Hidden();
        eventResultWnd = this.AddPart(new UIEventPuzzleResult()).Fill().Hidden();
        BuildButtons();
        nextStage = this.AddPart(new UIPuzzleNextStage { start = () => gameOperator_.GameNext(GoNextStage) }).Fill().Hidden();
        firstClearObtain = this.AddPart(new UIPuzzleFirstClearObtain()).Fill().Hidden();
        eventObtain = this.AddPart(new UIEventPuzzleObtain()).Fill().Hidden();
        itemShop = this.AddPart(new UIPuzzleItemPurchasePopup()).Fill().Hidden();
        popup = this.AddPart(new UIPuzzlePopup { main = this }).Fill();
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnStart()
    {
        gameOperator_ = ANetManager.GameOperator();
        HUD.Init();
        HUD.puzzleItemHud.Init(itemShop);
        puzzleMgr_.state.Subscribe(this, static (state, game) => game.Enter(state)).AddTo(this);
        puzzleMgr_.singleGameTimer.remainedTimeSec.Subscribe(this, static (seconds, game) =>
        {
            if (game.puzzleMgr_.state.CurrentValue != EPuzzleState.Bonus) game.countDownFx.Count(seconds);
        }).AddTo(this);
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
        World.Single<Display>().FocusChanged += OnFocus;
    }

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        World.Single<Display>().PauseChanged -= OnPause;
        World.Single<Display>().FocusChanged -= OnFocus;
    }

    protected override void OnDestroy()
    {
        World.Unregister(this);
        World.Clock.Scale = 1;
    }

    /// <summary>Stops everything that a former play has started, since a play may begin in the middle of another.</summary>
    private void ClearScreen()
    {
        StopRoutines();
        Object.CancelTweens();
        HUD.Object.CancelTweens();
        EndFastForward();
        HUD.fxHud.Clear();
        countDownFx.Hidden();
        freezeFx.Hidden();
        firstClearObtain.Hidden();
        itemShop.Hidden();
    }

    private void Enter(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Ready:
                OnGameReady();
                break;
            case EPuzzleState.Intro:
                OnGameIntro();
                break;
            case EPuzzleState.Freeze:
                freezeFx.Shown(true);
                break;
            case EPuzzleState.Clear:
                Start(Celebrate());
                break;
            case EPuzzleState.Bonus:
                skipBonusButton.Shown(true);
                break;
            case EPuzzleState.Result:
                OnGameResult();
                break;
            case EPuzzleState.GameOver when TutorialManager.isCurrPuzzleStageForceTutorial:
                TutorialManager.PuzzleForceTutorialGameOver();
                break;
            case EPuzzleState.GameOver:
                popup.PopupEnter(EPuzzlePopupType.GameOver);
                SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_fail);
                break;
        }
        ShowOpsionButton(!TutorialManager.isPuzzleTutorialProgress && state is not (EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result));
    }

    /// <summary>Waits until the last collected blocks have reached the counter before celebrating.</summary>
    private IEnumerator<Wait> Celebrate()
    {
        var latest = World.Clock.Time + LongestFlight;
        yield return Wait.Until(() => puzzleMgr_.curMsnBlockCollectCnt.Value >= puzzleMgr_.msnTargetValue || World.Clock.Time >= latest
            || MyPuzzleLevel.instance.missionType != EPuzzleMissionType.BlockRemoval);
        if (puzzleMgr_.state.CurrentValue != EPuzzleState.Clear) yield break;
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_missionclear);
        HUD.SetClear();
    }

    private void OnGameReady()
    {
        // A stage that is being played counts as reached, even if the record doesn't say so yet.
        var reached = Math.Max(PlayerInfo.Instance.puzzle.lastStage, PlayerInfo.Instance.puzzle.kind.IsOnMap && puzzleMgr_.levelId.Value != PuzzleManager.ShowStage ? puzzleMgr_.levelId.Value : 0);
        Unlock(EPuzzleItemType.ToyHammer, HammerStage);
        Unlock(EPuzzleItemType.YoYo, YoYoStage);
        Unlock(EPuzzleItemType.Glove, GloveStage);
        HUD.puzzleItemHud.RefreshPuzzleItem();
        Start(BeginIntro());

        void Unlock(EPuzzleItemType item, int stage)
        {
            if (reached < stage) puzzleMgr_.itemActuator_.Lock(item);
            else puzzleMgr_.itemActuator_.Unlock(item);
        }
    }

    /// <summary>Waits for the loading screen to close before the mission is shown.</summary>
    private IEnumerator<Wait> BeginIntro()
    {
        yield return Wait.Until(static () => !CommonUIInstance.instance.isSceneLoading);
        if (MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle) yield return Wait.For(MeetRival());
        puzzleCamera.IsEnabled = true;
        yield return Wait.For(StageEntrance.Play(HUD));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }

    /// <summary>A battle begins with a film of both dancers.</summary>
    private IEnumerator<Wait> MeetRival()
    {
        var latest = World.Clock.Time + LongestDressing;
        yield return Wait.Until(() => danceTimeFx.fxLoader_.isReady && PuzzleWorld.instance.IsFilmReady || World.Clock.Time >= latest);
        var isOver = false;
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);
        PuzzleWorld.instance.PlayVideo(() => isOver = true);
        yield return Wait.Until(() => isOver);
    }

    private void OnGameIntro()
    {
        HUD.SetIntro();
        PuzzleWorld.instance.SetWorldCameraIntro();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_mission_UI);
    }

    /// <summary>Whether the play is still running, so that it can be paused.</summary>
    private bool CanPause => puzzleMgr_.state.CurrentValue is not (EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result or EPuzzleState.GameOver);

    /// <summary>A minimised play is paused.</summary>
    private void OnPause(bool isPaused)
    {
        if (isPaused && CanPause) ConfirmToGoHome();
    }

    /// <summary>A play against time is paused when the window loses the focus. With limited moves nothing is lost by waiting.</summary>
    private void OnFocus(bool hasFocus)
    {
        if (!hasFocus && CanPause && puzzleMgr_.gameMode == EGameMode.TimeLimit) ConfirmToGoHome();
    }

    private void PushEscape() => EscapeManager.PushEscape(Object.Id, () =>
    {
        PushEscape();
        GoBack();
    });

    /// <summary>The back key first closes whatever is open over the play, and only then leads out of the play.</summary>
    private void GoBack()
    {
        var items = puzzleMgr_.itemActuator_;
        if (setting.Object.IsShown) setting.Hidden();
        else if (items.state.CurrentValue == PuzzleItemActuator.State.Waiting && !items.enableSpecifiedTargeting) items.TurnOff(true);
        else if (popup.gameOver.Object.IsShown) popup.gameOver.GoBack();
        else if (goMainButton.Object.IsVisible) goMainButton.Click();
        else if (skipBonusButton.Object.IsVisible) skipBonusButton.Click();
        else if (CanPause) ConfirmToGoHome();
    }
}
