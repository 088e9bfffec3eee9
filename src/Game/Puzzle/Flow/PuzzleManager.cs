using R3;

namespace GameLib;

/// <summary>One play of the puzzle, from loading the level to the result.</summary>
public sealed partial class PuzzleManager : SingleComponent<PuzzleManager>
{
    private readonly ReactiveProperty<EPuzzleState> currentState = new(EPuzzleState.None);

    public PuzzleManager() =>
        accumTurns = accumUsedMoves.CombineLatest(accumUsedItems, static (moves, items) => moves + items)
            .ToReadOnlyReactiveProperty();

    public ReadOnlyReactiveProperty<EPuzzleState> state => currentState;

    public ReactiveProperty<int> accumUsedMoves { get; } = new(0);

    public ReactiveProperty<int> accumUsedItems { get; } = new(0);

    /// <summary>Moves and items used so far.</summary>
    public ReadOnlyReactiveProperty<int> accumTurns { get; }

    public List<RemovedBlockInfo> removedBlockInfos { get; } = [];

    public EPuzzlePlayType gameType { get; set; } = EPuzzlePlayType.Normal;

    public bool isEasyModeOn { get; set; }

    /// <summary>Whether spawners leave one colour out, early in an easy play.</summary>
    public bool needEasySpawn { get; set; }

    /// <summary>What the player's items look like at work; the scene brings them.</summary>
    public SceneObject? itemFx { get; set; }

    public SceneObject? hammerFx { get; set; }

    public SceneObject? gloveFx { get; set; }

    public SceneObject? yoyoHoriFx { get; set; }

    public SceneObject? yoyoVertFx { get; set; }

    public BlockTouchingActuator blockTouchingActuator_ => Object.GetOrAdd<BlockTouchingActuator>();

    public DanceActuator danceActuator_ => Object.GetOrAdd<DanceActuator>();

    public PerfSkillActuator perfSkillActuator => Object.GetOrAdd<PerfSkillActuator>();

    public PuzzleMatchHinter matchHinter => Object.GetOrAdd<PuzzleMatchHinter>();

    public PuzzleTileFlowMaker tileFlowMaker => Object.GetOrAdd<PuzzleTileFlowMaker>();

    /// <summary>Blocks to test for matches in the next frame.</summary>
    public List<BaseBlock> matchCheckScheduled { get; } = [];

    public void SetState(EPuzzleState next)
    {
        if (next == state.CurrentValue) return;
        Object.Send(new PuzzleStateExited(state.CurrentValue));
        Object.Send(new PuzzleStateEntered(next));
        currentState.Value = next;
    }

    /// <summary>Deals a resting board anew that has no move left.</summary>
    public void HandleFrozen()
    {
        if (state.CurrentValue == EPuzzleState.Idle && !PuzzleMatchHinter.FindFirstHintMatch(out _, out _)) SetState(EPuzzleState.Shuffle);
    }

    public void PushMatchCheckList(BaseBlock? block)
    {
        if (block != null && !matchCheckScheduled.Contains(block)) matchCheckScheduled.Add(block);
    }
}
