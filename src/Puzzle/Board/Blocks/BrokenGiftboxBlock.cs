using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The remains of a gift box that the player didn't open in time.</summary>
public sealed class BrokenGiftboxBlock : StaticObstBlock
{
    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        activeAction = Break();
    }
}
