namespace GameLib;

/// <summary>The attacks of a world boss. There is none yet.</summary>
public sealed class WorldBossActuator : Component
{
    public void Off() { }
}
