using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The world boss of the week, and the ranking of the players against it.</summary>
internal static class WorldBoss
{
    private const string Kind = "boss", Rewarded = "boss reward";

    public static SWorldBossInfo Current(Call call) => Of(call, call.Week());

    /// <summary>The place of a player, which depends on the share of players ahead: the first is among the best even if nobody else has fought.</summary>
    public static SNetWorldBossInfo Standing(Call call, DateOnly week)
    {
        var ranking = Ranking(call, week);
        var (rank, players) = ((int)ranking.Rank(call.Player), ranking.Count);
        return new SNetWorldBossInfo(Of(call, week).bossId, ranking.Points(call.Player), rank, rank == 0 ? 0 : 100f * (rank - 1) / players, players);
    }

    /// <summary>Books a score and returns the standing. A play counts for the week in which it began.</summary>
    public static SNetWorldBossInfo Score(Call call, EndedPlay play, int score)
    {
        var week = call.World.Clock.WeekOf(Math.Min(play.Began, call.Now));
        var level = Of(call, week).stage;
        var points = play.CapScore(call, level, score);
        // The fight lasts as long as its level, so a score that is reported sooner can't be true.
        if (call.World.IsShared && call.Rules.SecondsOf(level) is > 0 and var whole && play.Seconds < whole) points = (int)(points * play.Seconds / whole);
        // Only players with a score take part, and are rewarded.
        if (points > 0)
        {
            call.Store.Run(
                $"""
                INSERT INTO score VALUES ({Kind}, {week.DayNumber}, {call.Player}, {points})
                ON CONFLICT DO UPDATE SET points = max(points, excluded.points)
                """);
        }
        return Standing(call, week);
    }

    public static List<SNetWorldBossRanker> Best(Call call) =>
    [
        .. Ranking(call, call.Week()).From(1, 10)
            .Select(ranker => new SNetWorldBossRanker { sn = ranker.sn, nick = call.Store.Text($"SELECT nick FROM player WHERE sn = {ranker.sn}") ?? "", score = ranker.pt }),
    ];

    public static bool IsRewardWaiting(Call call) => Waiting(call).Count > 0;

    public static List<SNetWorldBossReward> Reward(Call call)
    {
        List<SNetWorldBossReward> rewards = [];
        foreach (var week in Waiting(call))
        {
            call.Claim(Rewarded, week.DayNumber);
            var standing = Standing(call, week);
            var row = call.Rules.Rows<SWorldBossReward>("worldboss.tableWorldBossReward").Find(row => row.bossId == standing.bossId);
            string[] grades = [row.rewardS, row.rewardA, row.rewardB, row.rewardC, row.rewardD, row.rewardE];
            var reward = grades[(int)SWorldBossReward.GradeOf(standing.rankGrade)];
            rewards.Add(new() { bossInfo = standing, obtains = call.Give([.. reward.Split(',').Select(Purse.Parse)]) });
        }
        return rewards;
    }

    private static List<DateOnly> Waiting(Call call) => call.Store.Rows(
        $"""
        SELECT since FROM score WHERE kind = {Kind} AND sn = {call.Player} AND since < {call.Week().DayNumber}
            AND NOT EXISTS (SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {Rewarded} AND id = since)
        """,
        static row => DateOnly.FromDayNumber(row.GetInt32(0)));

    private static Standings Ranking(Call call, DateOnly week) =>
        new(call, Kind, week.DayNumber, ResidentFights.Of(call, week, call.Rules.ScoreForThreeStars(Of(call, week).stage)));

    private static SWorldBossInfo Of(Call call, DateOnly week)
    {
        var bosses = call.Rules.Rows<SWorldBossInfo>("worldboss.tableWorldBossInfo");
        return bosses[Calendar.NumberOf(week) % bosses.Count];
    }
}
