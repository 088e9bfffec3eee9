namespace GameLib.LocalServer;

/// <summary>The rankings of experience, fashion and battles.</summary>
internal static class RankRequests
{
    private const int page = 30;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetTopRanker.Req, FNetProtocol.GetTopRanker.Ack>(Top)
        .On<FNetProtocol.GetRankerList.Req, FNetProtocol.GetRankerList.Ack>(List)
        .On<FNetProtocol.RankReward.Req, FNetProtocol.RankReward.Ack>((call, _) => RankReward.Take(call));

    private static FNetProtocol.GetTopRanker.Ack Top(Call call, FNetProtocol.GetTopRanker.Req request)
    {
        long First(string kind) => Page(call, kind, 1, 1, false).FirstOrDefault().sn;
        SMyRank Mine(string kind) => Ranking.Place(call, kind, call.Player);
        return new()
        {
            topRanker = new(First("exps"), First("fps"), First("bsps"), First("expw"), First("fpw"), First("bspw")),
            myRank = new(Mine("exps"), Mine("fps"), Mine("bsps"), Mine("expw"), Mine("fpw"), Mine("bspw")),
            wTs = call.World.Clock.WeekOf(call.Now + 7 * Calendar.Day),
            sTs = call.World.Clock.SeasonOf(call.Now, later: 1),
        };
    }

    private static FNetProtocol.GetRankerList.Ack List(Call call, FNetProtocol.GetRankerList.Req request)
    {
        Refusal.Unless(request is { period: "s" or "w", rType: "exp" or "fp" or "bsp", offset: > 0 });
        return new() { list = Page(call, request.rType + request.period, request.offset, page, request.fOnly == 1) };
    }

    private static List<SRanker> Page(Call call, string kind, long from, int count, bool friendsOnly)
    {
        var since = call.World.Clock.Since(kind[^1], call.Now);
        Residents.Compete(call, kind, since);
        return call.Store.Rows(
            $"""
            SELECT sn, rank() OVER (ORDER BY points DESC), points FROM score
            WHERE kind = {kind} AND since = {since} AND ({friendsOnly} = 0 OR sn = {call.Player} OR sn IN (SELECT other FROM tie WHERE sn = {call.Player} AND type = {Friends.Friend}))
            ORDER BY points DESC, sn LIMIT {count} OFFSET {from - 1}
            """,
            static row => new SRanker(row.GetInt64(0), row.GetInt64(1), (int)Math.Min(row.GetInt64(2), int.MaxValue)));
    }
}
