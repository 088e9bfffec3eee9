using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Missions with a deadline. All steps of a set share one counter.</summary>
public sealed class STimeQuest
{
    public List<STimeMission> timeMission { get; private set; } = [];

    /// <summary>The sets that are shown: those that the player's level allows to begin.</summary>
    public List<STimeMission> openTimeMission => timeMission.FindAll(static set =>
        set.tmsState.TrueForAll(static step => PlayerInfo.Instance.playerLv >= OpeningLevels.Of(KindOf(step))));

    /// <summary>Sets that the player hasn't opened yet.</summary>
    public List<int> unconfirmedTimeMissions { get; private set; } = [];

    /// <summary>The set that the window shows; an empty one before it has been open.</summary>
    public STimeMission selectTimeMission { get; private set; } = new();

    // Set by the open window to be told of changes.
    public Action? updateUI { get; set; }

    public Action? listRefresh { get; set; }

    public Action? missionRefill { get; set; }

    public Action? missionRefresh { get; set; }

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static bool IsSeen(int tmsId) => Store.GetInt(KeyOf(tmsId)) != 0;

    public void Take(List<STimeMission> sets)
    {
        timeMission = [.. sets.OrderByDescending(static set => set.tmsId)];
        NoteUnseen();
        if (timeMission.Find(set => set.tmsId == selectTimeMission.tmsId) is { } same) selectTimeMission = same;
    }

    public void AddMissionCount(EMissionType type, int count)
    {
        PlayerInfo.Instance.pages.Timed.Change(() =>
        {
            if (Find(type) is { } set) set.curr = Math.Max(0, set.curr + count);
        });
        RefreshAdvanceTimeMissionAll();
    }

    public void RefreshAdvanceTimeMissionAll()
    {
        foreach (var type in SQuest.LiveMissions) RefreshAdvanceTimeMission(type);
    }

    public void RefreshAdvanceTimeMission(EMissionType type)
    {
        if (SQuest.LiveValue(type) is { } value && Find(type) is { } set) set.curr = value;
    }

    public void InitSelect()
    {
        if (openTimeMission is [var first, ..]) Select(first);
    }

    public void Select(STimeMission set)
    {
        // The given set comes from a list on the screen, which may be outdated.
        selectTimeMission = timeMission.Find(known => known.tmsId == set.tmsId) ?? set;
        updateUI?.Invoke();
        listRefresh?.Invoke();
        missionRefill?.Invoke();
    }

    /// <summary>Marks a step of the selected set as rewarded.</summary>
    public void MissionClearReward(int order)
    {
        var id = selectTimeMission.tmsId;
        PlayerInfo.Instance.pages.Timed.Change(() =>
        {
            var steps = timeMission.Find(set => set.tmsId == id)?.tmsState ?? [];
            var at = steps.FindIndex(step => step.tmsOrder == order);
            if (at >= 0) steps[at] = steps[at] with { state = MissionState.Rewarded };
        });
        listRefresh?.Invoke();
        missionRefresh?.Invoke();
    }

    public bool GetTimeMissionObtainPossible(int tmsId) => timeMission.Find(set => set.tmsId == tmsId) is { } found
        && found.tmsState.Exists(step => found.curr >= step.max && step.state != MissionState.Rewarded);

    public bool isTimeMissionObtainExist() => timeMission.Exists(static set => set.tmsState.Exists(static step => step.state == MissionState.RewardReady));

    /// <summary>Marks a set as seen.</summary>
    public void ConfirmTimeMission(int tmsId)
    {
        if (unconfirmedTimeMissions.Remove(tmsId)) Store.Set(KeyOf(tmsId), 1);
    }

    /// <summary>Removes expired sets; true when there were any.</summary>
    public bool RefreshTimeLimitOver()
    {
        var ended = timeMission.RemoveAll(static set => set.toTs <= ANetManager.Instance.unixTimeStamp);
        NoteUnseen();
        return ended > 0;
    }

    private static string KeyOf(int tmsId) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ConfirmTimeMission, tmsId);

    private void NoteUnseen() => unconfirmedTimeMissions = [.. timeMission.Select(static set => set.tmsId).Where(static id => !IsSeen(id))];

    private STimeMission? Find(EMissionType type) =>
        timeMission.Find(set => set.tmsState.Exists(step => KindOf(step) == type));

    private static EMissionType KindOf(STimeMissionState step) => (EMissionType)QuestMissionDataTable.GetQuestMissionType(step.msId);
}
