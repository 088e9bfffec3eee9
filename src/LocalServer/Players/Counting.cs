using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Keeps missions and counts what players do towards them. A family is a group of missions that begin and end together.</summary>
internal static class Counting
{
    public const string Quest = "quest", Timed = "time", Daily = "day", Season = "season";

    public static void BeginMission(this Call call, string family, int id, int step, int kind, int goal, int done = 0) =>
        call.Store.Run($"INSERT INTO mission (sn, family, id, step, kind, curr, goal) VALUES ({call.Player}, {family}, {id}, {step}, {kind}, {done}, {goal})");

    public static void EndMissions(this Call call, string family) => call.Store.Run($"DELETE FROM mission WHERE sn = {call.Player} AND family = {family}");

    /// <summary>Ends the missions of a family and sends their unclaimed rewards to the inbox.</summary>
    public static void EndMissions(this Call call, string family, Func<Mission, IEnumerable<SObtain>> rewards)
    {
        foreach (var reward in call.Missions(family).SelectMany(rewards))
            Mails.Send(call, call.Player, MailKind.Gift, reward, "inbox_mission", 0);
        call.EndMissions(family);
    }

    /// <summary>Adds to all running missions that count this action, except for those that clients report themselves.</summary>
    public static void Count(this Call call, EMissionType kind, int amount)
    {
        call.Store.Run($"UPDATE mission SET curr = max(0, min(curr + {(long)amount}, {int.MaxValue})) WHERE sn = {call.Player} AND kind = {(int)kind} AND family <> {Season}");
        if (PeriodOf(call, kind) is { } since) call.SetNote(NameOf(kind), new Done(since, call.DoneLately(kind) + amount));
    }

    public static void Count(this Call call, string family, EMissionType kind, int amount) => call.Store.Run(
        $"UPDATE mission SET curr = max(0, min(curr + {(long)amount}, {int.MaxValue})) WHERE sn = {call.Player} AND kind = {(int)kind} AND family = {family}");

    /// <summary>How often something that is limited per day or week was done in that time; 0 for everything else.</summary>
    public static int DoneLately(this Call call, EMissionType kind) =>
        PeriodOf(call, kind) is { } since && call.GetNote<Done>(NameOf(kind)) is { } done && done.Since >= since && done.Since <= call.LatestDay() ? done.Count : 0;

    /// <summary>Counts a level that was cleared against the clock. For missions it is worth as much as one fashion point.</summary>
    public static void CountTimedClear(this Call call, int level)
    {
        if (call.Rules.IsTimed(level)) call.Count(EMissionType.ObtainFashionPoint, 1);
    }

    public static List<Mission> Missions(this Call call, string family)
    {
        var missions = call.Store.Rows($"SELECT id, step, kind, curr, goal, rewarded FROM mission WHERE sn = {call.Player} AND family = {family}", static row =>
            new Mission(row.GetInt32(0), row.GetInt32(1), (EMissionType)row.GetInt32(2), row.GetInt32(3), row.GetInt32(4), row.GetInt32(5)));
        return [.. missions.Select(mission => mission with { Count = Reached(call, mission.Kind) ?? mission.Count })];
    }

    /// <summary>Marks a mission as rewarded, or refuses when it isn't done or was rewarded before.</summary>
    public static void Reward(this Call call, string family, int id, int step, int track = 1)
    {
        var mission = call.Missions(family).Find(mission => mission.Id == id && mission.Step == step);
        Refusal.Unless(mission.Goal > 0 && mission.StateOf(track) == MissionState.RewardReady);
        call.Store.Run($"UPDATE mission SET rewarded = rewarded | {track} WHERE sn = {call.Player} AND family = {family} AND id = {id} AND step = {step}");
    }

    private static string NameOf(EMissionType kind) => $"done {kind}";

    /// <summary>The first date of the day or week for which something is limited; null if it isn't.</summary>
    private static DateOnly? PeriodOf(Call call, EMissionType kind) => kind switch
    {
        EMissionType.Attendance or EMissionType.FriendPresent => call.Today(),
        EMissionType.ContestRegistration => call.Week(),
        _ => null,
    };

    /// <summary>The progress of missions that ask for a state of the player, such as the level, instead of counting actions.</summary>
    private static int? Reached(Call call, EMissionType kind) => kind switch
    {
        EMissionType.UserLevel => call.Level(),
        EMissionType.UserGrade => call.Grade(),
        EMissionType.PuzzleStage => call.LastStage(call.Player),
        EMissionType.FriendCount => Ties.Of(call, call.Player).Count,
        _ => null,
    };

    private sealed record Done(DateOnly Since, int Count);
}
