namespace GameLib.Puzzle;

/// <summary>Looks for a possible move, the most valuable first. Blocks near the end of their flow are preferred.</summary>
public partial class PuzzleMatchHinter
{
    /// <summary>Whether moving a block one step does something; adds the blocks that take part, the moved one first.</summary>
    public delegate bool Test(BaseBlock block, Cell direction, List<BaseBlock>? list);

    private static readonly Test[] patterns = [.. BombTemplates.All.Reverse().Select(static bomb => bomb.Hint)];

    private static readonly Test rainbowMove = IsRainbowMove;

    private static readonly Test[] hintOrder = [.. patterns, IsBombPair, rainbowMove, Precheck3Match];

    /// <summary>The tests that tell whether there is any move, the likeliest first. Longer lines need none, since they contain a line of three.</summary>
    private static readonly Test[] anyOrder = [Precheck3Match, PrecheckSquareMatch, IsBombPair, rainbowMove];

    private static readonly Test[] botOrder = [IsBombPair, rainbowMove, .. patterns, Precheck3Match];

    /// <summary>The move that a hint shows; without one the board is frozen.</summary>
    /// <param name="_blocks">Filled with the move's blocks, the one to swipe first.</param>
    /// <param name="_exceptions">Blocks that may not be swiped.</param>
    public static bool FindFirstHintMatch(
        out Cell _direction, out Cell _place, List<BaseBlock>? _blocks = null, BaseBlock[]? _exceptions = null) =>
        Find(hintOrder, out _direction, out _place, _blocks, _exceptions);

    /// <summary>Whether there is any move, which is much faster than finding the best one.</summary>
    public static bool IsAnyMove() => Find(anyOrder, out _, out _, null, null);

    /// <summary>The move of the play-test bot, which prefers special blocks.</summary>
    public static bool FindBotMatch(
        out Cell _direction, out Cell _place, List<BaseBlock>? _blocks = null, BaseBlock[]? _exceptions = null) =>
        Find(botOrder, out _direction, out _place, _blocks, _exceptions);

    public static bool PrecheckStraight5Match(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.CheckStraight5Match(block, direction, out var b1, out var b2, out var b3, out var b4)
        && Add(list, block, b1, b2, b3, b4);

    public static bool PrecheckSum5Match(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.CheckSum5Match(block, direction, out var b1, out var b2, out var b3, out var b4)
        && Add(list, block, b1, b2, b3, b4);

    public static bool PrecheckHoriStraight4Match(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.CheckHoriStraight4Match(block, direction, out var b1, out var b2, out var b3) && Add(list, block, b1, b2, b3);

    public static bool PrecheckVertStraight4Match(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.CheckVertStraight4Match(block, direction, out var b1, out var b2, out var b3) && Add(list, block, b1, b2, b3);

    public static bool PrecheckSquareMatch(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.CheckSquareMatch(block, direction, out var b1, out var b2, out var b3) && Add(list, block, b1, b2, b3);

    public static bool Precheck3Match(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        PuzzleMatch.Check3Match(block, direction, out var b1, out var b2) && Add(list, block, b1, b2);

    private static bool Find(Test[] order, out Cell direction, out Cell place, List<BaseBlock>? blocks, BaseBlock[]? exceptions)
    {
        blocks?.Clear();
        foreach (var test in order)
        {
            if (ReferenceEquals(test, rainbowMove) ? FindRainbow(out direction, out place, blocks) : Find(test, out direction, out place, blocks, exceptions))
                return true;
        }
        direction = place = Cell.Zero;
        return false;
    }

    private static bool Find(Test test, out Cell direction, out Cell place, List<BaseBlock>? blocks, BaseBlock[]? exceptions)
    {
        foreach (var flow in PzlBoardManager.instance.tileFlows)
        {
            foreach (var tile in flow)
            {
                if (tile.block is { } block and IMatch && block.Layer() == WorldTile.Layer.MAIN
                    && (exceptions == null || Array.IndexOf(exceptions, block) < 0)
                    && TryDirections(test, block, out direction, out place, blocks))
                {
                    return true;
                }
            }
        }
        direction = place = Cell.Zero;
        return false;
    }

    private static bool FindRainbow(out Cell direction, out Cell place, List<BaseBlock>? blocks)
    {
        direction = place = Cell.Zero;
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is RainbowBomb { isReplacable: true } rainbow && TryDirections(rainbowMove, rainbow, out direction, out place, blocks))
                return true;
        }
        return false;
    }

    private static bool TryDirections(Test test, BaseBlock block, out Cell direction, out Cell place, List<BaseBlock>? blocks)
    {
        foreach (var each in PuzzleUtil.fourDirections)
        {
            if (!test(block, each, blocks)) continue;
            (direction, place) = (each, block.baseTile!.LocalPlace + each);
            return true;
        }
        direction = place = Cell.Zero;
        return false;
    }

    private static bool IsBombPair(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        block.blockType.Group() == EBlockGroup.Bomb
        && PzlBoardManager.instance.GetBlockOnTile(block.baseTile!, direction) is { isReplacable: true } other
        && other.blockType.Group() == EBlockGroup.Bomb && AddBoth(list, block, other);

    private static bool IsRainbowMove(BaseBlock block, Cell direction, List<BaseBlock>? list) =>
        block is RainbowBomb rainbow && PzlBoardManager.instance.GetBlockOnTile(block.baseTile!, direction) is { } other
        && (rainbow.CheckSwapSuccess(direction) || other is RainbowBomb { isReplacable: true }) && AddBoth(list, block, other);

    private static bool AddBoth(List<BaseBlock>? list, BaseBlock block, BaseBlock other)
    {
        list?.Add(block);
        list?.Add(other);
        return true;
    }

    /// <summary>Adds the blocks of a move; for a covered block, the one below the cover.</summary>
    private static bool Add(List<BaseBlock>? list, BaseBlock block, params ReadOnlySpan<BaseBlock> others)
    {
        if (list == null) return true;
        list.Add(block);
        foreach (var other in others)
        {
            if (other.baseTile?.GetMainBlock() is { } main)
                list.Add(main);
        }
        return true;
    }
}
