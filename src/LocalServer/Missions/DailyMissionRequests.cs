/*
 * Keeps a player's missions of the day in the Counting.Daily family. Every request first goes
 * through Renew, which does its work on the first call of a day only: it settles the old missions,
 * then draws new ones from the rules table. Afterwards plays report progress, finished missions
 * are rewarded, and drawn ones may be exchanged. Each reward taken also advances the mission for
 * completing the others.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The missions of a day: several random ones, one for completing a number of them, and one that can't be exchanged and isn't about stages.</summary>
internal static class DailyMissionRequests
{
    /// <summary>The name under which the start of a player's daily missions is noted. There is such a note for each date on which anybody plays.</summary>
    public const string day = "daily day";

    /// <summary>
    /// FixedMissions is how many fixed missions a day gets besides the one for completing others.
    /// Drawn and Fix are values of attr, and Change accepts only Drawn.
    /// </summary>
    private const int FixedMissions = 1, Drawn = 0, Fix = 2;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetDailyMissionState.Req, FNetProtocol.GetDailyMissionState.Ack>((call, _) => new() { dmsCurr = Today(call), toTs = call.EndOfDay() })
        .On<FNetProtocol.DailyMissionChange.Req, FNetProtocol.DailyMissionChange.Ack>(Change)
        .On<FNetProtocol.AddDailyMissionCount.Req, FNetProtocol.AddDailyMissionCount.Ack>(Progress)
        .On<FNetProtocol.DailyMissionClear.Req, FNetProtocol.DailyMissionClear.Ack>(Reward);

    public static List<SDailyMission> Today(Call call)
    {
        Renew(call);
        return [.. call.Missions(Counting.Daily).Select(static mission => Show(mission))];
    }

    private static FNetProtocol.DailyMissionChange.Ack Change(Call call, FNetProtocol.DailyMissionChange.Req request)
    {
        Renew(call);
        var missions = call.Missions(Counting.Daily);
        var old = missions.Find(mission => mission.Id == request.dmsId);
        // An unknown id finds a default mission with Id 0 and is refused, as are fixed missions
        // and those whose state is no longer 0.
        Refusal.Unless(old.Id != 0 && Show(old) is { attr: Drawn, state: 0 });
        // The list of held missions still contains the one being exchanged, so the replacement is
        // of another kind than that one and all the others.
        List<SDailyMissionInfo> left = [.. Rows(call).Where(row => !IsFixed(row.missionType) && !missions.Exists(mission => (int)mission.Kind == row.missionType))];
        // When all missions have been offered, they may be offered again.
        if (left.FindAll(row => !request.exclude.Contains(row.dailyMission)) is { Count: > 0 } unseen) left = unseen;
        call.Store.Run($"DELETE FROM mission WHERE sn = {call.Player} AND family = {Counting.Daily} AND id = {old.Id}");
        var next = left[call.World.Luck.Next(left.Count)];
        Begin(call, next);
        return new() { dms = Show(call.Missions(Counting.Daily).Find(mission => mission.Id == next.dailyMission)) };
    }

    private static FNetProtocol.AddDailyMissionCount.Ack Progress(Call call, FNetProtocol.AddDailyMissionCount.Req request)
    {
        Renew(call);
        // TakeReport uses up the note of the last play, so a repeated report counts as 0 until
        // another play is noted. A kind that plays can't advance refuses the request.
        foreach (var (kind, count) in call.TakeReport(Counting.Daily, request.progress.Select(static done => (done.dmsType, done.cnt))))
        {
            Refusal.Unless(MissionSets.InPlays.Contains(kind));
            call.Count(Counting.Daily, kind, count);
        }
        return new() { dms = [.. Today(call).Where(mission => request.progress.Exists(done => done.dmsType == mission.dmsType))] };
    }

    private static FNetProtocol.DailyMissionClear.Ack Reward(Call call, FNetProtocol.DailyMissionClear.Req request)
    {
        Renew(call);
        call.Reward(Counting.Daily, request.dmsId, 0);
        call.Count(Counting.Daily, EMissionType.DailyMissionClear, 1);
        return new() { obtains = call.Give([.. RewardOf(call, request.dmsId)]) };
    }

    private static IEnumerable<SObtain> RewardOf(Call call, int mission) =>
        from row in Rows(call) where row.dailyMission == mission select new SObtain(row.rewardType, row.rewardValue);

    /// <summary>Replaces the missions when a new day has begun.</summary>
    public static void Renew(Call call)
    {
        if (!call.TryBegin(day, call.Today())) return;
        // A finished mission counts towards the reward for all, whether or not its own reward was taken.
        var done = call.Missions(Counting.Daily).Count(static mission => mission.State == MissionState.RewardReady && mission.Kind != EMissionType.DailyMissionClear);
        // This must precede EndMissions, so that the mission for completing others can still
        // become ready and be paid. Missions already rewarded were counted when their reward was
        // taken: with a goal of 3, two taken and one merely finished make 3.
        if (done > 0) call.Count(Counting.Daily, EMissionType.DailyMissionClear, done);
        // Finished missions whose reward was not taken hand it over now, while unfinished or
        // already rewarded ones end with nothing.
        call.EndMissions(Counting.Daily, mission => mission.State == MissionState.RewardReady ? RewardOf(call, mission.Id) : []);

        var rows = Rows(call).ToArray();
        // Shuffling a copy leaves the table's list in order and makes each First and Take below a
        // random choice.
        call.World.Luck.Shuffle(rows);
        var all = rows.First(static row => row.missionType == (int)EMissionType.DailyMissionClear);
        var isAlone = Ties.Of(call, call.Player).Count == 0;
        // Players without ties don't get the mission to send a friend a present, as they have
        // nobody to send it to.
        var same = rows.Where(row => IsFixed(row.missionType) && row.dailyMission != all.dailyMission
            && !(isAlone && row.missionType == (int)EMissionType.SendFriendPresent)).Take(FixedMissions);
        // The goal of the mission for completing others is also the number drawn here: a goal of 5
        // draws up to five, each of a different kind.
        var others = rows.Where(static row => !IsFixed(row.missionType)).DistinctBy(static row => row.missionType).Take(all.missionValue);
        foreach (var row in (SDailyMissionInfo[])[all, .. same, .. others]) Begin(call, row);
    }

    private static void Begin(Call call, SDailyMissionInfo row) => call.BeginMission(Counting.Daily, row.dailyMission, 0, row.missionType, row.missionValue);

    private static SDailyMission Show(Mission mission) =>
        new(mission.Id, (int)mission.Kind, mission.Count, mission.Goal, IsFixed((int)mission.Kind) ? Fix : Drawn, mission.State);

    private static bool IsFixed(int kind) => MissionSets.BesidePlays.Contains((EMissionType)kind);

    private static List<SDailyMissionInfo> Rows(Call call) => call.Rules.Rows<SDailyMissionInfo>("dailymission.tableDailyMission");
}
