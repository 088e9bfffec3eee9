/*
 * Links neighbouring obstacles in pairs, each block holding a reference to the other and one of
 * them showing the chain. Link and Unlink change both ends together, so a link to the right is
 * matched by one to the left on the other block. Destruction and Reset both go through UnlinkAll,
 * which frees the neighbours without damaging them.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>An obstacle dropped by an opponent. Chains join neighbours only for show: each is destroyed on its own.</summary>
public sealed class ImpedimentBlock : StaticObstBlock
{
    public ImpedimentBlock? leftLinkedBlock { get; private set; }

    public ImpedimentBlock? rightLinkedBlock { get; private set; }

    public ImpedimentBlock? topLinkedBlock { get; private set; }

    public ImpedimentBlock? botLinkedBlock { get; private set; }

    /// <summary>The chain to the upper neighbour.</summary>
    public required SceneObject topChain { get; init; }

    /// <summary>The chain to the right neighbour.</summary>
    public required SceneObject rightChain { get; init; }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        // Crumble is an iterator, so nothing in it runs yet; each Init needs a new one because an
        // iterator runs through only once.
        activeAction = Crumble();
    }

    public override void Reset()
    {
        base.Reset();
        UnlinkAll();
    }

    /// <summary>Joins two neighbouring obstacles by a chain, which the left or lower one draws.</summary>
    public static bool Link(ImpedimentBlock _lhs, ImpedimentBlock _rhs)
    {
        // Both blocks must be on tiles, since the direction comes from their cells. From (3, 2) to
        // (2, 2) the step is Left, so the call repeats with the blocks swapped and the step
        // becomes Right. Diagonal or longer steps return false.
        if (_lhs.baseTile is not { } from || _rhs.baseTile is not { } to) return false;
        var step = to.LocalPlace - from.LocalPlace;
        if (step == Cell.Left || step == Cell.Down) return Link(_rhs, _lhs);
        if (step == Cell.Right)
        {
            (_lhs.rightLinkedBlock, _rhs.leftLinkedBlock) = (_rhs, _lhs);
            _lhs.rightChain.IsShown = true;
            return true;
        }
        if (step != Cell.Up) return false;
        (_lhs.topLinkedBlock, _rhs.botLinkedBlock) = (_rhs, _lhs);
        _lhs.topChain.IsShown = true;
        return true;
    }

    public static bool Unlink(ImpedimentBlock? _lhs, ImpedimentBlock? _rhs)
    {
        if (_lhs == null || _rhs == null) return false;
        // Swaps the blocks so that the one showing the chain comes first, as Link stored them.
        if (_lhs.leftLinkedBlock == _rhs || _lhs.botLinkedBlock == _rhs) return Unlink(_rhs, _lhs);
        if (_lhs.rightLinkedBlock == _rhs)
        {
            _lhs.rightLinkedBlock = _rhs.leftLinkedBlock = null;
            _lhs.rightChain.IsShown = false;
            return true;
        }
        if (_lhs.topLinkedBlock != _rhs) return false;
        _lhs.topLinkedBlock = _rhs.botLinkedBlock = null;
        _lhs.topChain.IsShown = false;
        return true;
    }

    private IEnumerator<Wait> Crumble()
    {
        // Comes before the break, because a left or lower neighbour shows its own chain to this
        // block and would keep it.
        UnlinkAll();
        yield return Wait.For(Break(ESOUND_EFFECT.pvp_obstacles_destroy));
    }

    private void UnlinkAll()
    {
        Unlink(this, leftLinkedBlock);
        Unlink(this, rightLinkedBlock);
        Unlink(this, topLinkedBlock);
        Unlink(this, botLinkedBlock);
    }
}
