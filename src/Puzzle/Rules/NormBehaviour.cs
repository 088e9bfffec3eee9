namespace GameLib.Puzzle;

/// <summary>Breaks a normal block with the effect for what removed it, or in dance time with that of dance time.</summary>
public sealed class NormBehaviour : BlockBehaviour
{
    public override IEnumerator<Wait> BlockAction()
    {
        block_.Vanish();
        Looks.Now.Show(BreakFx(), block_.spriteRoot.Position);
        yield return BaseBlock.Occupy();
    }

    public override void DamageAction() => throw new NotSupportedException("The first hit removes a normal block.");

    private string BreakFx()
    {
        if (PuzzleManager.instance.danceActuator_.IsDanceTimeNow) return nameof(EFxType.Fx_Pzl_Blk_Explode_Match_Dancetime);
        var look = (NormProperty)block_.curProperty;
        return block_.deadHitInfo.hitSrcData.hitType == HitType.FromMatching ? look.destroyFxName : look.bombedFxName;
    }
}
