namespace GameLib;

/// <summary>The event stages.</summary>
public sealed class SEventTower
{
    public List<SEventStage> eventStages { get; set; } = [];

    /// <summary>The chosen one.</summary>
    public SEventStageInfo selectStageInfo { get; set; }
}
