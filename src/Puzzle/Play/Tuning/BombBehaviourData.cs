namespace GameLib.Puzzle;

/// <summary>The timing and the camera shake of a special block, or of a pair of them, from activation to blast.</summary>
public class BombBehaviourData
{
    public float castTime { get; set; }

    public CameraShakeData shakeCamData { get; } = new();
}
