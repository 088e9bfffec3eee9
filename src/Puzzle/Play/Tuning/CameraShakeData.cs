using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>One shake of the puzzle camera.</summary>
public sealed class CameraShakeData
{
    public float magnitude { get; set; }

    /// <summary>How fast the camera is thrown aside, as the number of swings that would fit into a second. It makes only one.</summary>
    public float roughness { get; set; }

    public float fadeInTime { get; set; }

    public float fadeOutTime { get; set; }

    /// <summary>How strongly it moves the camera along each axis.</summary>
    public Vector3 posInfluence { get; set; }
}
