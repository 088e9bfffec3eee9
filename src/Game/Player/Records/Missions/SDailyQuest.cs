using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The missions of the day, and the one for having done them all.</summary>
public sealed class SDailyQuest
{
    private const int Random = 0, Fixed = 2;

    /// <summary>When the server's day ends; 0 when that isn't known.</summary>
    internal long until { get; private set; }

    private readonly List<SDailyMissionProgress> dailyMissionProgress_ = [];

    /// <summary>Missions already exchanged, which an exchange must not bring back.</summary>
    private readonly List<int> changeExcludeDailyMissionIdList_ = [];

    /// <summary>The mission to complete all others; all zero when there is none.</summary>
    public SDailyMission allClearMission { get; private set; }

    public SDailyMissionInfo allClearMissionInfo { get; private set; }

    public List<SDailyMission> dailyMissionList { get; private set; } = [];

    /// <summary>Set by the open window to be told of changes.</summary>
    public Action? refreshDailyMissionScroll { get; set; }

    private static RecordPage Page => PlayerInfo.Instance.pages.Daily;

    /// <summary>Fetches the missions and forgets which ones were exchanged.</summary>
    public void SetDailyMission(Action? callback, Action? refused = null)
    {
        changeExcludeDailyMissionIdList_.Clear();
        GetDailyMission(callback, refused);
    }

    public void GetDailyMission(Action? callback, Action? refused = null) => ANetManager.GetDailyMissionState(answer =>
    {
        Page.Take(() => Take(answer.dmsCurr, answer.toTs), () => GetDailyMission(null));
        callback?.Invoke();
    }, refused);

    /// <summary>Whether these are yesterday's missions.</summary>
    public bool IsOver => until != 0 && ANetManager.Instance.unixTimeStamp >= until;

    public void Take(List<SDailyMission> missions, long until = 0)
    {
        this.until = until;
        allClearMission = missions.Find(IsAllClear);
        allClearMissionInfo = DailyMissionDataTable.GetDailyMissionInfo(allClearMission.dmsId);
        dailyMissionList = missions.FindAll(static mission => !IsAllClear(mission));
        foreach (var mission in missions.Where(static mission => mission.attr != Fixed)) AddDailyMissionChangeExclude(mission.dmsId);
    }

    /// <summary>Exchanges a mission for another one.</summary>
    public void DailyMissionChange(int dmsId)
    {
        var at = dailyMissionList.FindIndex(mission => mission.dmsId == dmsId);
        if (IsOver)
        {
            Renew();
        }
        else if (at < 0)
        {
            Refuse("SYS_POPUP_DAILY_QUEST_WRONG_ID", dmsId);
        }
        else if (dailyMissionList[at] is not { attr: Random, state: MissionState.Open })
        {
            Refuse("SYS_POPUP_DAILY_QUEST_UNCGANGEABLE_TYPE", dmsId);
        }
        else
        {
            ANetManager.DailyMissionChange(dmsId, changeExcludeDailyMissionIdList_, (code, mission) =>
            {
                if (code != 0)
                {
                    Renew();
                    return;
                }
                AddDailyMissionChangeExclude(mission.dmsId);
                Page.Change(() => Replace(dmsId, mission));
                refreshDailyMissionScroll?.Invoke();
            });
        }
    }

    public void AddDailyMissionChangeExclude(int dmsId)
    {
        if (!changeExcludeDailyMissionIdList_.Contains(dmsId)) changeExcludeDailyMissionIdList_.Add(dmsId);
    }

    public void AddDailyPuzzleMissionInit() => dailyMissionProgress_.Clear();

    public void AddDailyPuzzleMission(EMissionType type, int count)
    {
        if (count > 0) dailyMissionProgress_.Add(new SDailyMissionProgress((int)type, count));
    }

    /// <summary>Reports the progress that a play has made. The callback runs with the new state, but not after an error.</summary>
    public void SendAddDailyPuzzleMission(Action? callback)
    {
        if (dailyMissionProgress_.Count == 0 || !ANetManager.Instance.isOnline)
        {
            callback?.Invoke();
            return;
        }
        ANetManager.AddDailyMissionCount([.. dailyMissionProgress_], missions =>
        {
            if (missions == null) return;
            Page.Change(() => missions.ForEach(mission => Replace(mission.dmsId, mission)));
            callback?.Invoke();
        });
    }

    /// <summary>
    /// Collects the reward of a mission, and those of all others that are ready. After the end of the day, its rewards have come by mail
    /// instead.
    /// </summary>
    public void DailyMissionClear(int dmsId)
    {
        if (IsOver)
        {
            Renew();
            return;
        }
        var next = dmsId;
        Possessions.ReceiveAll(took =>
        {
            if (next == 0) return false;
            ANetManager.DailyMissionClear(next, (_, obtains) =>
            {
                // Marked at once, not when the reward window closes: a friend's invitation may remove that window before the player closes it.
                if (obtains != null) SetRewarded(next);
                next = dailyMissionList.Find(IsClaimable).dmsId;
                took(obtains);
            });
            return true;
        }, isComplete =>
        {
            if (isComplete) refreshDailyMissionScroll?.Invoke();
            else Renew();
        });
    }

    /// <summary>Marks the fixed mission of a kind as done.</summary>
    public void AchieveFixMission(EMissionType type) => Page.Change(() =>
    {
        if (dailyMissionList.Find(mission => mission.dmsType == (int)type) is { dmsId: not 0, state: MissionState.Open } mission)
            Replace(mission.dmsId, mission with { curr = mission.curr + 1, state = MissionState.RewardReady });
    });

    public int DailyMissionListCount() => dailyMissionList.Count;

    public bool IsExistDailyMission(EMissionType type) => dailyMissionList.Exists(mission => mission.dmsType == (int)type);

    public bool TryGetDailyMission(EMissionType type, out List<SDailyMission>? missions)
    {
        missions = dailyMissionList.FindAll(mission => mission.dmsType == (int)type);
        if (missions.Count == 0) missions = null;
        return missions != null;
    }

    public bool IsExistRewardObtainPossible() => dailyMissionList.Exists(IsClaimable) || IsAllClearMissionRewardObtainPossible();

    public bool IsAllClearMissionRewardObtainPossible() => allClearMission.dmsId != 0 && IsClaimable(allClearMission);

    /// <summary>Updates the mission to complete all others, by counting those whose rewards were collected.</summary>
    public void RefreshAllMissionCount()
    {
        var mission = allClearMission with { curr = dailyMissionList.Count(static row => row.state == MissionState.Rewarded) };
        if (mission is { dmsId: not 0, state: MissionState.Open } && mission.curr >= mission.max) mission.state = MissionState.RewardReady;
        allClearMission = mission;
    }

    /// <summary>Rewards that wait come first, done missions last.</summary>
    public void DailyMissionListAlignemt() => dailyMissionList =
    [
        .. dailyMissionList.Where(static mission => mission.state != MissionState.Rewarded)
            .OrderByDescending(static mission => mission.state).ThenBy(static mission => mission.attr),
        .. dailyMissionList.Where(static mission => mission.state == MissionState.Rewarded),
    ];

    private static bool IsAllClear(SDailyMission mission) => mission.dmsType == (int)EMissionType.DailyMissionClear;

    private static bool IsClaimable(SDailyMission mission) =>
        mission.state == MissionState.RewardReady || mission.curr >= mission.max && mission.state != MissionState.Rewarded;

    private void SetRewarded(int dmsId) => Page.Change(() =>
    {
        if (dmsId == allClearMission.dmsId) allClearMission = allClearMission with { state = MissionState.Rewarded };
        else if (dailyMissionList.Find(mission => mission.dmsId == dmsId) is { dmsId: not 0 } mission)
            Replace(dmsId, mission with { state = MissionState.Rewarded });
        RefreshAllMissionCount();
    });

    private void Replace(int dmsId, SDailyMission mission)
    {
        var at = dailyMissionList.FindIndex(row => row.dmsId == dmsId);
        if (at >= 0) dailyMissionList[at] = mission;
    }

    private void Refuse(string text, int dmsId) =>
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage(text).With($"{dmsId}"), Renew);

    public void Renew() => GetDailyMission(() => refreshDailyMissionScroll?.Invoke());
}
