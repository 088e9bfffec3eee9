/*
 * Ties balloons of one family together with ribbons and pops them as a chain. A deadly hit starts
 * the removal in BaseBlock, which runs Pop; that hits the four neighbours, whose own Pop carries
 * the chain on. It ends by itself, because a balloon without hit points does not start its removal
 * again.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Balloons of one family are tied to their neighbours: when one pops, the whole bunch does.</summary>
public sealed class BalloonBlock : StaticObstBlock
{
    private const float CascadeSeconds = 0.03f;

    /// <summary>Masks of the product id: each family of balloons numbers its variants in bits of its own.</summary>
    private const int Family1 = 0x0F, Family2 = 0xF0;

    public required SceneObject rightRibbon { get; init; }

    public required SceneObject upRibbon { get; init; }

    public override void OnCreate()
    {
        base.OnCreate();
        onDead += Untie;
    }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        damageAction = () => ShowDamage(ESOUND_EFFECT.ingame_hit_balloon);
        // The steps can run only once, so each Init makes new ones. None of them runs before the
        // removal starts.
        activeAction = Pop();
        rightRibbon.IsShown = upRibbon.IsShown = false;
    }

    /// <summary>The balloon tied to this one at an offset.</summary>
    public bool TryGetBalloon([NotNullWhen(true)] out BalloonBlock? balloon, Cell offset)
    {
        balloon = baseTile == null ? null : PzlBoardManager.instance.GetTile(baseTile, offset)?.GetMainBlock() as BalloonBlock;
        if (balloon != null && IsSameGroupWith(balloon)) return true;
        balloon = null;
        return false;
    }

    public bool IsSameGroupWith(BalloonBlock other)
    {
        // Two balloons match when one family's bits are empty in both: 0x02 and 0x04 do, 0x02 and
        // 0x20 do not.
        var variants = (int)productID | (int)other.productID;
        return (variants & Family1) == 0 || (variants & Family2) == 0;
    }

    public void SetupTiedRibbon()
    {
        rightRibbon.IsShown = TryGetBalloon(out _, Cell.Right);
        upRibbon.IsShown = TryGetBalloon(out _, Cell.Up);
    }

    private IEnumerator<Wait> Pop()
    {
        // The balloon is hidden now but keeps its tile, which the search for neighbours after the
        // wait needs.
        Shatter(ESOUND_EFFECT.ingame_hit_balloon);
        yield return Wait.Seconds(CascadeSeconds);
        PopTied(Cell.Left);
        PopTied(Cell.Right);
        PopTied(Cell.Up);
        PopTied(Cell.Down);
        yield return Occupy();
    }

    private void PopTied(Cell offset)
    {
        if (!TryGetBalloon(out var tied, offset)) return;
        var hit = new TileHitInfo(tied.baseTile, deadHitInfo.hitSrcData);
        // Whatever binds the neighbour is hit before the balloon itself, with the same cause as
        // this one's removal.
        tied.baseTile!.GetBindBlock()?.OnHitDeeply(hit);
        tied.OnHitDeeply(hit);
    }

    /// <summary>
    /// Runs through onDead, while the tile is still set. The left and lower neighbours hold the
    /// ribbons that lead here, so theirs are hidden too.
    /// </summary>
    private void Untie()
    {
        rightRibbon.IsShown = upRibbon.IsShown = false;
        if (TryGetBalloon(out var left, Cell.Left)) left.rightRibbon.IsShown = false;
        if (TryGetBalloon(out var below, Cell.Down)) below.upRibbon.IsShown = false;
    }
}
