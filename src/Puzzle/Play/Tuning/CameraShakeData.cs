using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>One shake of the puzzle camera.</summary>
public sealed class CameraShakeData
{
    public float magnitude { get; set; }

    /// <summary>How fast it strikes, in swings a second. It swings only once.</summary>
    public float roughness { get; set; }

    public float fadeInTime { get; set; }

    public float fadeOutTime { get; set; }

    /// <summary>How strongly it moves the camera along each axis.</summary>
    public Vector3 posInfluence { get; set; }
}
