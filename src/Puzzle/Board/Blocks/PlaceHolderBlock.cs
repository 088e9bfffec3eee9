using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Reserves an empty cell for a block on its way there. Whoever rented it replaces or removes it.</summary>
public sealed class PlaceHolderBlock : BaseBlock, IUnbreakable
{
    /// <summary>Whether a match test may start from the reserved cell.</summary>
    public bool allowMatch { get; set; }

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        allowMatch = false;
        SetState(State.Act, true);
    }
}
