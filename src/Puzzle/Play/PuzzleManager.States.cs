using R3;

namespace GameLib.Puzzle;

/// <summary>
/// The states of a play. One routine does the work of the present state, and each change of state starts it anew. Subscribers of
/// <see cref="state"/> may change it again at once.
/// </summary>
public partial class PuzzleManager
{
    private const float ContinueSeconds = 1.7f;

    /// <summary>How often a battle's board may run out of moves; the last time ends it.</summary>
    private const int ShuffleLives = 4;

    /// <summary>Seconds that stand for a move in plays against time.</summary>
    public const int SecondsPerMove = 5;

    /// <summary>The show stage, which is part of the story: it has no number and no dance time.</summary>
    public const int ShowStage = 700000;

    private const float AlertStrength = 0.7f;

    private readonly ReactiveProperty<EPuzzleState> currentState = new(EPuzzleState.None);
    private Routine? stateCrt;

    /// <summary>The state that the screens have finished showing.</summary>
    private EPuzzleState seenState;

    /// <summary>Whether the resting board must still be searched for a possible move.</summary>
    private bool needToCheckFrozen;

    public ReadOnlyReactiveProperty<EPuzzleState> state => currentState;

    public void SetState(EPuzzleState next)
    {
        var last = currentState.Value;
        if (next == last) return;
        if ((last, next) is (EPuzzleState.Intro, EPuzzleState.Play)) BeginPlaying();
        Object.Send(new PuzzleStateExited(last));
        Enter(next);
        Object.Send(new PuzzleStateEntered(next));
        currentState.Value = next;
        stateCrt?.Stop();
        stateCrt = Start(UpdateStateCrt());
    }

    /// <summary>
    /// Called by the screens when they have finished showing a state, such as the intro. The play begins the state that follows in its next
    /// frame, so that the length of an overlay doesn't affect what happens then.
    /// </summary>
    public void GoOnFrom(EPuzzleState shown) => seenState = shown;

    private void LeaveSeenState()
    {
        var seen = seenState;
        // Cleared first, since a screen that has nothing to show for the next state may report that at once.
        seenState = EPuzzleState.None;
        if (seen != state.CurrentValue) return;
        SetState(seen switch
        {
            EPuzzleState.Ready => EPuzzleState.Intro,
            EPuzzleState.Intro => EPuzzleState.Play,
            EPuzzleState.Clear => EPuzzleState.Bonus,
            _ => seen,
        });
    }

    /// <summary>Has the board searched for a possible move again as soon as it rests. Call it when something has changed the board.</summary>
    public void HandleFrozen() => needToCheckFrozen = true;

    public bool CheckBoardFrozen()
    {
        needToCheckFrozen = false;
        if (!PuzzleMatchHinter.IsAnyMove()) return true;
        isDealHopeless = false;
        return false;
    }

    private void BeginPlaying()
    {
        tileFlowMaker_.StartFlowMaker(true);
        if (gameMode != EGameMode.TimeLimit) return;
        StartTimer(limitTime);
        PzlBoardManager.instance.ShowAlertOutlines();
        PzlBoardManager.instance.PlayAlertOutlines(AlertStrength, 1);
        TryNpcSkillActuatorOn();
    }

    private void Enter(EPuzzleState next)
    {
        switch (next)
        {
            case EPuzzleState.Load:
                SetUpPlay();
                break;
            case EPuzzleState.Intro:
                missionCheckEnabled_ = true;
                break;
            case EPuzzleState.Idle:
                needToCheckFrozen = true;
                break;
            case EPuzzleState.Clear:
                missionCheckEnabled_ = false;
                itemActuator_.PutBack();
                singleGameTimer.StopTimer();
                danceActuator_.Off();
                npcSkillActuator_.Off();
                npcSkillActuator_.skillGauge.Value = 0;
                blockTouchingActuator_.Reset();
                PzlBoardManager.instance.HideAlertOutlines();
                break;
            case EPuzzleState.GameOver:
                missionCheckEnabled_ = false;
                itemActuator_.PutBack();
                singleGameTimer.StopTimer();
                // Collected cards are kept for a continue.
                if (danceActuator_.IsDanceTimeNow) danceActuator_.FinishDanceTime();
                npcSkillActuator_.Off();
                worldBossActuator_.Off();
                blockTouchingActuator_.Reset();
                break;
            case EPuzzleState.Continue:
                missionCheckEnabled_ = true;
                TryNpcSkillActuatorOn();
                break;
        }
    }

    private void SetUpPlay()
    {
        var level = MyPuzzleLevel.instance;
        // The first blocks read the state of dance time, so it is set before they are made.
        if (kind.HasDanceTime && levelId.Value != ShowStage) danceActuator_.On();
        else danceActuator_.Off();
        danceActuator_.DealsCards = setup.HasChanceCards;
        PzlBoardManager.instance.ImportStage(levelId.Value);
        gameMode = level.gameMode;
        missionCheckEnabled_ = false;
        if (kind.IsVersus) SetUpVersus();
        else SetUpSingle(level);
        msnTargetValue = level.missionValue;
        ToggleSwipeInput(true);
    }

    private void SetUpVersus()
    {
        limitTime = MyPuzzleLevel.instance.moves;
        shuffleMode = kind.Shuffle ?? EShuffleMode.None;
        if (shuffleMode == EShuffleMode.Limit) livesLeft.Value = ShuffleLives;
    }

    private void SetUpSingle(MyPuzzleLevel level)
    {
        if (gameMode == EGameMode.TimeLimit)
        {
            limitTime = level.moves + extraMoves * SecondsPerMove + setup.Benefits.Seconds;
            shuffleMode = EShuffleMode.None;
        }
        else if (gameMode == EGameMode.MoveLimit)
        {
            remainedMoves.Value = level.moves + extraMoves + setup.Benefits.Moves;
            shuffleMode = EShuffleMode.Infinite;
        }
    }

    private void TryNpcSkillActuatorOn()
    {
        if (gameMode != EGameMode.TimeLimit || MyPuzzleLevel.instance.missionType != EPuzzleMissionType.NpcBattle) return;
        npcSkillActuator_.Setup(setup.Rival, singleGameTimer);
        npcSkillActuator_.On();
    }

    private IEnumerator<Wait> UpdateStateCrt()
    {
        yield return Wait.Frame;
        while (true)
        {
            if (SequenceOf(state.CurrentValue) is { } sequence) yield return Wait.For(sequence);
            // Nothing is decided behind a window that stops the play.
            else if (World.Clock.Scale > 0) UpdateState();
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait>? SequenceOf(EPuzzleState now) => now switch
    {
        EPuzzleState.Load => StateCrt_Load(),
        EPuzzleState.Shuffle => StateCrt_Shuffle(),
        EPuzzleState.Item => StateCrt_Item(),
        EPuzzleState.Freeze => StateCrt_Freeze(),
        EPuzzleState.Unfreeze => StateCrt_Unfreeze(),
        EPuzzleState.Bonus => StateCrt_Bonus(),
        EPuzzleState.Continue => StateCrt_Continue(),
        _ => null,
    };

    private void UpdateState()
    {
        switch (state.CurrentValue)
        {
            case EPuzzleState.Play:
                PlayPuzzleLogic();
                if (IsTurnOver()) SetState(EPuzzleState.Idle);
                break;
            case EPuzzleState.Dead or EPuzzleState.TcpRcvWait:
                PlayPuzzleLogic();
                break;
            case EPuzzleState.Idle:
                DecideTurn();
                break;
        }
    }

    /// <summary>Decides what follows a turn: an end of the play, a new deal, or the player's next move.</summary>
    private void DecideTurn()
    {
        if (HasSettled() && !CheckMissionClear()) BeginWhatIsCalled();
        if (state.CurrentValue != EPuzzleState.Idle) return;
        if (CheckGameOver(out var next))
        {
            // The bombs of a skill that was used in time still count, and so does the rail step that follows the last move.
            if (HasSettled()) SetState(next);
        }
        else if (CheckMissionClear())
        {
            SetState(EPuzzleState.Clear);
        }
        else if (needToCheckFrozen && HasSettled() && CheckBoardFrozen())
        {
            Thaw();
        }
        else if (TryGiftBlockPostUpdate())
        {
            SetState(EPuzzleState.Play);
        }
    }

    /// <summary>
    /// Begins the skill or the item that the player has called for, even after the last move. Neither can reach cells that are moving along
    /// rails, so the board must have settled.
    /// </summary>
    private void BeginWhatIsCalled()
    {
        if (perfSkillActuator_.isCalled.CurrentValue)
        {
            perfSkillActuator_.Act();
        }
        else if (itemActuator_.called.CurrentValue is { } item && !NoMoreTime())
        {
            itemActuator_.TurnOn(item);
            SetState(EPuzzleState.Item);
        }
    }

    /// <summary>
    /// Whether all work of the board and all rail steps have ended. Until then, locked blocks and moving cells may hold the only possible
    /// move.
    /// </summary>
    private static bool HasSettled() => !PzlBoardManager.instance.IsAnyCoroutineRunning() && !PzlBoardManager.instance.IsRailRoadUpdating();

    private void Thaw()
    {
        if (isDealHopeless && !kind.IsVersus)
        {
            SetState(EPuzzleState.GameOver);
            return;
        }
        if (shuffleMode == EShuffleMode.Limit) livesLeft.Value = Math.Max(0, livesLeft.Value - 1);
        SetState(shuffleMode switch
        {
            EShuffleMode.None => EPuzzleState.Freeze,
            EShuffleMode.Limit when livesLeft.Value == 0 => EPuzzleState.Dead,
            _ => EPuzzleState.Shuffle,
        });
    }

    private IEnumerator<Wait> StateCrt_Load()
    {
        yield return Wait.For(PlaceNormBlocksOnBoard(0));
        if (danceActuator_.IsOn)
        {
            foreach (var cell in MyPuzzleLevel.instance.GetAllPositions(LevelProperty.DanceSoul))
                (PzlBoardManager.instance.GetTile(cell)?.GetMainBlock() as NormBlock)?.AttachDanceSoul();
        }
        while (DesignationMode.On && DesignationMode.danceSoulTargetQ.Count > 0)
            (DesignationMode.DequeueDanceSoulTargetBlock() as NormBlock)?.AttachDanceSoul();
        SetState(EPuzzleState.Ready);
    }

    /// <summary>Waits until the item has been used or put back. Buttons don't react while it is at work, nor while a lesson's item is aimed.</summary>
    private IEnumerator<Wait> StateCrt_Item()
    {
        yield return Wait.Frame;
        var buttons = World.Single<UiInput>();
        try
        {
            while (true)
            {
                if (CheckMissionClear()) itemActuator_.TurnOff(true);
                if (itemActuator_.state.CurrentValue == PuzzleItemActuator.State.Idle) break;
                buttons.IsOn = itemActuator_.state.CurrentValue == PuzzleItemActuator.State.Waiting && !itemActuator_.enableSpecifiedTargeting;
                yield return Wait.Frame;
            }
        }
        finally
        {
            buttons.IsOn = true;
        }
        SetState(EPuzzleState.Play);
    }

    private IEnumerator<Wait> StateCrt_Continue()
    {
        yield return Wait.Seconds(ContinueSeconds);
        if (gameMode == EGameMode.MoveLimit) remainedMoves.Value = additionalMove;
        else if (gameMode == EGameMode.TimeLimit) StartTimer(additionalTime);
        SetState(EPuzzleState.Play);
    }

    private void StartTimer(float seconds)
    {
        singleGameTimer.clock = setup.Clock;
        singleGameTimer.StartTimer(seconds, TimeElapsedCallbackFunc, TimeOverCallbackFunc);
    }

    private void TimeElapsedCallbackFunc() => usedTime.Value++;

    /// <summary>An item that is still being aimed must not hold up the end; all else ends with the turn.</summary>
    private void TimeOverCallbackFunc()
    {
        if (state.CurrentValue == EPuzzleState.Item && itemActuator_.state.CurrentValue != PuzzleItemActuator.State.InProgress
            && CheckGameOver(out _))
        {
            itemActuator_.TurnOff(true);
        }
    }
}
