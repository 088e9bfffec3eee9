using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Holds an empty cell for a moment after a hit, so that nothing falls into the blast.</summary>
public sealed class DummyBlock : BaseBlock
{
    private float timeLimit_;
    private double startTime;

    protected override bool wearsDown => false;

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        Restart();
    }

    /// <summary>Restarts the time for which the block stays. Without force, only if that makes it stay longer.</summary>
    public void SetLifeTimer(float limit, bool force_reset)
    {
        var now = World.Clock.RealTime;
        if (!force_reset && limit <= timeLimit_ - (now - startTime)) return;
        (timeLimit_, startTime) = (limit, now);
        StopActionCrt();
        activeAction = Live();
        if (isActivating) StartRemoval();
        else SetState(State.Act);
    }

    protected override void onHit(bool _ignore_limit) => Restart();

    private void Restart() => SetLifeTimer(PuzzlePlayProps.inst.data.blockOccupyDelay, true);

    private IEnumerator<Wait> Live()
    {
        yield return Wait.Seconds(timeLimit_);
        SetState(State.Dead, true);
        BlockManager.instance.Return(this);
    }
}
