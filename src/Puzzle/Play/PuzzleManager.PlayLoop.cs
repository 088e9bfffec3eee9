using R3;

namespace GameLib.Puzzle;

/// <summary>Steps the board on each frame of a play, and finds out when it has come to rest.</summary>
public partial class PuzzleManager
{
    /// <summary>The first share of moves or time during which an easy play leaves a colour out.</summary>
    private const float EASY_SPAWN_ADJ_RATIO = 0.3f;

    private readonly List<BaseBlock> hitBlocks = [];
    private readonly Dictionary<BaseBlock, EBlockType> bombGens = [];
    private int[] spawnerOrder = [];

    /// <summary>Blocks to test for matches in the next frame.</summary>
    public List<BaseBlock> matchCheckScheduled { get; } = [];

    /// <summary>Matches and combinations within the present turn.</summary>
    public ReactiveProperty<int> comboCnt { get; } = new(0);

    public void PushMatchCheckList(BaseBlock? block)
    {
        if (block != null && !matchCheckScheduled.Contains(block)) matchCheckScheduled.Add(block);
    }

    /// <summary>One frame: matches strike, spawners refill and blocks fall.</summary>
    public bool PlayPuzzleLogic()
    {
        if (matchCheckScheduled.Count > 0) StrikeMatches();
        RunSpawners();
        foreach (var flow in PzlBoardManager.instance.tileFlows)
        {
            // From the downstream end, so that each block sees the one ahead moved already.
            foreach (var tile in flow) tile.block?._Update();
            foreach (var tile in flow) tile.GetFigureBlock()?._Update();
        }
        return true;
    }

    /// <summary>Whether the board has come to rest, apart from the player's moves.</summary>
    public bool IsPlayEnd()
    {
        var board = PzlBoardManager.instance;
        if (matchCheckScheduled.Count > 0 || board.IsAnyCoroutineRunning() || !IsAllSpawnersSpawnImpossible()) return false;
        // A coffee machine that lies half on a dark cell can be broken through its lit half, so the blocks below the darkness are looked at, too.
        foreach (var tile in board.Tiles.Values)
        {
            if (tile.block is { } block && (block.state != BaseBlock.State.Land || !block.isReplacable && block is not IUnbreakable)
                || tile.GetMainBlock() is { isActivating: true })
            {
                return false;
            }
        }
        return !board.IsAnyEmptyTileOnSpawnerFlows();
    }

    public bool IsAllSpawnersSpawnImpossible()
    {
        foreach (var spawner in PzlBoardManager.instance.spawners)
        {
            if (spawner.IsSpawnPossible())
                return false;
        }
        return true;
    }

    /// <summary>Breaks the gift boxes whose moves have run out; true when there was one.</summary>
    public bool TryGiftBlockPostUpdate()
    {
        var isAny = false;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.block is GiftboxBlock { isReplacable: true } box && tile.IsEnabledTile())
                isAny |= box.TryBreakByItself();
        }
        return isAny;
    }

    /// <summary>Has armed pop stars jump; true when one did.</summary>
    public bool TryPopStarPostUpdate()
    {
        var isAny = false;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.block is PopStarBlock { isReplacable: true } star && tile.IsEnabledTile())
                isAny |= star.TryPop();
        }
        return isAny;
    }

    public bool UpdateNeedEasySpawn() => isEasyModeOn && gameMode switch
    {
        EGameMode.TimeLimit => limitTime * EASY_SPAWN_ADJ_RATIO > usedTime.Value,
        EGameMode.MoveLimit => (MyPuzzleLevel.instance.moves + extraMoves) * EASY_SPAWN_ADJ_RATIO > accumUsedMoves.Value,
        _ => false,
    };

    /// <summary>
    /// Whether the board rests and nothing on it matches. Not all matches begin with a landing: a block may have been held while
    /// others came to lie beside it, and a chain breaks only so far in a turn.
    /// </summary>
    private bool IsTurnOver()
    {
        if (!IsPlayEnd()) return false;
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is IMatch coloured and BaseBlock { CanBeHurt: true } && PuzzleMatch.CanMatchOccur(coloured.MatchType(), tile))
                PushMatchCheckList(tile.block);
        }
        return matchCheckScheduled.Count == 0;
    }

    private void StrikeMatches()
    {
        PuzzleMatch.Match(matchCheckScheduled, bombGens, hitBlocks, false, challengeRule);
        matchCheckScheduled.Clear();
        if (hitBlocks.Count + bombGens.Count > 0) comboCnt.Value++;
        foreach (var block in hitBlocks) Strike(block, block.blockType);
        hitBlocks.Clear();
        foreach (var (block, bomb) in bombGens) Strike(block, bomb);
    }

    private void Strike(BaseBlock block, EBlockType source) =>
        block.baseTile?.Hit(new HitSourceData(source, HitType.FromMatching, comboCnt.Value));

    private void RunSpawners()
    {
        var spawners = PzlBoardManager.instance.spawners;
        if (spawnerOrder.Length != spawners.Count) spawnerOrder = PuzzleUtil.ShuffleNumbersInRange(0, spawners.Count);
        World.Random.Shuffle(spawnerOrder);
        foreach (var i in spawnerOrder) spawners[i]._Update();
    }
}
