using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A path of missions through a season, with a free reward for each step and a second one for holders of the pass.</summary>
internal static class SeasonPathRequests
{
    private const string Season = "path season", Pass = "pass";
    private const int FreeTrack = 1, PassTrack = 2;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetSeasonPathState.Req, FNetProtocol.GetSeasonPathState.Ack>((call, _) => new() { seasonPathCurr = Paths(call) })
        .On<FNetProtocol.AddSeasonPathMissionCount.Req, FNetProtocol.AddSeasonPathMissionCount.Ack>(Progress)
        .On<FNetProtocol.GetSeasonPathReward.Req, FNetProtocol.GetSeasonPathReward.Ack>(Reward);

    /// <summary>Called when a battle royal has ended for the player, whose game then reports the bombs used in it.</summary>
    /// <param name="played">How long it was played, in seconds.</param>
    public static void CountPlay(Call call, int played)
    {
        Renew(call);
        call.Count(Counting.Season, EMissionType.PlayBattleRoyal, 1);
        call.ExpectReport(Counting.Season, played);
    }

    private static List<SSeasonPathState> Paths(Call call)
    {
        var hasPass = HasPass(call);
        return [.. from mission in call.Missions(Counting.Season)
                   orderby mission.Step
                   group mission by mission.Id into steps
                   select new SSeasonPathState
                   {
                       pathId = steps.Key,
                       toTs = (int)Math.Min(call.EndOfSeason(), int.MaxValue),
                       pass = hasPass ? 1 : 0,
                       ms = [.. steps.Select(mission => new SSeasonPathMission(
                           mission.Step, (int)mission.Kind, mission.Goal, mission.Count, mission.StateOf(FreeTrack), hasPass ? mission.StateOf(PassTrack) : MissionState.Open))],
                   }];
    }

    private static FNetProtocol.AddSeasonPathMissionCount.Ack Progress(Call call, FNetProtocol.AddSeasonPathMissionCount.Req request)
    {
        Refusal.Unless(request.pathMode == (int)ESeasonPathType.BattleRoyal);
        Renew(call);
        var believed = 0L;
        foreach (var (kind, count) in call.TakeReport(Counting.Season, request.progress.Select(static done => (done.msType, done.cnt))))
        {
            Refusal.Unless(MissionSets.Bombs.Contains(kind));
            call.Count(Counting.Season, kind, count);
            believed += count;
        }
        // The game itself counts everything that it has reported, even if the server believed less.
        call.IsMisleading = believed != request.progress.Sum(static done => (long)done.cnt);
        return new();
    }

    private static FNetProtocol.GetSeasonPathReward.Ack Reward(Call call, FNetProtocol.GetSeasonPathReward.Req request)
    {
        Renew(call);
        var track = request.pass == 1 ? PassTrack : FreeTrack;
        Refusal.Unless(track == FreeTrack || HasPass(call));
        call.Reward(Counting.Season, request.pathId, request.pathOrder, track);
        return new() { obtains = call.Give([.. RewardOf(call, request.pathId, request.pathOrder, track)]) };
    }

    /// <summary>Gives the player the pass, which also counts for steps that were reached before.</summary>
    public static void GivePass(Call call)
    {
        Renew(call);
        call.Claim(Pass, Running(call).DayNumber);
    }

    /// <summary>
    /// Whether the player has this season's pass. If a journey to another time zone sets the date back into last month, the new path goes
    /// on, and the pass of either month counts.
    /// </summary>
    public static bool HasPass(Call call)
    {
        Renew(call);
        return HadPass(call, Running(call)) || HadPass(call, call.Season());
    }

    private static bool HadPass(Call call, DateOnly season) => call.HasClaimed(Pass, season.DayNumber);

    /// <summary>The season in which the player's path began.</summary>
    private static DateOnly Running(Call call) => call.GetNote<DateOnly>(Season);

    private static IEnumerable<SObtain> Unclaimed(Call call, Mission mission, bool hadPass) =>
        from track in hadPass ? (int[])[FreeTrack, PassTrack] : [FreeTrack]
        where mission.StateOf(track) == MissionState.RewardReady
        from reward in RewardOf(call, mission.Id, mission.Step, track)
        select reward;

    /// <summary>The rewards of a step; none if an update has removed it from the table.</summary>
    private static IEnumerable<SObtain> RewardOf(Call call, int path, int step, int track) =>
        from row in Rows(call) where row.pathId == path && row.pathOrder == step select Purse.Parse(track == PassTrack ? row.rewardPass : row.rewardFree);

    /// <summary>Replaces the path when a new season has begun.</summary>
    public static void Renew(Call call)
    {
        if (!call.TryBegin(Season, call.Season())) return;
        var hadPass = HadPass(call, Running(call)) || HadPass(call, call.Season().AddMonths(-1));
        call.EndMissions(Counting.Season, mission => Unclaimed(call, mission, hadPass));
        call.SetNote(Season, call.Season());
        foreach (var row in Rows(call)) call.BeginMission(Counting.Season, row.pathId, row.pathOrder, row.missionType, row.missionTarget);
    }

    private static List<SSeasonPathInfo> Rows(Call call) => call.Rules.Rows<SSeasonPathInfo>("seasonpath.tableSeasonPath");
}
