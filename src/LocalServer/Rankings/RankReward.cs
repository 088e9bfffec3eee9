namespace GameLib.LocalServer;

/// <summary>Rewards for the places that players reached when a day, a week or a season ended.</summary>
internal static class RankReward
{
    private static readonly string[] kinds = ["exp", "fp", "bsp"];

    public static bool IsWaiting(Call call) => kinds.Any(kind => Scoring.Periods.Any(period => Last(call, kind + period) != 0));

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

    private static SRankReward Take(Call call, string kind)
    {
        var since = Last(call, kind);
        if (since == 0) return new();
        call.Claim("rank " + kind, since);
        Residents.Compete(call, kind, since);
        var rank = Ranking.Rank(call, kind, since, call.Player);
        var row = call.Rules.Rows<SRankRewardInfo>("rankreward.tableRankRewardInfo").Find(row => row.period == kind[^1..] && rank >= row.fr && (rank <= row.to || row.to == 0));
        SObtain[] gains = [new((int)EPresentType.RUBY, row.aToken, 0), new((int)EPresentType.DEN, row.den, 0), new((int)EPresentType.RANKOIN, row.rsc, 0)];
        return new() { rank = rank, obtains = call.Give([.. gains.Where(static gain => gain.giftValue > 0)]) };
    }

    /// <summary>The last ended period in which the player had points, unless it was rewarded; else 0.</summary>
    private static long Last(Call call, string kind)
    {
        var running = call.World.Clock.Since(kind[^1], call.Now);
        var last = call.Store.Number($"SELECT max(since) FROM score WHERE kind = {kind} AND sn = {call.Player} AND since < {running}");
        return last != 0 && !call.HasClaimed("rank " + kind, last) ? last : 0;
    }
}
