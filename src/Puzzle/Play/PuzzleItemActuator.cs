using System.Numerics;
using GameLib.Wire;
using R3;

namespace GameLib.Puzzle;

/// <summary>The player's items: one is chosen, a cell is tapped, the server agrees, and the board is struck.</summary>
public sealed class PuzzleItemActuator : Component, IUpdated
{
    public enum State
    {
        Idle,

        Waiting,

        InProgress,
    }

    private readonly ReactiveProperty<State> currentState = new(State.Idle);
    private readonly ReactiveProperty<EPuzzleItemType?> calledItem = new(null);
    private readonly Subject<IReadOnlySet<Cell>> aims = new();
    private readonly List<BaseTile> mskTileList_ = [];
    private HashSet<Cell> mskPosList_ = [], before = [];
    private readonly bool[] lockStates_ = new bool[Enum.GetValues<EPuzzleItemType>().Length];
    private Cell specifiedTargetPlace_;

    /// <summary>Counts the uses, so that a late answer of the server is not taken for the present one's.</summary>
    private int useNumber;

    public ReadOnlyReactiveProperty<State> state => currentState;

    /// <summary>The item that the player has asked for, until the board rests.</summary>
    public ReadOnlyReactiveProperty<EPuzzleItemType?> called => calledItem;

    /// <summary>The cells that can be hit while a target is awaited.</summary>
    public IReadOnlySet<Cell> targets => mskPosList_;

    /// <summary>Publishes the cells that can be hit whenever they change, as a rival's blocks may arrive while the player aims.</summary>
    public Observable<IReadOnlySet<Cell>> Aims => aims;

    public EPuzzleItemType curItemType { get; private set; }

    /// <summary>Whether an item is being aimed or called for. One that a lesson gives has to be used, and doesn't count.</summary>
    public bool IsTaken => IsInHand || calledItem.Value != null;

    private bool IsInHand => currentState.Value == State.Waiting && !enableSpecifiedTargeting;

    /// <summary>
    /// Whether the play may be lost without the item, because no moves are left. An item in hand isn't the last hope while a called skill
    /// waits: the skill comes next.
    /// </summary>
    private bool IsLastHope => PuzzleManager.instance is var play && play.NoMoreMoves()
        && (currentState.Value != State.Waiting || !play.perfSkillActuator_.isCalled.CurrentValue);

    /// <summary>Whether a lesson has fixed the only cell that can be hit.</summary>
    public bool enableSpecifiedTargeting { get; private set; }

    /// <summary>Darkens the board while a target is chosen; the scene brings it.</summary>
    public Sprite? background { get; set; }

    public void Lock(EPuzzleItemType _item_type) => lockStates_[(int)_item_type] = true;

    public void Unlock(EPuzzleItemType _item_type) => lockStates_[(int)_item_type] = false;

    public bool IsLocked(EPuzzleItemType _item_type) => lockStates_[(int)_item_type];

    public void LockAll() => Array.Fill(lockStates_, true);

    public void UnlockAll() => Array.Fill(lockStates_, false);

    public void EnableSpecifiedTargeting(Cell _place)
    {
        specifiedTargetPlace_ = _place;
        enableSpecifiedTargeting = true;
    }

    public void DisableSepecifiedTargeting() => enableSpecifiedTargeting = false;

    /// <summary>Takes an item as soon as the board rests. The one that is in hand or called for goes back instead.</summary>
    public void Call(EPuzzleItemType _item_type)
    {
        var goesBack = calledItem.Value == _item_type || currentState.Value == State.Waiting && curItemType == _item_type;
        // Without its last hope the play is lost, so an impatient second tap doesn't put the item back.
        if (goesBack && IsLastHope) return;
        PutBack();
        if (!goesBack && !IsLocked(_item_type)) calledItem.Value = _item_type;
    }

    /// <summary>Puts back what is being aimed or called for.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool PutBack()
    {
        if (!IsTaken) return false;
        if (IsInHand) TurnOff(true);
        else calledItem.Value = null;
        return true;
    }

    /// <summary>Puts the item back because the player does something else. If the play may be lost without it, the item stays in hand.</summary>
    public bool LayAside() => !IsLastHope && PutBack();

    public void TurnOn(EPuzzleItemType _item_type)
    {
        calledItem.Value = null;
        if (IsLocked(_item_type)) return;
        StopAiming();
        curItemType = _item_type;
        PuzzleTapInput.instance.OnFingerTapped = OnFingerTapped;
        FindTargets();
        LightTargets();
        ShowBackground(true);
        currentState.Value = State.Waiting;
    }

    void IUpdated.Update()
    {
        if (currentState.Value == State.Waiting && FindTargets()) LightTargets();
    }

    /// <summary>Ends the choice of a target.</summary>
    /// <param name="_immediate_idle">Whether the play goes on at once, even if the item is still at work.</param>
    public void TurnOff(bool _immediate_idle)
    {
        StopAiming();
        if (!_immediate_idle) return;
        calledItem.Value = null;
        EndUse();
    }

    /// <summary>Takes the taps on the board while a target is chosen.</summary>
    public void OnFingerTapped(Vector3 place)
    {
        if (currentState.Value != State.Waiting) return;
        var board = PzlBoardManager.instance;
        var cell = board.WorldPointToCell(place);
        if (mskPosList_.Contains(cell) && board.GetTile(cell) is { } tile)
        {
            if (enableSpecifiedTargeting || !tile.isVacant) Use(tile);
        }
        else
        {
            LayAside();
        }
    }

    protected override void OnWake() => ShowBackground(false);

    protected override void OnDestroy()
    {
        currentState.Dispose();
        calledItem.Dispose();
        aims.Dispose();
    }

    /// <summary>Looks for the cells that can be hit, and returns whether they have changed.</summary>
    private bool FindTargets()
    {
        (before, mskPosList_) = (mskPosList_, before);
        mskPosList_.Clear();
        if (enableSpecifiedTargeting)
        {
            mskPosList_.Add(specifiedTargetPlace_);
        }
        else
        {
            foreach (var tile in PzlBoardManager.instance.Tiles.Values)
            {
                if (tile.IsEnabledTile() && tile.HitByItemPossible())
                    mskPosList_.Add(tile.LocalPlace);
            }
        }
        return !mskPosList_.SetEquals(before);
    }

    private void LightTargets()
    {
        ReturnMasks();
        foreach (var cell in mskPosList_) mskTileList_.Add(PzTileManager.instance.Rent(EWorldTileType.Ground_VisibleMask, cell));
        aims.OnNext(mskPosList_);
    }

    private void Use(WorldTile target)
    {
        currentState.Value = State.InProgress;
        PuzzleManager.instance.singleGameTimer.PauseTimer();
        var use = ++useNumber;
        if (enableSpecifiedTargeting)
        {
            // A lesson's item costs nothing.
            enableSpecifiedTargeting = false;
            Strike(target, use);
            return;
        }
        PuzzleManager.instance.setup.AskForItem(curItemType, isAccepted =>
        {
            if (use != useNumber || currentState.Value != State.InProgress) return;
            if (!isAccepted)
            {
                TurnOff(true);
                return;
            }
            PuzzleManager.instance.CountItem();
            Strike(target, use);
        });
    }

    private void Strike(WorldTile target, int use)
    {
        // The hit runs as a routine of the board, so that no turn ends before it.
        var board = PzlBoardManager.instance;
        board.Start(board.GenericRoutine(HitByPzlItem(curItemType, target, use)));
        TurnOff(false);
    }

    private IEnumerator<Wait> HitByPzlItem(EPuzzleItemType item, WorldTile target, int use)
    {
        var board = PzlBoardManager.instance;
        yield return Wait.For(item switch
        {
            EPuzzleItemType.ToyHammer => board.Crt_HitWithToyHammer(target),
            EPuzzleItemType.YoYo => board.Crt_HitWithYoYo(target),
            _ => board.Crt_HitWithGlove(target),
        });
        if (use == useNumber) EndUse();
    }

    private void EndUse()
    {
        var wasInProgress = currentState.Value == State.InProgress;
        currentState.Value = State.Idle;
        // The timer only runs in plays against time, and must not go on when the scene is being left.
        if (wasInProgress && Object.IsVisible && PuzzleManager.instance.gameMode == EGameMode.TimeLimit) PuzzleManager.instance.singleGameTimer.ResumeTimer();
    }

    private void StopAiming()
    {
        ShowBackground(false);
        if (World.Find<PuzzleTapInput>() is { } taps && taps.OnFingerTapped == OnFingerTapped) taps.OnFingerTapped = null;
        ReturnMasks();
        mskPosList_.Clear();
    }

    private void ReturnMasks()
    {
        foreach (var mask in mskTileList_) World.Find<PzTileManager>()?.Return(mask);
        mskTileList_.Clear();
    }

    private void ShowBackground(bool on)
    {
        if (background != null) background.IsEnabled = on;
    }
}
