/*
 * Holds the times and camera shake of the rainbow bomb, without sharing a base with the other
 * bombs' data.
 */
namespace GameLib.Puzzle;

public sealed class RainbowBombData
{
    public float castTime { get; set; }

    public float lightningStretchDuration { get; set; }

    public float lightningShrinkDuration { get; set; }

    public float lightningShotInterval { get; set; }

    public float afterLightningDelay { get; set; }

    public CameraShakeData shakeCamData { get; } = new();
}
