namespace GameLib;

/// <summary>Attacks between players. There are none yet.</summary>
public sealed class PuzzlePVPController : Component
{
    public void Off() { }
}
