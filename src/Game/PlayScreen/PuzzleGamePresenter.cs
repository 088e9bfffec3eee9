using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// The game screen of single plays: it starts the play, and leads the counters, the stage and the windows through its
/// states. The buttons are in PuzzleGamePresenter.Buttons, the end of a play in PuzzleGamePresenter.Result.
/// </summary>
public sealed partial class PuzzleGamePresenter : SoloPresenter, IPausedPlay
{
    /// <summary>How long the end of a play waits for blocks on their way to the counter.</summary>
    private const float LongestFlightSeconds = 2;

    /// <summary>How long it takes to read how the last turn is praised.</summary>
    private const float PraiseSeconds = 0.6f;

    private UIPuzzleItemPurchasePopup itemShop = null!;

    public UIPuzzlePopup popup { get; private set; } = null!;

    public IGameOperator gameOperator_ { get; set; } = null!;

    /// <summary>Whether the play can be paused to ask whether to leave it. One that is won can't, even while its last blocks fall.</summary>
    protected override bool CanPause => !HasEnded && !IsWon;

    protected override bool IsWon => puzzleMgr_.IsWon;

    private bool HasEnded => puzzleMgr_.state.CurrentValue is EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result or EPuzzleState.GameOver;

    protected override bool HasRival => MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle;

    /// <summary>Starts the chosen stage, whatever state the board is in.</summary>
    public void PlayGame()
    {
        ClearScreen();
        SoundManager.PauseBGM(true);
        goNextButton.IsInteractable = goMainButton.IsInteractable = goTailorButton.IsInteractable = true;
        gameOperator_.PlayGame();
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        danceTimeFx.fxLoader_.FxPreload();
        danceTimeFx.Prepare();
        PuzzleWorld.instance.PrepareFilms();
        popup.DisablePopup();
        HUD.UpdateHud();
        HUD.ShowHud(true);
        puzzleCamera.IsEnabled = false;
    }

    /// <summary>Plays on within the scene: the next stage, or the same again.</summary>
    public void GoNextStage()
    {
        resultWnd.ShowResult(false);
        eventResultWnd.ShowResult(false);
        ShowNextButton(false);
        HUD.Slide(1);
        PlayGame();
    }

    protected override void Build()
    {
        base.Build();
        resultWnd = this.AddPart(new UIPuzzleResult()).Fill().Hidden();
        eventResultWnd = this.AddPart(new UIEventPuzzleResult()).Fill().Hidden();
        BuildButtons();
        nextStage = this.AddPart(new UIPuzzleNextStage { start = () => gameOperator_.GameNext(GoNextStage) }).Fill().Hidden();
        firstClearObtain = this.AddPart(new UIPuzzleFirstClearObtain()).Fill().Hidden();
        eventObtain = this.AddPart(new UIEventPuzzleObtain()).Fill().Hidden();
        itemShop = this.AddPart(new UIPuzzleItemPurchasePopup { IsAsked = () => popup.exitPopup.Object.IsShown }).Fill().Hidden();
        popup = this.AddPart(new UIPuzzlePopup { main = this }).Fill();
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnStart()
    {
        gameOperator_ = ANetManager.GameOperator();
        HUD.puzzleItemHud.Init(itemShop);
        base.OnStart();
        PlayGame();
    }

    protected override void OnDestroy()
    {
        World.Unregister(this);
        base.OnDestroy();
    }

    protected override void KeepWin() => gameOperator_.GameWon();

    protected override void Enter(EPuzzleState state)
    {
        // In the film of a lost play the dancer stands where the score was, above the buttons.
        if (state is EPuzzleState.GameOver or EPuzzleState.Continue or EPuzzleState.Load)
        {
            HUD.MakeRoomAround(state == EPuzzleState.GameOver);
            // A lesson points at the counter that has run out.
            HUD.ShowAside(state != EPuzzleState.GameOver || TutorialManager.isCurrPuzzleStageForceTutorial);
        }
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
            case EPuzzleState.Continue:
                // The window that offered to continue has hidden the board.
                puzzleCamera.IsEnabled = true;
                LookWhoIsThere();
                break;
            case EPuzzleState.Clear:
                KeepWin();
                Start(Celebrate());
                break;
            case EPuzzleState.Bonus:
                skipBonusButton.Shown(true);
                break;
            case EPuzzleState.Result:
                OnGameResult();
                break;
            case EPuzzleState.GameOver:
                SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_fail);
                if (TutorialManager.isCurrPuzzleStageForceTutorial)
                {
                    TutorialManager.PuzzleForceTutorialGameOver();
                }
                else
                {
                    HUD.EndPraise();
                    popup.PopupEnter(EPuzzlePopupType.GameOver);
                }
                break;
        }
        ShowOpsionButton(!TutorialManager.isPuzzleTutorialProgress && state is not (EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result));
        if (state == EPuzzleState.Item && puzzleMgr_.NoMoreMoves())
        {
            // Hides the settings: the tap that closes them would use the item, which can't be put back after the last move.
            settingButton.Hidden();
            setting.Hidden();
        }
    }

    protected override void GoBack()
    {
        if (setting.Object.IsShown) setting.Hidden();
        else if (PutItemBack()) return;
        else if (popup.gameOver.Object.IsShown) popup.gameOver.GoBack();
        else if (goMainButton.Object.IsVisible) goMainButton.Click();
        else if (skipBonusButton.Object.IsVisible) skipBonusButton.Click();
        else if (CanPause) ConfirmToGoHome();
    }

    /// <summary>Stops everything that a former play has started, since a play may begin in the middle of another.</summary>
    private void ClearScreen()
    {
        StopRoutines();
        Object.CancelTweens();
        HUD.Object.CancelTweens();
        itemShop.Hidden();
        EndFastForward();
        HUD.fxHud.Clear();
        countDownFx.Hidden();
        freezeFx.Hidden();
        firstClearObtain.Hidden();
    }

    /// <summary>Waits until the last collected blocks have reached the counter, and the last turn's praise has been read.</summary>
    private IEnumerator<Wait> Celebrate()
    {
        var (latest, read) = (World.Clock.Time + LongestFlightSeconds, World.Clock.Time + PraiseSeconds);
        yield return Wait.Until(() => puzzleMgr_.curMsnBlockCollectCnt.Value >= puzzleMgr_.msnTargetValue || World.Clock.Time >= latest
            || MyPuzzleLevel.instance.missionType != EPuzzleMissionType.BlockRemoval);
        // The word for the clear appears in the same place as the praise.
        yield return Wait.Until(() => !HUD.announcer.IsCalling || World.Clock.Time >= read);
        if (puzzleMgr_.state.CurrentValue != EPuzzleState.Clear) yield break;
        HUD.EndPraise();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_missionclear);
        HUD.SetClear();
    }

    private void OnGameReady()
    {
        // A stage that is being played counts as reached, even if the record doesn't say so yet.
        var isCounted = PlayerInfo.Instance.puzzle.kind.IsOnMap && puzzleMgr_.levelId.Value != PuzzleManager.ShowStage;
        var reached = Math.Max(PlayerInfo.Instance.puzzle.lastStage, isCounted ? puzzleMgr_.levelId.Value : 0);
        OnGameReady(reached);
    }

    private void OnGameIntro()
    {
        HUD.SetIntro();
        PuzzleWorld.instance.SetWorldCameraIntro();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_mission_UI);
    }
}
