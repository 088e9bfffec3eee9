namespace GameLib.Puzzle;

/// <summary>A special block, or a pair of them, between activation and blast.</summary>
public class BombBehaviourData
{
    public float castTime { get; set; }

    public CameraShakeData shakeCamData { get; } = new();
}
