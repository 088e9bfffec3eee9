using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Blasts and delayed hits. A turn doesn't end before they do.</summary>
public partial class PzlBoardManager
{
    private const int LineReach = 15;
    private const int SquareReach = 2;
    private const float ContinueFxDelay = 2.3f;
    private const float ContinueBombDelay = 0.6f;

    /// <summary>Locks a block and hits its cell after a delay.</summary>
    public void HitTargetDelayed(BaseBlock _target, HitSourceData _hit_src_data, float _duration, Action? onCompleted = null) =>
        Start(GenericRoutine(HitLater(_target, _hit_src_data, _duration, onCompleted)));

    /// <summary>Hits the 5 × 5 cells around a cell, but not the cell itself.</summary>
    public void Extra5MatchBombing(WorldTile _tgt_tile, Vector3 _pos, HitSourceData _hit_src_data) =>
        Start(GenericRoutine(BombSquare(_tgt_tile, _pos, _hit_src_data)));

    /// <summary>Hits the row of a cell, from there to both sides.</summary>
    public void ExtraHCrossBombing(WorldTile _tgt_tile, Vector3 _pos, HitSourceData _hit_src_data) =>
        Start(GenericRoutine(BombLine(_tgt_tile, _pos, _hit_src_data, Cell.Right)));

    /// <summary>Hits the column of a cell, from there to both sides.</summary>
    public void ExtraVCrossBombing(WorldTile _tgt_tile, Vector3 _pos, HitSourceData _hit_src_data) =>
        Start(GenericRoutine(BombLine(_tgt_tile, _pos, _hit_src_data, Cell.Up)));

    /// <summary>
    /// Hits the cells on both sides of a cell, from there outwards. It always goes equally far, since more cells may follow a gap in the
    /// board.
    /// </summary>
    public IEnumerator<Wait> SweepLine(WorldTile centre, Cell direction, HitSourceData source)
    {
        for (var reach = 1; reach <= LineReach; reach++)
        {
            HitOnTile(centre, direction * reach, source);
            HitOnTile(centre, direction * -reach, source);
            if (reach < LineReach) yield return Wait.Seconds(PuzzlePlayProps.inst.crossBombData.spreadInterval);
        }
    }

    /// <summary>Turns a random normal block into a bomb that the player got with a continue.</summary>
    public void PlaceContinueBenefitBomb(EBlockType _gen_type)
    {
        if (FindBenefitTarget() is { } target) Start(GenericRoutine(PlaceBenefitBomb(new BlockRental(target), _gen_type)));
    }

    private static IEnumerator<Wait> HitLater(BaseBlock target, HitSourceData source, float seconds, Action? onCompleted)
    {
        var held = new BlockLock(target);
        using (held) yield return Wait.Seconds(seconds);
        held.Block?.baseTile?.Hit(source);
        onCompleted?.Invoke();
    }

    private IEnumerator<Wait> BombSquare(WorldTile centre, Vector3 place, HitSourceData source)
    {
        var tuning = PuzzlePlayProps.inst.fiveMatchBombData;
        yield return Wait.Seconds(tuning.castTime);
        Looks.Now.Show(EFxType.Fx_Pzl_Bomb_5match, place);
        Looks.Now.Play(ESOUND_EFFECT.ingame_boom_5match);
        PuzzleUtil.ShakeCamera(tuning.shakeCamData);
        for (var x = -SquareReach; x <= SquareReach; x++)
        {
            for (var y = -SquareReach; y <= SquareReach; y++)
            {
                if (x != 0 || y != 0)
                    HitOnTile(centre, new Cell(x, y), source);
            }
        }
    }

    private IEnumerator<Wait> BombLine(WorldTile centre, Vector3 place, HitSourceData source, Cell direction)
    {
        var tuning = PuzzlePlayProps.inst.crossBombData;
        Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Cross, place);
        yield return Wait.Seconds(tuning.castTime);
        Looks.Now.ShootMissile(centre.Object.Position, -direction, EMatchType.Type_1);
        Looks.Now.ShootMissile(centre.Object.Position, direction, EMatchType.Type_1);
        yield return Wait.For(SweepLine(centre, direction, source));
    }

    private IEnumerator<Wait> PlaceBenefitBomb(BlockRental target, EBlockType type)
    {
        yield return Wait.Seconds(ContinueFxDelay);
        if (target.Current is { } marked) Looks.Now.Show(EFxType.Fx_Pzl_Continue_Bonus, marked.Object.Position);
        yield return Wait.Seconds(ContinueBombDelay);
        // The player has paid for the bomb, so if the block is gone another one is replaced.
        var replaced = target.Current is { isReplacable: true, baseTile: not null } still ? still : FindBenefitTarget();
        if (replaced == null) yield break;
        var product = PuzzleUtil.GetBombProductID(type, replaced.productID.Colour());
        if (BlockManager.instance.Rent(product, null, replaced.Object.Position) is { } bomb)
            BaseBlock.ReplaceThenKillSelfOld(replaced, bomb, true);
    }

    private static BaseBlock? FindBenefitTarget() =>
        PuzzleUtil.TryFindBlockReplacementTarget(static tile => tile.block is NormBlock { isReplacable: true }, out var found) ? found : null;
}
