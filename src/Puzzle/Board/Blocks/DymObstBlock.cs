namespace GameLib.Puzzle;

/// <summary>An obstacle that falls like any block but never matches. Macarons, which the code also calls buttons, are of this very class.</summary>
public class DymObstBlock : MainBlock, IDamageAround
{
    public override bool CheckSwapSuccess(Cell _dir) => false;

    public override void PostSwapAction(BaseBlock? _other_blk) { }

    /// <summary>Costs a hit point each time, without a limit for the turn.</summary>
    public virtual void OnHitAdj(TileHitInfo _from) => DecreaseHp();
}
