using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A block that never falls: it rests from the start.</summary>
public abstract class RestingBlock : BaseBlock
{
    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        SetState(State.Land, true);
    }
}
