using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Rewards for the places that players reached when a day, a week or a season ended.</summary>
internal static class RankReward
{
    private static readonly string[] kinds = ["exp", "fp", "bsp"];

    public static bool IsWaiting(Call call) => kinds.Any(kind => Scoring.Periods.Any(period => Waiting(call, kind + period).Count > 0));

    public static FNetProtocol.RankReward.Ack Take(Call call) => new()
    {
        expD = Take(call, "expd"),
        expW = Take(call, "expw"),
        expS = Take(call, "exps"),
        fpD = Take(call, "fpd"),
        fpW = Take(call, "fpw"),
        fpS = Take(call, "fps"),
        bspD = Take(call, "bspd"),
        bspW = Take(call, "bspw"),
        bspS = Take(call, "bsps"),
    };

    /// <summary>Returns the place in the last ended period, and pays the rewards of all that were waiting.</summary>
    private static SRankReward Take(Call call, string kind)
    {
        var rewards = call.Rules.Rows<SRankRewardInfo>("rankreward.tableRankRewardInfo");
        var rank = 0L;
        var ruby = 0;
        var den = 0;
        var rankoin = 0;
        foreach (var since in Waiting(call, kind))
        {
            call.Claim("rank " + kind, since);
            if (PlaceIn(call, kind, since) is not (> 0 and var place)) continue;
            rank = place;
            var row = rewards.Find(row => row.period == kind[^1..] && rank >= row.fr && (rank <= row.to || row.to == 0));
            ruby += row.aToken;
            den += row.den;
            rankoin += row.rsc;
        }
        if (rank == 0) return new();
        ForgetOld(call, kind);
        SObtain[] gains = [new(EPresentType.RUBY, ruby), new(EPresentType.DEN, den), new(EPresentType.RANKOIN, rankoin)];
        return new() { rank = rank, obtains = call.Give([.. gains.Where(static gain => gain.giftValue > 0)]) };
    }

    /// <summary>The place in an ended period. A day is rewarded by the place in the season that the player had at its end.</summary>
    private static long PlaceIn(Call call, string kind, int since) => kind[^1] == 'd'
        ? Ranking.After(call, kind[..^1] + "s", DateOnly.FromDayNumber(since))
        : Ranking.Of(call, kind, since).Rank(call.Player);

    /// <summary>
    /// Deletes the points of periods in which all players have been rewarded, or the file would grow over the years. The last period is
    /// kept for another week, as a journey to another time zone may bring it back. Points also stay while a day whose places are computed
    /// from them is still to be rewarded.
    /// </summary>
    private static void ForgetOld(Call call, string kind)
    {
        const int week = 7 * Calendar.SecondsOfADay, atOnce = 10;
        var old = call.Store.Rows(
            $"""
            SELECT since FROM score
            WHERE sn = {call.Player} AND kind = {kind} AND since < {call.World.Clock.Since(kind[^1], call.Now - week)}
            ORDER BY since DESC LIMIT {atOnce}
            """,
            static row => row.GetInt32(0));
        foreach (var since in old)
        {
            var day = DateOnly.FromDayNumber(since);
            var isAwaited = IsAwaited(kind, since, since) || kind[^1] switch
            {
                'd' => IsAwaited(kind, Scoring.Since('s', day), since),
                's' => IsAwaited(kind[..^1] + "d", since, Scoring.LastOf('s', day).DayNumber),
                _ => false,
            };
            if (!isAwaited) call.Store.Run($"DELETE FROM score WHERE kind = {kind} AND since = {since}");
        }

        bool IsAwaited(string reward, int first, int last) => call.Store.Has(
            $"""
            SELECT 1 FROM score JOIN player USING (sn) WHERE score.kind = {reward} AND since BETWEEN {first} AND {last} AND points > 0
                AND NOT EXISTS (SELECT 1 FROM claim WHERE claim.sn = score.sn AND claim.kind = {"rank " + reward} AND id = since)
            """);
    }

    /// <summary>The ended periods, the oldest first, in which the player had points and wasn't rewarded yet.</summary>
    private static List<int> Waiting(Call call, string kind) => call.Store.Rows(
        $"""
        SELECT since FROM score WHERE kind = {kind} AND sn = {call.Player} AND points > 0 AND since < {call.World.Clock.Since(kind[^1], call.Now)}
            AND NOT EXISTS (SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {"rank " + kind} AND id = since) ORDER BY since
        """,
        static row => row.GetInt32(0));
}
