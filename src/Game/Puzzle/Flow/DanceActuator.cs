namespace GameLib;

/// <summary>Dance time and its souls.</summary>
public sealed partial class DanceActuator : Component
{
    public bool IsOn { get; set; }

    public bool IsDanceTimeNow { get; set; }
}
