namespace GameLib;

/// <summary>The event stages.</summary>
public sealed class SEventTower
{
    public List<SEventStage> eventStages { get; set; } = [];

    /// <summary>The chosen one.</summary>
    public SEventStageInfo selectStageInfo { get; set; }

    /// <summary>Whether the player has never looked at some stage on this machine.</summary>
    public bool TryExistNewEventStage() => eventStages.Exists(static stage => stage.evNo > 0 && TryNewEventStage(stage.evNo));

    public static bool TryNewEventStage(int _ev_no) => World.Current.Single<LocalStore>()
        .GetInt(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ConfirmEvenTown, EventStageDataTable.GetStageInfoFromIdx(_ev_no).stageId)) == 0;
}
