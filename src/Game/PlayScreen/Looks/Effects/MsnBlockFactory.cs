using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// Pictures of blocks that fly to the mission's counter or to another cell. They swell as they take off; drawn smaller, a
/// swarm of them doesn't hide the board.
/// </summary>
public sealed class MsnBlockFactory() : FlightFactory<MsnBlockFactory>(0.62f, 25)
{
    /// <summary>Lends out the picture of a block; null if it has none.</summary>
    public SceneObject? Rent(EBlockProductID _pid, Vector3 _pos, Quaternion? _rot = null) =>
        _pid == EBlockProductID.None ? null : Rent(BlockSpriteHelper.instance.GetSprite(_pid), _pos, _rot);
}
