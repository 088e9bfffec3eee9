using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// A piece that becomes part of a mesh. Its triangles may belong to several slots for materials, and a switch may decide whether it is
/// shown.
/// </summary>
internal sealed record Layer(Piece Piece, BodySwitch Switch = BodySwitch.None, int Value = 0)
{
    /// <summary>The number of the slot that covers a place.</summary>
    public Func<Vector3, int> Slot { get; init; } = static _ => 0;
}
