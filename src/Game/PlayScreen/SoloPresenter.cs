using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The base of the game screens for plays without other players: films, counters, items, and the way back.</summary>
public abstract class SoloPresenter : UiPart, IUpdated
{
    /// <summary>How long the film of a battle waits for its performers to be dressed.</summary>
    private const float LongestDressingSeconds = 2;

    private bool isWon;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleDanceTimeFx danceTimeFx { get; init; }

    protected PuzzleManager puzzleMgr_ { get; private set; } = null!;

    protected PuzzleCountdown countDownFx { get; private set; } = null!;

    protected BannerCall freezeFx { get; private set; } = null!;

    /// <summary>Whether the play is still running, so that it can be paused.</summary>
    protected abstract bool CanPause { get; }

    /// <summary>Whether the play is won, though its last blocks may still fall.</summary>
    protected abstract bool IsWon { get; }

    /// <summary>Whether the play begins with a film of both dancers.</summary>
    protected abstract bool HasRival { get; }

    /// <summary>
    /// Whether the player is away: the window is minimised or, in a play against time, another window has the focus. With limited moves
    /// nothing is lost by waiting.
    /// </summary>
    private bool IsAway =>
        World.Single<Display>() is var display && (display.IsPaused || !display.IsFocused && (PlayerInfo.Instance.puzzle.kind.Limit ?? puzzleMgr_.gameMode) == EGameMode.TimeLimit);

    /// <summary>Stores a win as soon as it is certain, so that it counts even if the player quits right after the last block, or when the time is up.</summary>
    void IUpdated.Update()
    {
        var wasWon = isWon;
        isWon = IsWon;
        if (isWon && !wasWon) KeepWin();
        // The time was up, but a clock block has added more, in which the fight can still be lost.
        else if (wasWon && !isWon && puzzleMgr_.IsInPlay) ANetManager.ForgetWin();
    }

    /// <summary>Stops the time and asks whether to leave.</summary>
    public abstract void ConfirmToGoHome();

    protected override void Build()
    {
        puzzleMgr_ = PuzzleManager.instance;
        countDownFx = HUD.boardCenterPos.AddPart(new PuzzleCountdown());
        freezeFx = HUD.AddFreezeCall();
    }

    protected override void OnStart()
    {
        HUD.Init();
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
    }

    protected override void OnShow()
    {
        EscapeManager.HoldEscape(Object.Id, GoBack);
        var display = World.Single<Display>();
        display.PauseChanged += LookAway;
        display.FocusChanged += LookAway;
    }

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        var display = World.Single<Display>();
        display.PauseChanged -= LookAway;
        display.FocusChanged -= LookAway;
    }

    protected override void OnDestroy() => World.Clock.Scale = 1;

    protected abstract void KeepWin();

    protected abstract void Enter(EPuzzleState state);

    /// <summary>The back key first closes whatever is open over the play, and only then leads out of the play.</summary>
    protected abstract void GoBack();

    /// <summary>Puts back the item that is being aimed, because the player opens something else.</summary>
    /// <returns>Whether there was an item to be put back.</returns>
    protected bool PutItemBack() => puzzleMgr_.itemActuator_.LayAside();

    /// <param name="reached">The player's highest stage, which decides on the items.</param>
    protected void OnGameReady(int reached)
    {
        foreach (var item in Enum.GetValues<EPuzzleItemType>())
        {
            if (reached < UIPuzzleItem.OpensAt(item)) puzzleMgr_.itemActuator_.Lock(item);
            else puzzleMgr_.itemActuator_.Unlock(item);
        }
        HUD.puzzleItemHud.RefreshPuzzleItem();
        StageEntrance.Clear(HUD);
        Start(BeginIntro());
    }

    /// <summary>Waits for the loading screen to close before the mission is shown.</summary>
    private IEnumerator<Wait> BeginIntro()
    {
        var meeting = HasRival ? Start(MeetRival()) : null;
        yield return Wait.Until(static () => !CommonUIInstance.instance.isSceneLoading);
        // If the player went away earlier, the play couldn't be paused yet.
        LookWhoIsThere();
        if (meeting != null) yield return Wait.For(meeting);
        yield return Wait.For(StageEntrance.Play(HUD, puzzleCamera));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }

    /// <summary>Shows the film in which the two dancers meet. It comes right after the loading screen, or they would be seen standing and waiting.</summary>
    private IEnumerator<Wait> MeetRival()
    {
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);
        PuzzleWorld.instance.IsSeen = false;
        yield return Wait.Until(static () => CommonUIInstance.instance.sceneLoading.IsLeaving);
        var latest = World.Clock.Time + LongestDressingSeconds;
        yield return Wait.Until(() => PuzzleWorld.instance.IsFilmReady || World.Clock.Time >= latest);
        var isOver = false;
        PuzzleWorld.instance.PlayVideo(() => isOver = true);
        yield return Wait.Until(() => isOver);
        PuzzleWorld.instance.IsSeen = true;
    }

    /// <summary>Pauses the play if the player is away when it goes on.</summary>
    protected void LookWhoIsThere()
    {
        if (IsAway) Interrupt();
    }

    /// <summary>
    /// Called when the window loses or regains the focus, or is minimised or restored. The click that returns to it would use the item in
    /// hand, so that is put back. If it can't be, the play pauses.
    /// </summary>
    private void LookAway(bool _)
    {
        if (!World.Single<Display>().IsFocused && !PutItemBack() && puzzleMgr_.itemActuator_.IsTaken) Interrupt();
        else LookWhoIsThere();
    }

    /// <summary>
    /// Pauses the play and asks whether to leave it. Does nothing if the play is paused already and another window is open, or behind the
    /// loading screen, where nobody could answer and nothing is lost yet.
    /// </summary>
    private void Interrupt()
    {
        var ui = CommonUIInstance.instance;
        if (CanPause && !ui.isSceneLoading && (World.Clock.Scale != 0 || ui.OpenWindow == null)) ConfirmToGoHome();
    }
}
