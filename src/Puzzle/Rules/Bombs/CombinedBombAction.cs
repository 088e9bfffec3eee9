namespace GameLib.Puzzle;

/// <summary>
/// The combined effects of two special blocks that are swapped with each other. The swiped one, the first, is the centre of the
/// blast; the other waits and vanishes. The pairs with a square bomb are in CombinedBombAction.Squares, the others in
/// CombinedBombAction.Lines.
/// </summary>
public static partial class CombinedBombAction
{
    /// <summary>How long the second block waits in addition to the pair's own charge time.</summary>
    private const float combi_duration = 0.4f;

    private static readonly EBlockType[] squares = [EBlockType.BombSquare], lines = [EBlockType.BombHori, EBlockType.BombVert],
        fiveMatches = [EBlockType.BombFiveMatch], rainbows = [EBlockType.SbombRainbow];

    private static readonly Pair
        doubleSquare = new(squares, squares, Blast(DoubleSquare, static tuning => tuning.dblSquareData)),
        squareAndHCross = new(squares, [EBlockType.BombHori], Blast(SquareHCross, static tuning => tuning.squareCrossData)),
        squareAndVCross = new(squares, [EBlockType.BombVert], Blast(SquareVCross, static tuning => tuning.squareCrossData)),
        squareAnd5Match = new(squares, fiveMatches, Blast(Square5Match, static tuning => tuning.square5MatchData)),
        doubleCross = new(lines, lines, Blast(DoubleCross, static tuning => tuning.dblCrossData)),
        crossAnd5Match = new(lines, fiveMatches, Blast(Cross5Match, static tuning => tuning.cross5MatchData)),
        double5Match = new(fiveMatches, fiveMatches, Blast(Double5Match, static tuning => tuning.dbl5MatchData)),
        doubleRainbow = new(rainbows, rainbows, static (first, second) =>
            SetOff(first, second, DoubleRainbow(first, second), PuzzlePlayProps.inst.doubleRainbowCastTime)),
        rainbowAndBomb = new(rainbows, PuzzleUtil.GetBlockTypesInGroup(EBlockGroup.Bomb), MakeBombs);

    private static readonly Pair[] pairs =
    [
        doubleSquare, squareAndHCross, squareAndVCross, squareAnd5Match, doubleCross, crossAnd5Match, double5Match, doubleRainbow,
        rainbowAndBomb,
    ];

    /// <summary>Sets a pair off; false when the two don't combine.</summary>
    public static bool SetCombinedBombAction(BaseBlock _blk1, BaseBlock _blk2)
    {
        if (Find(_blk1.blockType, _blk2.blockType) is not { } pair) return false;
        pair.Act(_blk1, _blk2);
        return true;
    }

    /// <summary>Throws if any two bombs have no action together. All of them can be swapped, so such a pair would cost the player a move for nothing.</summary>
    public static void CheckPairs(IEnumerable<EBlockType> bombs)
    {
        EBlockType[] all = [.. bombs];
        foreach (var one in all)
        {
            foreach (var other in all)
            {
                if (Find(one, other) == null)
                    throw new InvalidOperationException($"{one} and {other} have no action together.");
            }
        }
    }

    public static bool IsDoubleSquare(BaseBlock _blk1, BaseBlock _blk2) => doubleSquare.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsSquareAndHCross(BaseBlock _blk1, BaseBlock _blk2) => squareAndHCross.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsSquareAndVCross(BaseBlock _blk1, BaseBlock _blk2) => squareAndVCross.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsSquareAnd5Match(BaseBlock _blk1, BaseBlock _blk2) => squareAnd5Match.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsDoubleCross(BaseBlock _blk1, BaseBlock _blk2) => doubleCross.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsCrossAnd5Match(BaseBlock _blk1, BaseBlock _blk2) => crossAnd5Match.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsDouble5Match(BaseBlock _blk1, BaseBlock _blk2) => double5Match.Is(_blk1.blockType, _blk2.blockType);

    public static bool IsDoubleRainbow(BaseBlock _blk1, BaseBlock _blk2) => doubleRainbow.Is(_blk1.blockType, _blk2.blockType);

    private static Pair? Find(EBlockType one, EBlockType other) => Array.Find(pairs, pair => pair.Is(one, other));

    private static Action<BaseBlock, BaseBlock> Blast(
        Func<BaseBlock, BaseBlock, IEnumerator<Wait>> action, Func<PuzzlePlayProps, BombBehaviourData> tuning) =>
        (first, second) => SetOff(first, second, action(first, second), combi_duration + tuning(PuzzlePlayProps.inst).castTime);

    private static void SetOff(BaseBlock first, BaseBlock second, IEnumerator<Wait> action, float partnerWait)
    {
        first.activeAction = action;
        second.activeAction = Combined(second, partnerWait);
        first.SetState(BaseBlock.State.Act);
        second.SetState(BaseBlock.State.Act);
    }

    private static void MakeBombs(BaseBlock first, BaseBlock second)
    {
        if (first is RainbowBomb rainbow) rainbow.ActivateWithBomb((BombBlock)second);
        else ((RainbowBomb)second).ActivateWithBomb((BombBlock)first);
    }

    /// <summary>Removes the second block without a blast of its own; it occupies its cell a little longer.</summary>
    private static IEnumerator<Wait> Combined(BaseBlock _bomb, float _dur)
    {
        yield return Wait.Seconds(_dur);
        _bomb.Vanish();
        if (_bomb.baseTile != null && BlockManager.instance.Rent(EBlockProductID.Dummy, null, _bomb.Object.Position) is { } dummy)
            BaseBlock.Replace(_bomb, dummy);
    }

    private static HitSourceData Source(BaseBlock main, BaseBlock other, HitType type = HitType.FromBombing) =>
        new(main.blockType, type, 1, other.blockType);

    private static bool IsSquare(BaseBlock block) => block.blockType == EBlockType.BombSquare;

    /// <summary>Two kinds of bombs, whichever of them is swiped, and what they do.</summary>
    private sealed record Pair(EBlockType[] One, EBlockType[] Other, Action<BaseBlock, BaseBlock> Act)
    {
        public bool Is(EBlockType first, EBlockType second) =>
            One.Contains(first) && Other.Contains(second) || One.Contains(second) && Other.Contains(first);
    }
}
