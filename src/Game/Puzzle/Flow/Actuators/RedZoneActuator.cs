namespace GameLib;

/// <summary>Takes the outer cells of a battle's board. There is no such battle yet.</summary>
public sealed class RedZoneActuator : Component
{
    /// <summary>Whether cells are about to go, and nobody may swap.</summary>
    public bool IsRedAlertOn => false;

    public void Off() { }
}
