/*
 * Answers the plaza's requests: who stands in its street, and a gauge of heart points that is
 * filled, traded and waited for. The gauge is a note of the player; the handlers get it through
 * Read and replace it through Write. AskForHeart adds points up to Full, Trade empties a full
 * gauge and starts a wait, and AskForHeart refuses until that wait has passed or WatchFilm has
 * ended it.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The plaza's players, and the hearts that they give.</summary>
internal static class PlazaRequests
{
    private const string Name = "plaza";
    private const int Full = FNetProtocol.HeartPointTrade.Points, Sections = 3, OfAKind = 3;

    /// <summary>
    /// WaitUntil is on the scale of call.Now, and 0 when there is nothing to wait for.
    /// </summary>
    private sealed record Gauge(int Points, long WaitUntil);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetStreetPlayers.Req, FNetProtocol.GetStreetPlayers.Ack>(Players)
        .On<FNetProtocol.GetHeartInfo.Req, FNetProtocol.GetHeartInfo.Ack>(Look)
        .On<FNetProtocol.StreetHeartReq.Req, FNetProtocol.StreetHeartReq.Ack>(AskForHeart)
        .On<FNetProtocol.HeartPointTrade.Req, FNetProtocol.HeartPointTrade.Ack>(Trade)
        .On<FNetProtocol.StreetAdvHeart.Req, FNetProtocol.StreetAdvHeart.Ack>(WatchFilm);

    /// <summary>The players in the plaza. Each section has somebody of each kind, and nobody stands in two places.</summary>
    private static FNetProtocol.GetStreetPlayers.Ack Players(Call call, FNetProtocol.GetStreetPlayers.Req request)
    {
        // Nine of each kind, three for each of the three sections. The calls of Take share the set
        // of those seen, so their order decides: a friend who also ranks high is shown as a friend
        // only.
        const int all = Sections * OfAKind;
        HashSet<long> seen = [call.Player];
        var friends = Take(FriendsInTurn(call));
        // Reads 18 for 9 places, because the player and friends already chosen drop out.
        var rankers = Take(call.Store.Rows(
            $"SELECT sn FROM stock WHERE code = {(int)EPresentType.FASHION_POINT} ORDER BY amount DESC, sn LIMIT {2 * all}",
            static row => row.GetInt64(0)));
        var entrants = Take([.. Contest.Running(call).SelectMany(contest => Entries.Players(call, contest, 2 * all))]);
        var others = Take(FriendRequests.Strangers(call));
        return new()
        {
            street = [.. Enumerable.Range(0, Sections).Select(section => new SStreet
            {
                ranker = Of(rankers, section),
                friends = Of(friends, section),
                contest = Of(entrants, section),
                recommend = Of(others, section),
            })],
        };

        // Stops at the ninth new player, so a tenth friend isn't marked as seen and can still
        // appear among the rankers.
        List<long> Take(List<long> players) => [.. players.Where(seen.Add).Take(all)];
        // Short lists fill the first sections: of four players, section 0 gets three, section 1
        // gets one and section 2 none.
        static List<long> Of(List<long> players, int section) => [.. players.Skip(section * OfAKind).Take(OfAKind)];
    }

    /// <summary>The friends to show, real players before invented ones. Each day others come first.</summary>
    private static List<long> FriendsInTurn(Call call)
    {
        var friends = call.Store.Rows(
            $"SELECT other, resident FROM tie JOIN player ON player.sn = other WHERE tie.sn = {call.Player} AND type = {Ties.Friend}",
            static row => (Number: row.GetInt64(0), Kind: row.GetInt32(1)));
        return [.. friends.OrderBy(static friend => friend.Kind).ThenBy(friend => new ResidentDay(friend.Number, call.Today()).Luck("plaza"))
            .Select(static friend => friend.Number)];
    }

    private static FNetProtocol.GetHeartInfo.Ack Look(Call call, FNetProtocol.GetHeartInfo.Req request)
    {
        var gauge = Read(call);
        return new() { pt = gauge.Points, waitUntil = gauge.WaitUntil };
    }

    private static FNetProtocol.StreetHeartReq.Ack AskForHeart(Call call, FNetProtocol.StreetHeartReq.Req request)
    {
        var gauge = Read(call);
        Refusal.Unless(gauge.WaitUntil <= call.Now && gauge.Points < Full && request.friendSn != call.Player && call.Exists(request.friendSn));
        // Allows one heart a day from each player, friend or not. With today as day 100 and the
        // latest day as 101, a noted 99 or 102 is overwritten, while 100 or 101 leaves the row
        // alone, so that no row is changed and the request is refused.
        var asked = call.Store.Run(
            $"""
            INSERT INTO tie (sn, other, heart) VALUES ({call.Player}, {request.friendSn}, {call.Today().DayNumber})
            ON CONFLICT DO UPDATE SET heart = excluded.heart WHERE heart NOT BETWEEN {call.Today().DayNumber} AND {call.LatestDay().DayNumber}
            """);
        Refusal.Unless(asked == 1);
        call.Count(EMissionType.ObtainHeart, 1);
        gauge = Write(call, new Gauge(Math.Min(Full, gauge.Points + call.Rules.Economy.PlazaHeart), 0));
        return new() { pt = gauge.Points, waitUntil = gauge.WaitUntil };
    }

    private static FNetProtocol.HeartPointTrade.Ack Trade(Call call, FNetProtocol.HeartPointTrade.Req request)
    {
        Refusal.Unless(Read(call).Points >= Full);
        var economy = call.Rules.Economy;
        call.Count(EMissionType.StarSquareObtainHeart, 1);
        call.Count(EMissionType.Trade, 1);
        // Emptying the gauge is what keeps it from being traded twice.
        var gauge = Write(call, new Gauge(0, call.Now + economy.PlazaSeconds));
        return new()
        {
            pt = gauge.Points,
            waitUntil = gauge.WaitUntil,
            obtains = call.Give(new SObtain(EPresentType.HEART, economy.PlazaTradeHearts), new SObtain(EPresentType.DEN, economy.PlazaTradeDen)),
        };
    }

    /// <summary>Watching a video advert ends the wait and begins the next gauge, also when the wait was over before the video.</summary>
    private static FNetProtocol.StreetAdvHeart.Ack WatchFilm(Call call, FNetProtocol.StreetAdvHeart.Req request)
    {
        // Looks at the stored note instead of calling Read, which turns a wait that has passed
        // into 0 and would have the video refused. Once AskForHeart has written a gauge, its wait
        // is 0 and no video counts.
        Refusal.Unless(call.GetNote<Gauge>(Name) is { WaitUntil: > 0 });
        Adverts.Use(call, EAdsKey.FREE_STREET_HEART);
        var gauge = Write(call, new Gauge(call.Rules.Economy.PlazaFilm, 0));
        return new() { pt = gauge.Points, waitUntil = gauge.WaitUntil };
    }

    private static Gauge Read(Call call)
    {
        // Players without a note begin with an empty gauge and no wait. A wait that has passed is
        // cleared in the result only, not in the note, and WatchFilm relies on that.
        var gauge = call.GetNote<Gauge>(Name) ?? new Gauge(0, 0);
        return call.HasCome(gauge.WaitUntil, call.Rules.Economy.PlazaSeconds) ? gauge with { WaitUntil = 0 } : gauge;
    }

    private static Gauge Write(Call call, Gauge gauge)
    {
        call.SetNote(Name, gauge);
        return gauge;
    }
}
