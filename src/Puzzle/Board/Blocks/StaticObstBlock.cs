namespace GameLib.Puzzle;

/// <summary>An obstacle that stands still and blocks its flow until it is destroyed. Boxes are of this very class.</summary>
public class StaticObstBlock : RestingBlock, IDamageAround
{
    /// <summary>Damages the block, but isn't recorded as the hit that destroyed it.</summary>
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
