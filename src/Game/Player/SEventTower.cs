namespace GameLib;

/// <summary>The event stages.</summary>
public sealed class SEventTower
{
    /// <summary>The chosen one.</summary>
    public SEventStageInfo selectStageInfo { get; set; }
}
