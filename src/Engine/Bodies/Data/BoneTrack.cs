using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// How one bone moves, seen from its parent. Each list holds one value a frame, a single one that holds throughout, or
/// none, which leaves the bone as it rests.
/// </summary>
public sealed record BoneTrack(string Bone)
{
    public Quaternion[] Turns { get; init; } = [];

    /// <summary>Positions that replace the bone's rest position, rather than being added to it.</summary>
    public Vector3[] Places { get; init; } = [];

    public float[] Scales { get; init; } = [];
}
