namespace GameLib;

/// <summary>
/// The combined effects of two special blocks that are swapped with each other. The swiped one, the first, is the centre of the
/// blast; the other waits and vanishes. The pairs with a square bomb are in CombinedBombAction.Squares, the others in
/// CombinedBombAction.Lines.
/// </summary>
public static partial class CombinedBombAction
{
    /// <summary>The second block's wait before the pair's own charge time.</summary>
    private const float combi_duration = 0.4f;

    /// <summary>Sets a pair off; false when the two don't combine.</summary>
    public static bool SetCombinedBombAction(BaseBlock _blk1, BaseBlock _blk2)
    {
        var tuning = PuzzlePlayProps.inst;
        if (IsDoubleSquare(_blk1, _blk2)) Fire(DoubleSquare(_blk1, _blk2), tuning.dblSquareData);
        else if (IsSquareAndHCross(_blk1, _blk2)) Fire(SquareHCross(_blk1, _blk2), tuning.squareCrossData);
        else if (IsSquareAndVCross(_blk1, _blk2)) Fire(SquareVCross(_blk1, _blk2), tuning.squareCrossData);
        else if (IsSquareAnd5Match(_blk1, _blk2)) Fire(Square5Match(_blk1, _blk2), tuning.square5MatchData);
        else if (IsDoubleCross(_blk1, _blk2)) Fire(DoubleCross(_blk1, _blk2), tuning.dblCrossData);
        else if (IsCrossAnd5Match(_blk1, _blk2)) Fire(Cross5Match(_blk1, _blk2), tuning.cross5MatchData);
        else if (IsDouble5Match(_blk1, _blk2)) Fire(Double5Match(_blk1, _blk2), tuning.dbl5MatchData);
        else if (IsDoubleRainbow(_blk1, _blk2)) FireAfter(DoubleRainbow(_blk1, _blk2), tuning.doubleRainbowCastTime);
        else if ((_blk1, _blk2) is (RainbowBomb first, BombBlock bomb2)) first.ActivateWithBomb(bomb2);
        else if ((_blk1, _blk2) is (BombBlock bomb1, RainbowBomb second)) second.ActivateWithBomb(bomb1);
        else return false;
        return true;

        void Fire(IEnumerator<Wait> action, BombBehaviourData data) => FireAfter(action, combi_duration + data.castTime);

        void FireAfter(IEnumerator<Wait> action, float partnerWait)
        {
            _blk1.activeAction = action;
            _blk2.activeAction = Combined(_blk2, partnerWait);
            _blk1.SetState(BaseBlock.State.Act);
            _blk2.SetState(BaseBlock.State.Act);
        }
    }

    public static bool IsDoubleSquare(BaseBlock _blk1, BaseBlock _blk2) => IsSquare(_blk1) && IsSquare(_blk2);

    public static bool IsSquareAndHCross(BaseBlock _blk1, BaseBlock _blk2) =>
        IsPair(_blk1, _blk2, IsSquare, static block => block.blockType == EBlockType.BombHori);

    public static bool IsSquareAndVCross(BaseBlock _blk1, BaseBlock _blk2) =>
        IsPair(_blk1, _blk2, IsSquare, static block => block.blockType == EBlockType.BombVert);

    public static bool IsSquareAnd5Match(BaseBlock _blk1, BaseBlock _blk2) => IsPair(_blk1, _blk2, IsSquare, IsFiveMatch);

    public static bool IsDoubleCross(BaseBlock _blk1, BaseBlock _blk2) => IsLine(_blk1) && IsLine(_blk2);

    public static bool IsCrossAnd5Match(BaseBlock _blk1, BaseBlock _blk2) => IsPair(_blk1, _blk2, IsLine, IsFiveMatch);

    public static bool IsDouble5Match(BaseBlock _blk1, BaseBlock _blk2) => IsFiveMatch(_blk1) && IsFiveMatch(_blk2);

    public static bool IsDoubleRainbow(BaseBlock _blk1, BaseBlock _blk2) => _blk1 is RainbowBomb && _blk2 is RainbowBomb;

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

    private static bool IsPair(BaseBlock a, BaseBlock b, Func<BaseBlock, bool> one, Func<BaseBlock, bool> other) =>
        one(a) && other(b) || one(b) && other(a);

    private static bool IsSquare(BaseBlock block) => block.blockType == EBlockType.BombSquare;

    private static bool IsFiveMatch(BaseBlock block) => block.blockType == EBlockType.BombFiveMatch;

    private static bool IsLine(BaseBlock block) => block.blockType is EBlockType.BombHori or EBlockType.BombVert;
}
