using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The dance cards on their way to the slots.</summary>
public sealed class DanceSoulFactory() : FlightFactory<DanceSoulFactory>(1, 10)
{
    /// <summary>Lends out the dance card of a colour; null for no colour.</summary>
    public SceneObject? Rent(EMatchType _match_type, Vector3 _pos, Quaternion? _rot = null) =>
        Rent(DanceSoulSpriteHelper.instance.GetSprite(_match_type), _pos, _rot);
}
