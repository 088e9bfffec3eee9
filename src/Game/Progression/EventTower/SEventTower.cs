using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The event stages: those that are open, and how far the player is with them.</summary>
public sealed class SEventTower
{
    public enum EEventTownType
    {
        /// <summary>Challenges and the stages of the day.</summary>
        Special,

        /// <summary>Anniversaries and guests.</summary>
        TimeLimit,
    }

    /// <summary>The value that is saved for a stage that the player has opened.</summary>
    private const int Opened = 1;

    /// <summary>The lowest rotation type of stages on the second tab, which has those of limited time.</summary>
    private const int FirstTimeLimit = 100;

    /// <summary>All stages, as the server lists them.</summary>
    public List<SEventStage> eventStages { get; set; } = [];

    /// <summary>The stages of the chosen tab, the next to end first.</summary>
    public List<SEventStage> sortEventStages { get; private set; } = [];

    public EEventTownType selectEventTownType { get; private set; }

    /// <summary>The stage that is being played.</summary>
    public SEventStageInfo selectStageInfo { get; set; }

    /// <summary>Has the open list show what has changed.</summary>
    public Action? refreshScroll { get; set; }

    /// <summary>
    /// Whether a listed stage has ended, so that the stages and the tickets must be fetched again. One stage ends every day, when there are
    /// new tickets.
    /// </summary>
    public bool HasEnded => eventStages.Exists(static stage => stage.toTs <= Now);

    private static long Now => ANetManager.Instance.unixTimeStamp;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static bool TryNewEventStage(int _ev_no) => EventStageDataTable.GetStageInfoFromIdx(_ev_no).stageId is not 0 and var stage && Store.GetInt(MarkerOf(stage)) != Opened;

    /// <summary>Notes that the player has opened a stage. Tells whether it was the first time on this machine.</summary>
    public static bool TakeFirstLook(int _stage)
    {
        if (Store.GetInt(MarkerOf(_stage)) == Opened) return false;
        Store.Set(MarkerOf(_stage), Opened);
        return true;
    }

    /// <summary>Whether there is a stage that the player has never opened on this machine.</summary>
    public bool TryExistNewEventStage() => eventStages.Exists(IsNew);

    /// <summary>Whether a tab has a stage that the player has never opened on this machine.</summary>
    public bool TryExistNewEventStage(EEventTownType _type) => eventStages.Exists(stage => TypeOf(stage) == _type && IsNew(stage));

    /// <summary>Fetches the stages anew when one of them has ended.</summary>
    public void RefreshEventTower(Action? _callback)
    {
        if (HasEnded) PlayerInfo.Instance.SetEventTower(_callback);
        else _callback?.Invoke();
    }

    /// <summary>Fetches tickets and stages anew, and shows them if their screen is open.</summary>
    public void Renew() => PlayerInfo.Instance.SetEventTower(() =>
    {
        ResortEventStage(selectEventTownType);
        refreshScroll?.Invoke();
    });

    public void ResortEventStage(EEventTownType _type)
    {
        selectEventTownType = _type;
        sortEventStages = [.. eventStages.Where(stage => TypeOf(stage) == _type).OrderBy(static stage => stage.toTs)];
    }

    public int EventStageCount() => sortEventStages.Count;

    public SEventStage GetEventStageFromIndex(int _idx) => sortEventStages[_idx];

    /// <summary>An empty record for a stage that isn't listed.</summary>
    public SEventStage GetEventStageFromStage(int _ev_no) => sortEventStages.Find(stage => stage.evNo == _ev_no) ?? new SEventStage();

    public bool TryGetEventStageOldScore(int _ev_no, out int _score)
    {
        var held = eventStages.Find(stage => stage.evNo == _ev_no);
        _score = held?.score ?? 0;
        return held != null;
    }

    public bool TryGetCurrEventStageOldScore(out int _score) => TryGetEventStageOldScore(selectStageInfo.index, out _score);

    private static bool IsNew(SEventStage stage) => stage is { evNo: > 0, score: 0 } && TryNewEventStage(stage.evNo);

    private static EEventTownType TypeOf(SEventStage stage) =>
        EventStageDataTable.GetRotationType(stage.evNo) < FirstTimeLimit ? EEventTownType.Special : EEventTownType.TimeLimit;

    private static string MarkerOf(int stage) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ConfirmEvenTown, stage);
}
