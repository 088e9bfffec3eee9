namespace GameLib.Puzzle;

/// <summary>
/// The actions of a block when it is damaged and when it is removed, as a component beside it. Each life of the block gets
/// fresh steps.
/// </summary>
public abstract class BlockBehaviour : Component
{
    protected BaseBlock block_ { get; private set; } = null!;

    /// <summary>The steps of the block's removal.</summary>
    public abstract IEnumerator<Wait> BlockAction();

    /// <summary>Called when the block loses a hit point and has some left.</summary>
    public abstract void DamageAction();

    protected override void OnWake()
    {
        block_ = Object.Get<BaseBlock>()!;
        block_.onRented += Install;
    }

    protected virtual void Install()
    {
        block_.activeAction = BlockAction();
        block_.damageAction = DamageAction;
    }
}
