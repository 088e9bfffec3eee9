namespace GameLib.Puzzle;

/// <summary>Fills a second cell for a block and passes its hits on to it.</summary>
public sealed class ChildBlock : RestingBlock, IDamageAround
{
    public BaseBlock? parent { get; set; }

    /// <summary>False without a living parent: nothing would take the hit points then, and a hit that is meant to take them all would never end.</summary>
    protected override bool wearsDown => parent is { isRented: true, hp.CurrentValue: > 0 };

    public override void Reset()
    {
        base.Reset();
        parent = null;
    }

    public void OnHitAdj(TileHitInfo _from)
    {
        (parent as IDamageAround)?.OnHitAdj(_from);
        FollowParent();
    }

    protected override void onHit(bool _ignore_limit)
    {
        parent?.OnHit(lastTileHitInfo, _ignore_limit);
        FollowParent();
    }

    private void FollowParent()
    {
        if (parent is { hp.CurrentValue: <= 0 }) SetHp(0);
    }
}
