/*
 * On destruction it shatters, waits out the charge, then picks a dark stage and sends it a delayed
 * hit. The flying picture takes as long as that hit's delay, so both arrive together. With no
 * stage to light, only the cell is held.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A charge that lights a dark stage when it is destroyed.</summary>
public sealed class PowerBlock : DymObstBlock
{
    private const float ChargeSeconds = 1;
    private const float FlightSeconds = 0.6f;

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        damageAction = () => ShowDamage(ESOUND_EFFECT.ingame_hit_lightning);
        activeAction = Discharge();
    }

    /// <summary>A random dark stage that nobody else aims at.</summary>
    public BaseBlock? FindPowerTarget()
    {
        BaseBlock? found = null;
        var count = 0;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            // Picks evenly in one pass: the first candidate is always taken, the second replaces
            // it with chance 1/2, the third with 1/3. The count must rise for candidates only, so
            // the draw stands last.
            if (tile.block is UnlitStageBlock { state: not (State.Dead or State.Act), isLocked: false } stage
                && World.Random.Next(++count) == 0)
            {
                found = stage;
            }
        }
        return found;
    }

    private IEnumerator<Wait> Discharge()
    {
        Shatter(ESOUND_EFFECT.ingame_hit_lightning);
        yield return Wait.Seconds(ChargeSeconds);
        if (FindPowerTarget() is { } target)
        {
            var source = new HitSourceData(blockType, HitType.FromBombing, deadHitInfo.hitSrcData.combo);
            PzlBoardManager.instance.HitTargetDelayed(target, source, FlightSeconds);
            Looks.Now.FlyPower(EBlockProductID.Power1, Object.Position, target.Object.Position, FlightSeconds);
        }
        yield return Occupy();
    }
}
