/*
 * Answers requests for the running rankings of the week and the season, and hands the one for
 * rewards to RankReward. A ranking is named by its kind and its period's letter, such as "fpw",
 * which Ranking takes apart again to find the period's first date.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The rankings of experience, fashion and battles.</summary>
internal static class RankRequests
{
    private const int Page = 30;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetTopRanker.Req, FNetProtocol.GetTopRanker.Ack>(Top)
        .On<FNetProtocol.GetRankerList.Req, FNetProtocol.GetRankerList.Ack>(List)
        .On<FNetProtocol.RankReward.Req, FNetProtocol.RankReward.Ack>((call, _) => RankReward.Take(call));

    private static FNetProtocol.GetTopRanker.Ack Top(Call call, FNetProtocol.GetTopRanker.Req request)
    {
        long First(string kind) => Ranking.Running(call, kind).From(1, 1).FirstOrDefault().sn;
        SMyRank Mine(string kind) => Ranking.Mine(call, kind);
        return new()
        {
            topRanker = new(First("exps"), First("fps"), First("bsps"), First("expw"), First("fpw"), First("bspw")),
            myRank = new(Mine("exps"), Mine("fps"), Mine("bsps"), Mine("expw"), Mine("fpw"), Mine("bspw")),
            wTs = call.EndOfWeek(),
            sTs = call.EndOfSeason(),
        };
    }

    private static FNetProtocol.GetRankerList.Ack List(Call call, FNetProtocol.GetRankerList.Req request)
    {
        // Checked before the two texts are joined, so only six names get through: "exp" with "s"
        // becomes "exps", while the period "d" is refused. Offsets count from 1, as in Top, where
        // From(1, 1) yields the leader.
        Refusal.Unless(request is { period: "s" or "w", rType: "exp" or "fp" or "bsp", offset: > 0 });
        var ranking = Ranking.Running(call, request.rType + request.period);
        // For friends, games only ask for a single page.
        return new() { list = request.fOnly == 1 ? ranking.FromFriends(request.offset, FNetProtocol.FollowFriend.MostFriends + 1) : ranking.From(request.offset, Page) };
    }
}
