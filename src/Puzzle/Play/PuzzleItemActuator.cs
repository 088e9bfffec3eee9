using System.Numerics;
using GameLib.Wire;
using R3;

namespace GameLib.Puzzle;

/// <summary>The player's items: one is chosen, a cell is tapped, the server agrees, and the board is struck.</summary>
public sealed class PuzzleItemActuator : Component
{
    public enum State
    {
        Idle,

        Waiting,

        InProgress,
    }

    private readonly ReactiveProperty<State> currentState = new(State.Idle);
    private readonly HashSet<Cell> mskPosList_ = [];
    private readonly List<BaseTile> mskTileList_ = [];
    private readonly bool[] lockStates_ = new bool[Enum.GetValues<EPuzzleItemType>().Length];
    private Cell specifiedTargetPlace_;

    /// <summary>Counts the uses, so that a late answer of the server is not taken for the present one's.</summary>
    private int useNumber;

    public ReadOnlyReactiveProperty<State> state => currentState;

    /// <summary>The cells that can be hit while a target is awaited.</summary>
    public IReadOnlySet<Cell> targets => mskPosList_;

    public EPuzzleItemType curItemType { get; private set; }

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

    public void TurnOn(EPuzzleItemType _item_type)
    {
        if (IsLocked(_item_type)) return;
        StopAiming();
        curItemType = _item_type;
        PuzzleTapInput.instance.OnFingerTapped = OnFingerTapped;
        if (enableSpecifiedTargeting) mskPosList_.Add(specifiedTargetPlace_);
        else
            foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
                if (tile.HitByItemPossible())
                    mskPosList_.Add(tile.LocalPlace);
        foreach (var cell in mskPosList_) mskTileList_.Add(PzTileManager.instance.Rent(EWorldTileType.Ground_VisibleMask, cell));
        ShowBackground(true);
        currentState.Value = State.Waiting;
    }

    /// <summary>Ends the choice of a target.</summary>
    /// <param name="_immediate_idle">Whether the play goes on at once, even if the item is still at work.</param>
    public void TurnOff(bool _immediate_idle)
    {
        StopAiming();
        if (_immediate_idle) EndUse();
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
        else if (!enableSpecifiedTargeting) TurnOff(true);
    }

    protected override void OnWake() => ShowBackground(false);

    protected override void OnDestroy() => currentState.Dispose();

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
            PuzzleManager.instance.accumUsedItems.Value++;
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
        // Only plays against time have it running, and none when the scene is left.
        if (wasInProgress && Object.IsVisible && PuzzleManager.instance.gameMode == EGameMode.TimeLimit) PuzzleManager.instance.singleGameTimer.ResumeTimer();
    }

    private void StopAiming()
    {
        ShowBackground(false);
        if (World.Find<PuzzleTapInput>() is { } taps && taps.OnFingerTapped == OnFingerTapped) taps.OnFingerTapped = null;
        foreach (var mask in mskTileList_) World.Find<PzTileManager>()?.Return(mask);
        mskTileList_.Clear();
        mskPosList_.Clear();
    }

    private void ShowBackground(bool on)
    {
        if (background != null) background.IsEnabled = on;
    }
}
