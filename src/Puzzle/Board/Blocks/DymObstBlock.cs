namespace GameLib.Puzzle;

/// <summary>An obstacle that falls like any block but never matches. Buttons are plain ones.</summary>
public class DymObstBlock : MainBlock, IDamageAround
{
    public override bool CheckSwapSuccess(Cell _dir) => false;

    public override void PostSwapAction(BaseBlock? _other_blk) { }

    /// <summary>Always costs a hit point, however often in a turn.</summary>
    public virtual void OnHitAdj(TileHitInfo _from) => DecreaseHp();
}
