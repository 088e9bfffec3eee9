namespace GameLib.Puzzle;

/// <summary>Routes hits on the cell to the right blocks of its stack.</summary>
public partial class WorldTile
{
    /// <summary>An ordinary hit. It reaches the top block only, which shields what lies below it.</summary>
    public void Hit(HitSourceData source)
    {
        var info = new TileHitInfo(this, source);
        var top = block;
        if (source.IsPowerShot) top?.OnHit(info, false);
        else if (top is IUnbreakable) return;
        else GetHitPossibleBlock()?.OnHit(info, false);
        Publish(info);
    }

    /// <summary>A hit that takes every block of the stack down at once.</summary>
    public void HitDeeply(HitSourceData source)
    {
        if (!source.IsPowerShot && block is IUnbreakable) return;
        var info = new TileHitInfo(this, source);
        for (var layer = slots.Length - 1; layer >= 0; layer--) slots[layer]?.OnHitDeeply(info);
        Publish(info);
    }

    /// <summary>Damage from a block that was destroyed next to the cell.</summary>
    public void HitAdj(TileHitInfo hitInfo)
    {
        var top = block;
        if (top is IUnbreakable && !hitInfo.hitSrcData.IsPowerShot) return;
        if (top is { isHitPossible: true } and IDamageAround damaged) damaged.OnHitAdj(hitInfo);
    }

    private static void Publish(TileHitInfo info) => PzlBoardManager.instance.Object.Send(info);
}
