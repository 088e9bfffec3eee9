using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// The colourless bomb. Lightning marks every resting block of a colour, then all of them go at once. What it does
/// together with another bomb is in RainbowBomb.Bombs.
/// </summary>
public sealed partial class RainbowBomb : MainBlock, ICombine, IHitAround
{
    private readonly BlockQueue blockQueue_ = new();
    private readonly Dictionary<BaseBlock, EBlockType> bombGens_ = [];

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        activeAction = RainbowActionWithNorm(EMatchType.None);
    }

    public override bool CheckSwapSuccess(Cell _dir) =>
        baseTile != null && PzlBoardManager.instance.GetBlockOnTile(baseTile, _dir) is NormBlock or BombBlock;

    public override void PostSwapAction(BaseBlock? _other_blk)
    {
        if (_other_blk is not (NormBlock or ShieldBlock)) return;
        // A match completed by the swap still makes its bomb when the lightning hits it.
        PuzzleMatch.Match([_other_blk], bombGens_, null, true, PuzzleManager.instance.challengeRule);
        ActivateWithNorm(_other_blk.productID.Colour());
    }

    /// <summary>Strikes all blocks of a colour; without one, of the most common colour.</summary>
    public void ActivateWithNorm(EMatchType _type)
    {
        activeAction = RainbowActionWithNorm(_type);
        SetState(State.Act);
    }

    private IEnumerator<Wait> RainbowActionWithNorm(EMatchType _target_type)
    {
        SetVisible(false);
        using var charge = ShowCharge(_target_type, Object.Position);
        yield return Wait.Seconds(PuzzlePlayProps.inst.rainbowBombData.castTime);
        var colour = _target_type == EMatchType.None ? PuzzleUtil.FindMostBlockTypeOnBoard() : _target_type;
        if (colour != EMatchType.None) yield return Wait.For(StrikeColour(colour));
        Burst();
    }

    private IEnumerator<Wait> StrikeColour(EMatchType colour)
    {
        try
        {
            yield return Wait.For(ShootLightning(colour, Mark));
            foreach (var target in blockQueue_) Calm(target);
            while (blockQueue_.Any()) blockQueue_.DequeueLast()?.baseTile?.Hit(Source(HitType.Absolute));
        }
        finally
        {
            SetTargetsFree();
        }
    }

    private HitSourceData Source(HitType type) => new(blockType, type, deadHitInfo.hitSrcData.combo);

    private void Burst()
    {
        Vanish();
        Looks.Now.Play(ESOUND_EFFECT.ingame_rainbow_base);
        Looks.Now.Show(EFxType.Fx_Pzl_Rainbow_Explode, Object.Position);
        PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.rainbowBombData.shakeCamData);
    }
}
