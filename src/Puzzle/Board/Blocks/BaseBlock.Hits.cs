using R3;

namespace GameLib.Puzzle;

/// <summary>Hit points, and what a hit does to them.</summary>
public partial class BaseBlock
{
    /// <summary>How many ordinary hits can damage a block in one turn. Obstacles that fall also take damage from neighbours, without this limit.</summary>
    private const int DAMAGE_LIMIT = 2;

    private readonly ReactiveProperty<int> hitPoints = new(0);
    private int curTurn;
    private int accumDamage;

    /// <summary>Hit points at the start of each life.</summary>
    public int initHP { get; init; } = 1;

    public ReadOnlyReactiveProperty<int> hp => hitPoints;

    public TileHitInfo lastTileHitInfo { get; private set; } = TileHitInfo.empty;

    /// <summary>Called when the block loses a hit point and has some left.</summary>
    public Action? damageAction { get; set; }

    public bool isHitPossible =>
        state is not (State.Dead or State.Act) && this is not IUnbreakable && (!isLocked || hp.CurrentValue > 1);

    /// <summary>Whether another hit in this turn would still hurt.</summary>
    public bool CanBeHurt => accumDamage < DAMAGE_LIMIT || curTurn != PuzzleManager.instance.accumTurns.CurrentValue;

    /// <summary>Whether hits cost hit points.</summary>
    protected virtual bool wearsDown => true;

    public void OnHit(TileHitInfo _tile_hit_info, bool _ignore_limit)
    {
        if (PassesBy(_tile_hit_info)) return;
        lastTileHitInfo = _tile_hit_info;
        onHit(_ignore_limit);
    }

    /// <summary>Takes all hit points at once.</summary>
    public void OnHitDeeply(TileHitInfo _tile_hit_info)
    {
        if (PassesBy(_tile_hit_info)) return;
        do OnHit(_tile_hit_info, true);
        while (wearsDown && hp.CurrentValue > 0);
    }

    /// <summary>What a hit that counts does to this kind of block.</summary>
    protected virtual void onHit(bool _ignore_limit)
    {
        if (UpdateAccumDamage(_ignore_limit)) DecreaseHp();
    }

    /// <summary>Counts a hit of this turn; false when it is over the limit.</summary>
    protected bool UpdateAccumDamage(bool _ignore_limit)
    {
        var turn = PuzzleManager.instance.accumTurns.CurrentValue;
        if (curTurn != turn) (curTurn, accumDamage) = (turn, 0);
        else if (accumDamage >= DAMAGE_LIMIT && !_ignore_limit) return false;
        accumDamage++;
        return true;
    }

    protected void DecreaseHp() => SetHp(Math.Max(0, hp.CurrentValue - 1));

    protected void SetHp(int left)
    {
        if (left == hp.CurrentValue) return;
        hitPoints.Value = left;
        // The damage effect belongs to the old look, so it comes before the change.
        if (left < initHP) OnHpDown();
        if (left > 0) SetProperty(left - 1);
    }

    private bool PassesBy(TileHitInfo info) => this is IUnbreakable && !info.hitSrcData.IsPowerShot;

    private void OnHpDown()
    {
        if (hp.CurrentValue <= 0) SetState(State.Act);
        else damageAction?.Invoke();
    }

    /// <summary>A block that breaks on glass also damages the glass.</summary>
    private void HitFloor()
    {
        if (Layer() == WorldTile.Layer.MAIN) baseTile?.GetFloorBlock()?.OnHit(deadHitInfo, false);
    }
}
