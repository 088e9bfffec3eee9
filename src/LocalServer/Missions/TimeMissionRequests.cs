/*
 * Runs the weekly missions: sets of steps that share a progress count and pay a reward for each
 * step. Both requests call Renew first, so a new week's missions are in place before anything is
 * listed or rewarded. A mission's id is the set and its step is the row's count column, and this
 * pair leads back to the table row for its rewards.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Missions that run for a week. The steps of a set share one count.</summary>
internal static class TimeMissionRequests
{
    private const string Week = "time week";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetTimeMission.Req, FNetProtocol.GetTimeMission.Ack>((call, _) => new() { tmsCurr = Sets(call) })
        .On<FNetProtocol.TimeMissionReward.Req, FNetProtocol.TimeMissionReward.Ack>(Reward);

    public static List<STimeMission> Sets(Call call)
    {
        Renew(call);
        var until = call.EndOfWeek();
        var rows = Rows(call);
        // Grouping keeps the order of its source, so sorting first leaves the steps of each set
        // ascending.
        return [.. from mission in call.Missions(Counting.Timed)
                   orderby mission.Step
                   group mission by mission.Id into steps
                   select new STimeMission
                   {
                       tmsId = steps.Key,
                       toTs = until,
                       curr = steps.Max(static mission => mission.Count),
                       tmsState = [.. steps.Select(mission =>
                           new STimeMissionState(mission.Step, rows.Find(row => row.index == mission.Id && row.count == mission.Step).missionId, mission.Goal, mission.State))],
                   }];
    }

    private static FNetProtocol.TimeMissionReward.Ack Reward(Call call, FNetProtocol.TimeMissionReward.Req request)
    {
        Renew(call);
        // Refuses a step that isn't done or was rewarded before, so it has to come before the
        // giving.
        call.Reward(Counting.Timed, request.tmsId, request.tmsOrder);
        return new() { obtains = call.Give([.. RewardsOf(call, request.tmsId, request.tmsOrder)]) };
    }

    private static IEnumerable<SObtain> RewardsOf(Call call, int set, int step) =>
        Rows(call).Find(row => row.index == set && row.count == step).Rewards().Where(static gain => gain.giftType != 0);

    /// <summary>Replaces the missions when a new week has begun.</summary>
    public static void Renew(Call call)
    {
        if (!call.TryBegin(Week, call.Week())) return;
        // This deletes the whole family, so it must run before the new missions are inserted.
        // Rewards that were ready but not collected go to the inbox.
        call.EndMissions(Counting.Timed, mission => mission.State == MissionState.RewardReady ? RewardsOf(call, mission.Id, mission.Step) : []);
        var missions = call.Rules.Rows<SQuestMission>("questmission.tableQuestMission");
        foreach (var row in Rows(call))
        {
            var mission = missions.Find(mission => mission.missionID == row.missionId);
            call.BeginMission(Counting.Timed, row.index, row.count, mission.missionType, mission.missionValue);
        }
    }

    private static List<STimeMissionInfo> Rows(Call call) => call.Rules.Rows<STimeMissionInfo>("timemission.tableTimeMissionInfo");
}
