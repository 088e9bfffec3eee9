using GameLib.Foundation;
using GameLib.Net;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The season's paths of missions. Each step has a free reward and one for owners of the pass.</summary>
public sealed class SSeasonPath
{
    private const int Owned = 1;

    public Dictionary<int, SSeasonPathState> seasonPathInfoDic { get; private set; } = [];

    /// <summary>The bombs used in the last battle royal.</summary>
    public List<SSeasonPathMissionProgress> battlePathMissionProgress { get; } = [];

    /// <summary>Set by the open window to be told of changes.</summary>
    public Action? uiRefresh { get; set; }

    private static RecordPage Page => PlayerInfo.Instance.pages.SeasonPath;

    /// <summary>Whether another season has begun since the paths were fetched.</summary>
    public bool HasEnded => seasonPathInfoDic.Values.Any(static path => path.toTs <= ANetManager.Instance.unixTimeStamp);

    /// <summary>Fetches the season's paths. After an error, the known state stays.</summary>
    public void SetSeasonPathInfo(Action? callback) => ANetManager.GetSeasonPathState(paths =>
    {
        if (paths == null) return;
        Page.Take(() => seasonPathInfoDic = paths.By(static path => path.pathId), () => SetSeasonPathInfo(null));
        callback?.Invoke();
    });

    public SSeasonPathState GetSeasonPathState(ESeasonPathType type) => seasonPathInfoDic.GetValueOrDefault((int)type) ?? new SSeasonPathState();

    public SSeasonPathMission GetSeasonPathMission(ESeasonPathType type, int pathOrder) =>
        GetSeasonPathState(type).ms.Find(mission => mission.pathOrder == pathOrder);

    /// <summary>Advances all steps of a kind. A path that the player hasn't joined stays unchanged.</summary>
    public void AddMissionCount(ESeasonPathType type, EMissionType missionType, int count) => Page.Change(() =>
    {
        if (!seasonPathInfoDic.TryGetValue((int)type, out var path)) return;
        foreach (var row in SeasonPathDataTable.instance.tableSeasonPath.Where(row => row.pathId == (int)type && row.missionType == (int)missionType))
        {
            var at = path.ms.FindIndex(mission => mission.pathOrder == row.pathOrder);
            if (at < 0)
            {
                at = path.ms.Count;
                path.ms.Add(new SSeasonPathMission(row.pathOrder, row.missionType, row.missionTarget, 0, MissionState.Open, MissionState.Open));
            }
            path.ms[at] = Advance(path.ms[at], count, path.pass == Owned);
        }
    });

    public void AddBattlePathBombMissionInit() => battlePathMissionProgress.Clear();

    public void AddBattlePathBombMission(EMissionType type, int count)
    {
        if (count != 0 && MissionSets.Bombs.Contains(type)) battlePathMissionProgress.Add(new SSeasonPathMissionProgress((int)type, count));
    }

    public void SendBattlePathBombMission()
    {
        if (battlePathMissionProgress.Count > 0) SendSeasonPathMissionProgress((int)ESeasonPathType.BattleRoyal, [.. battlePathMissionProgress]);
    }

    public void SendSeasonPathMissionProgress(int pathId, List<SSeasonPathMissionProgress> progress) =>
        ANetManager.AddSeasonPathMissionCount(pathId, progress, () =>
            progress.ForEach(entry => AddMissionCount((ESeasonPathType)pathId, (EMissionType)entry.msType, entry.cnt)));

    /// <summary>The first reward that is ready, or order 0 if there is none.</summary>
    public (int PathOrder, bool IsPassReward) FindReward(ESeasonPathType type)
    {
        var step = GetSeasonPathState(type).ms.Find(static mission => mission.freeState == MissionState.RewardReady || mission.passState == MissionState.RewardReady);
        return (step.pathOrder, step.freeState != MissionState.RewardReady);
    }

    /// <summary>Takes a step's reward. The callback runs only when it was received.</summary>
    public void MissionRewardObtain(ESeasonPathType type, int pathOrder, bool isPassReward, Action<List<SObtain>>? callback, Action? refused = null) =>
        ANetManager.GetSeasonPathReward((int)type, pathOrder, isPassReward ? 1 : 0, obtains =>
        {
            if (obtains == null)
            {
                SetSeasonPathInfo(() => uiRefresh?.Invoke());
                refused?.Invoke();
                return;
            }
            Page.Change(() =>
            {
                var steps = GetSeasonPathState(type).ms;
                var at = steps.FindIndex(mission => mission.pathOrder == pathOrder);
                if (at >= 0) steps[at] = isPassReward ? steps[at] with { passState = MissionState.Rewarded } : steps[at] with { freeState = MissionState.Rewarded };
            });
            callback?.Invoke(obtains);
        });

    public bool IsSeasonPathRewardPossible() => seasonPathInfoDic.Values.Any(static path =>
        path.ms.Exists(static mission => mission.freeState == MissionState.RewardReady || mission.passState == MissionState.RewardReady));

    public bool IsHaveBattlePathPremium() => GetSeasonPathState(ESeasonPathType.BattleRoyal).pass == Owned;

    public int BattleRoyalPlayCount() =>
        GetSeasonPathState(ESeasonPathType.BattleRoyal).ms.FindLast(static mission => mission.msType == (int)EMissionType.PlayBattleRoyal).curr;

    /// <summary>The icon of a mission about bombs, which is that of the skill that makes them; null for any other mission.</summary>
    public static Picture? GetBattlePathMissionIcon(EMissionType type) =>
        BombTemplates.All.FirstOrDefault(bomb => bomb.Mission == type)?.Skill is { } skill
            ? UIIconHelper.instance.GetPerfomanceSkillIcon((EPerfomanceSkillSlot)(skill - 1), true) : null;

    private static SSeasonPathMission Advance(SSeasonPathMission mission, int count, bool hasPass)
    {
        mission.curr += count;
        if (mission.freeState != MissionState.Open || mission.curr < mission.msTarget) return mission;
        mission.freeState = MissionState.RewardReady;
        if (hasPass && mission.passState == MissionState.Open) mission.passState = MissionState.RewardReady;
        return mission;
    }
}
