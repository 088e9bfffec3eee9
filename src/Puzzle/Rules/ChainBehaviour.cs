namespace GameLib.Puzzle;

public sealed class ChainBehaviour() : BreakBehaviour(ESOUND_EFFECT.ingame_chain)
{
    /// <summary>A chain breaks without being reported: neither missions nor points count it.</summary>
    public override IEnumerator<Wait> BlockAction()
    {
        block_.SetVisible(false);
        DamageAction();
        yield return BaseBlock.Occupy();
    }
}
