using GameLib.Wire;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// One play of the puzzle, from loading the level to the result. Here is what can be seen of it and how it begins;
/// how it goes from state to state is in PuzzleManager.States, and what happens in each in the other parts.
/// </summary>
public sealed partial class PuzzleManager : SingleComponent<PuzzleManager>, IUpdated
{
    private readonly ReactiveProperty<int> usedItems = new(0), usedTime = new(0), livesLeft = new(0);

    public PuzzleManager() =>
        accumTurns = accumUsedMoves.CombineLatest(usedItems, static (moves, items) => moves + items)
            .ToReadOnlyReactiveProperty();

    public ReactiveProperty<int> remainedMoves { get; } = new(0);

    public ReactiveProperty<int> accumUsedMoves { get; } = new(0);

    public ReadOnlyReactiveProperty<int> accumUsedItems => usedItems;

    /// <summary>Moves and items used so far.</summary>
    public ReadOnlyReactiveProperty<int> accumTurns { get; }

    /// <summary>Whole seconds that the play's timer has counted.</summary>
    public ReadOnlyReactiveProperty<int> accumUsedTime => usedTime;

    public ReactiveProperty<int> levelId { get; } = new(0);

    public PlaySetup setup { get; internal set; } = new() { Level = 0 };

    public PlayRules kind => setup.Rules;

    public PlayResult result => new(levelId.Value, curScore.Value, gameMode == EGameMode.MoveLimit ? accumUsedMoves.Value : usedTime.Value);

    public EGameMode gameMode { get; private set; }

    public EShuffleMode shuffleMode { get; private set; }

    public EChallengeRule challengeRule { get; private set; }

    /// <summary>The lives left on a battle's board; each time it runs out of moves costs one.</summary>
    public ReadOnlyReactiveProperty<int> shuffleLifeCnt => livesLeft;

    /// <summary>Moves that the player's grade adds.</summary>
    public int extraMoves { get; private set; }

    /// <summary>In seconds, for plays against time.</summary>
    public int limitTime { get; private set; }

    public int additionalMove { get; set; }

    /// <summary>Seconds that a continue adds.</summary>
    public int additionalTime { get; set; }

    public bool isEasyModeOn { get; private set; }

    /// <summary>Whether spawners leave one colour out, early in an easy play.</summary>
    public bool needEasySpawn { get; private set; }

    /// <summary>Begins a play of the level in memory, whatever goes on at the moment.</summary>
    public void Begin(PlaySetup _setup)
    {
        Reset();
        setup = _setup;
        if (setup.Seed is { } seed) World.Random = new Random(seed);
        levelId.Value = setup.Level;
        extraMoves = setup.ExtraMoves;
        // A play that is still loading begins anew as well.
        if (state.CurrentValue == EPuzzleState.Load) SetState(EPuzzleState.None);
        SetState(EPuzzleState.Load);
    }

    /// <summary>Whether leaving now would lose a play. Once the play has its result, nothing can be lost.</summary>
    public static bool IsAtStake => World.Current.Find<PuzzleManager>() is { state.CurrentValue: not (EPuzzleState.None or EPuzzleState.Result) };

    /// <summary>Whether the player may call for an item or the skill, which then waits for the board to rest.</summary>
    public bool IsInPlay => state.CurrentValue is EPuzzleState.Play or EPuzzleState.Idle or EPuzzleState.Item
        or EPuzzleState.Shuffle or EPuzzleState.Freeze or EPuzzleState.Unfreeze;

    /// <summary>Starts aiming an item as soon as the board rests, or puts it back when it is the one in hand.</summary>
    public void UseItem(EPuzzleItemType _item_type)
    {
        if (IsInPlay) itemActuator_.Call(_item_type);
    }

    public bool IsPerfSkillAvailable() => state.CurrentValue == EPuzzleState.Idle && perfSkillActuator_.isPerfSkillReady.CurrentValue;

    public bool NoMoreMoves() => gameMode == EGameMode.MoveLimit && remainedMoves.Value <= 0;

    public bool NoMoreTime() => gameMode == EGameMode.TimeLimit && singleGameTimer.remainedTimeSec.Value <= 0;

    /// <summary>Opens or closes the board for swipes.</summary>
    /// <returns>Whether it was open before.</returns>
    public bool ToggleSwipeInput(bool _on)
    {
        var input = PuzzleSwipeInput.instance.Object;
        var before = input.IsShown;
        input.IsShown = _on;
        return before;
    }

    internal void CountItem() => usedItems.Value++;

    public void ToggleMatchHinter(bool _on)
    {
        if (_on) matchHinter_.TurnOn();
        else matchHinter_.TurnOff();
    }

    public void SetEasyMode(bool _on)
    {
        isEasyModeOn = _on;
        if (!_on) needEasySpawn = false;
    }

    public void SetChallengeRule(EChallengeRule rule) => challengeRule = rule;

    public void Update()
    {
        LeaveSeenState();
        TryPopStarPostUpdate();
        if (isEasyModeOn) needEasySpawn = UpdateNeedEasySpawn();
        UpdateRest();
    }

    protected override void OnFirstWake() => FindActuators();

    protected override void OnStart()
    {
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(this, static (block, play) => play.OnBlockExploded(block)).AddTo(this);
        comboCnt.Subscribe(this, static (combo, play) => play.OnCombo(combo)).AddTo(this);
        danceActuator_.ObserveDanceTime().Where(static isOn => isOn)
            .Subscribe(this, static (_, play) => play.AddBonus(play.danceActuator_.CalcDanceTimeBonusScore())).AddTo(this);
        state.Select(static now => now != EPuzzleState.Play).DistinctUntilChanged().Where(static hasEnded => hasEnded)
            .Subscribe(this, static (_, play) => play.EndTurn()).AddTo(this);
        PuzzleSwipeInput.instance.onSwiped = OnSwiped;
    }

    /// <summary>Runs when the scene is left, while everything on this object still exists.</summary>
    protected override void OnHide()
    {
        itemActuator_.TurnOff(true);
        npcSkillActuator_.Off();
        worldBossActuator_.Off();
        redZoneActuator_.Off();
        pvpController_.Off();
        danceActuator_.Off();
        perfSkillActuator_.ClearPerfSkill();
        matchHinter_.TurnOff();
        tileFlowMaker_.TurnOff();
    }

    protected override void OnLastDestroy()
    {
        if (World.Find<PuzzleSwipeInput>() is { } input && input.onSwiped == OnSwiped) input.onSwiped = null;
    }

    private void Reset()
    {
        itemActuator_.TurnOff(true);
        npcSkillActuator_.Off();
        npcSkillActuator_.skillGauge.Value = 0;
        perfSkillActuator_.ClearPerfSkill();
        StopRoutines();
        swapCrt = stateCrt = null;
        var board = PzlBoardManager.instance;
        board.StopAllRunningCoroutines();
        board.ResetAllOccupiedBlocksInfo();
        board.HideAlertOutlines();
        BlockManager.instance.ReturnAll(true);
        Looks.Now.Clear();
        blockTouchingActuator_.Reset();

        seenState = EPuzzleState.None;
        lastComboCnt = getScore = lastScore = bonusScore = 0;
        remainedMoves.Value = accumUsedMoves.Value = usedItems.Value = usedTime.Value = 0;
        curScore.Value = comboCnt.Value = mixedBombs.Value = curMsnBlockCollectCnt.Value = 0;
        ForgetRemovedBlocks();
        matchCheckScheduled.Clear();
        hitBlocks.Clear();
        spawnerOrder = [];
        danceRecord.Reset();
        singleGameTimer.StopTimer();
        NormBlock.sTimeExtensionEnabled = false;
        NormBlock.sTotalGenCountTick = 0;
    }
}
