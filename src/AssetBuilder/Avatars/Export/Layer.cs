using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A piece as part of a mesh that may have several slots for materials and several shapes to switch between.</summary>
internal sealed record Layer(Piece Piece, BodySwitch Switch = BodySwitch.None, int Value = 0)
{
    /// <summary>The number of the slot that covers a place.</summary>
    public Func<Vector3, int> Slot { get; init; } = static _ => 0;
}
