namespace GameLib.Puzzle;

/// <summary>Vanishes without sound or effect, and takes no notice of damage.</summary>
public sealed class JuicyBehaviour : BlockBehaviour
{
    public override IEnumerator<Wait> BlockAction()
    {
        block_.Vanish();
        yield return BaseBlock.Occupy();
    }

    public override void DamageAction() => throw new NotSupportedException("The block has no damage to show.");

    protected override void Install() => block_.activeAction = BlockAction();
}
