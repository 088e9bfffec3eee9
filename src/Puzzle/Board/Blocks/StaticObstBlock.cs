namespace GameLib.Puzzle;

/// <summary>An obstacle that stands still and blocks its flow until it is destroyed. Boxes are plain ones.</summary>
public class StaticObstBlock : RestingBlock, IDamageAround
{
    /// <summary>Doesn't count as the hit that the block was destroyed by.</summary>
    public virtual void OnHitAdj(TileHitInfo _from)
    {
        if (UpdateAccumDamage(false)) DecreaseHp();
    }

    /// <summary>Breaks at once and holds the cell a little longer.</summary>
    protected IEnumerator<Wait> Break(ESOUND_EFFECT? sound = null)
    {
        Shatter(sound);
        yield return Occupy();
    }
}
