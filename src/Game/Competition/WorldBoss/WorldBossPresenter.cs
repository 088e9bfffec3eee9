/*
 * Builds the boss HUD, the result windows and the popups, then follows the fight through the
 * puzzle states that arrive in Enter. OnStart ends in PlayGame, which starts the game operator and
 * sets the target score that decides between win and defeat. At GameOver the controls go and the
 * board is left. TakeStage then sets the state to Result, at once for a defeat, but for a win only
 * when its report is found to count. OnGameResult shows the matching window, and the button to the
 * plaza comes last.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Competition;

/// <summary>
/// Leads a fight against the world boss, from the film in which the two meet to the way back to the plaza. The boss never
/// gives up before the time is up; what counts is the score.
/// </summary>
public sealed class WorldBossPresenter : SoloPresenter, IPausedPlay
{
    /// <summary>How long the winner celebrates before the result is shown.</summary>
    private const float CelebrationSeconds = 3;

    /// <summary>How long the player reads the result of a lost fight before the way back appears.</summary>
    private const float DefeatSeconds = 1.5f;

    private UIPuzzleWorldBossHud bossHud = null!;
    private BigWord victory = null!;
    private UIPuzzleWorldBossResult resultWin = null!;
    private UIPuzzleWorldBossDefeat resultFail = null!;
    private UIPuzzleExit exitPopup = null!;
    private UIPuzzleItemPurchasePopup itemShop = null!;
    private Button goHomeButton = null!, settingButton = null!;
    private UiBox setting = null!;
    /// <summary>
    /// Set in PlayGame. Until then it is 0, so even a score of 0 would pass IsMissionComplete.
    /// </summary>
    private int targetScore_;

    public Button goMainButton { get; private set; } = null!;

    /// <summary>
    /// Falls to 0 while the item shop is shown. The question about leaving stops World.Clock
    /// instead.
    /// </summary>
    public float Speed => itemShop.Object.IsShown ? 0 : 1;

    public bool CanRestart => false;

    /// <summary>
    /// Reaching the target exactly is enough: with a target of 5000, a score of 4999 loses and 5000
    /// wins.
    /// </summary>
    public bool IsMissionComplete => puzzleMgr_.curScore.Value >= targetScore_;

    /// <summary>
    /// Gates the pause button and the back key, so that neither asks about leaving once the fight
    /// is won or over.
    /// </summary>
    protected override bool CanPause => puzzleMgr_.state.CurrentValue is not (EPuzzleState.Result or EPuzzleState.GameOver) && !IsWon;

    /// <summary>
    /// Stricter than IsMissionComplete, which alone decides in OnGameOver and for the result: here
    /// the score must be safe as well.
    /// </summary>
    protected override bool IsWon => puzzleMgr_.IsScoreSafe && IsMissionComplete;

    protected override bool HasRival => true;

    private static WorldBossGameOperator gameOperator_ => WorldBossGameOperator.instance;

    public void ReturnToMain() => ReturnToStarSquare();

    public void Restart() => ReturnToStarSquare();

    public void ReturnToStarSquare()
    {
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.ToggleMatchHinter(false);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET, this.Stay);
    }

    public override void ConfirmToGoHome()
    {
        PutItemBack();
        // Stops the world while the question is open. OnGameOver sets the scale back to 1.
        World.Clock.Scale = 0;
        exitPopup.Set(EPuzzlePopupType.Exit);
    }

    protected override void Build()
    {
        base.Build();
        bossHud = HUD.AddRace(new UIPuzzleWorldBossHud()).Collecting(HUD.Aside);
        HUD.Placed += bossHud.PlaceSpots;
        victory = this.AddPart(new BigWord("word_win", 1.3f)).At(UIPuzzleWorldBossResult.Aside, 60).Hidden();
        resultWin = this.AddPart(new UIPuzzleWorldBossResult()).Fill().Hidden();
        resultFail = this.AddPart(new UIPuzzleWorldBossDefeat()).Fill().Hidden();
        goHomeButton = HUD.buttonPlace.AddButton("hud_pause").At(Anchor.Right).Size(66, 66).OnTap(() =>
        {
            if (CanPause) ConfirmToGoHome();
        });
        (settingButton, setting) = HUD.buttonPlace.AddSettings(Anchor.Left);
        settingButton.OnTap(() => PutItemBack(), null);
        goMainButton = this.AddPrimary("UI_LEAVE").Named("Btn_GoMain").At(Anchor.Bottom, UIPuzzleWorldBossResult.Aside, 24).Hidden().OnTap(() =>
        {
            // Without this, a second tap could ask for the change of scene again while the first
            // is under way.
            goMainButton.IsInteractable = false;
            ReturnToStarSquare();
        });
        // IsAsked looks at exitPopup only when it is called, so the popup may be created on the
        // next line.
        itemShop = this.AddPart(new UIPuzzleItemPurchasePopup { IsAsked = () => exitPopup.Object.IsShown }).Fill().Hidden();
        exitPopup = UIPuzzleExit.Of(this);
    }

    protected override void OnStart()
    {
        HUD.puzzleItemHud.Init(itemShop);
        base.OnStart();
        PlayGame();
    }

    protected override void KeepWin() => gameOperator_.GameWon();

    protected override void Enter(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Ready:
                OnGameReady(PlayerInfo.Instance.puzzle.lastStage);
                break;
            case EPuzzleState.Intro:
                HUD.SetIntro();
                PuzzleWorld.instance.SetWorldCameraIntro();
                break;
            // The guard applies to both states: whichever comes first switches the boss on, and
            // later ones do nothing while it is on.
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

    protected override void GoBack()
    {
        // Each press does one thing only: it closes the settings, else puts an item back, else
        // takes the way back if that is visible, and asks about leaving only as the last choice.
        if (setting.Object.IsShown) setting.Hidden();
        else if (PutItemBack()) return;
        else if (goMainButton.Object.IsVisible) goMainButton.Click();
        else if (CanPause) ConfirmToGoHome();
    }

    private void PlayGame()
    {
        SoundManager.PauseBGM(true);
        gameOperator_.PlayGame();
        // Has to be set before bossHud.Set below, which is given the same target.
        targetScore_ = PuzzleDataTable.GetPuzzleLevelInfo(puzzleMgr_.levelId.Value).score_3;
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        danceTimeFx.fxLoader_.FxPreload();
        danceTimeFx.Prepare();
        HUD.UpdateHud();
        HUD.ShowHud(true);
        bossHud.Set(targetScore_);
        puzzleCamera.IsEnabled = false;
    }

    private void OnGameOver()
    {
        if (IsMissionComplete) KeepWin();
        exitPopup.Hidden();
        // The popup has just been put away without an answer, so a clock stopped for it must be
        // started again here.
        World.Clock.Scale = 1;
        countDownFx.Hidden();
        danceTimeFx.ForceStop();
        foreach (var part in (ReadOnlySpan<IUi>)[goHomeButton, settingButton, setting]) part.Hidden();
        HUD.CallTimeUp();
        HUD.LeaveBoard(TakeStage);
    }

    /// <summary>Leaves the board for the stage, where the result is shown.</summary>
    private void TakeStage()
    {
        puzzleCamera.IsEnabled = false;
        HUD.HUDDisable();
        bossHud.OnExit();
        PuzzleWorld.instance.SetWorldCameraResult();
        if (!IsMissionComplete)
        {
            puzzleMgr_.SetState(EPuzzleState.Result);
        }
        else
        {
            // The state changes only when the answer arrives. The presenter may be gone by then,
            // hence the check. A win that doesn't count skips the result and leads straight to the
            // plaza.
            gameOperator_.Report(counts =>
            {
                if (!IsAlive) return;
                if (counts) puzzleMgr_.SetState(EPuzzleState.Result);
                else ReturnToStarSquare();
            });
        }
    }

    private void OnGameResult()
    {
        SoundManager.PlayOneShot(IsMissionComplete ? ESOUND_EFFECT.streetboss_win : ESOUND_EFFECT.streetboss_lose);
        victory.Shown(IsMissionComplete);
        // A defeat waits as long, though without the big word, so its way back appears after 3 +
        // 1.5 = 4.5 seconds. After a win there is no second timer: resultWin is handed
        // ShowWayBack.
        Object.After(CelebrationSeconds, () =>
        {
            victory.GiveWay();
            if (IsMissionComplete)
            {
                resultWin.Set(puzzleMgr_.curScore.Value, ShowWayBack);
                return;
            }
            resultFail.Set(puzzleMgr_.curScore.Value, targetScore_, ContentInfo.Instance.worldBoss.worldBossInfo.score);
            Object.After(DefeatSeconds, ShowWayBack);
        });
    }

    private void ShowWayBack() => goMainButton.Shown(true);
}
