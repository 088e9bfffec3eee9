using System.Numerics;

namespace GameLib.Avatar;

/// <summary>Where the portrait's camera stands, seen from the avatar.</summary>
/// <param name="rotation">Pitch, yaw and roll in degrees.</param>
/// <param name="size">Half of what it sees in height.</param>
public readonly record struct SProfileCameraData(Vector3 position, Vector3 rotation, float size);
