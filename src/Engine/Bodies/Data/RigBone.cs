using System.Numerics;

namespace GameLib.Engine;

/// <summary>A joint, or a place where things can be hung, with its rest place seen from its parent.</summary>
/// <param name="Parent">The parent's number in the skeleton, always lower than the bone's own; -1 for the first.</param>
public sealed record RigBone(string Name, int Parent, Vector3 Place)
{
    public Quaternion Turn { get; init; } = Quaternion.Identity;

    public float Scale { get; init; } = 1;

    /// <summary>
    /// The number of a bone that this one follows half-way, or -1. Flesh round a joint hangs on such a helper, so that it
    /// bends without collapsing. Both have their places seen from the same parent; no clip moves a helper.
    /// </summary>
    public int HalfOf { get; init; } = -1;
}
