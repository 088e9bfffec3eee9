using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Rankings in which players and residents, who are invented by the server, earn their places day by day.</summary>
public sealed class ServerRankingTests : IAsyncLifetime
{
    /// <summary>A server whose clock begins in the first minute of a Monday that is also the first of a month.</summary>
    private readonly ServerFixture server = new() { Clock = new HandClock(new DateTimeOffset(2026, 6, 1, 0, 1, 0, TimeSpan.Zero)) };

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    /// <param name="kind">The kind of ranking.</param>
    /// <param name="usual">How many points somebody earns in a week who plays six times a day.</param>
    [Theory]
    [InlineData("exp", 1700)]
    [InlineData("fp", 100)]
    [InlineData("bsp", 150)]
    public async Task ResidentsEarnTheirPointsAsTimeGoesBy(string kind, int usual)
    {
        const int days = 7, hours = 24, wakeUp = 7;
        using var player = await server.Join("지켜보는눈");
        var (points, gains) = (await List(), new int[days]);
        Assert.Empty(points);
        for (var hour = 1; hour < days * hours; hour++)
        {
            server.Clock.Turn(TimeSpan.FromHours(1));
            var now = await List();
            // The points are the same however often they are read, and never fewer than an hour ago.
            Assert.Equal(now, await List());
            Assert.All(points, one => Assert.True(now[one.Key] >= one.Value));
            var gain = now.Values.Sum() - points.Values.Sum();
            if (hour % hours is > 0 and <= wakeUp) Assert.Equal(0, gain);
            gains[hour / hours] += gain;
            points = now;
        }
        Assert.All(gains, static gain => Assert.True(gain > 0));
        Assert.True(gains[5..].Average() > gains[..5].Average(), "More is played at the weekend.");
        Assert.InRange(points.Values.Count(one => one > usual), 5, 15);

        async Task<Dictionary<long, int>> List() => (await All(player, kind, "w")).ToDictionary(static one => one.sn, static one => one.pt);
    }

    [Fact]
    public async Task OfFiftyFriendsNoneIsLeftOut()
    {
        const int players = 5;
        using var player = await server.Join("마당발");
        List<long> friends = [], suggested = (await player.Ask(new FNetProtocol.GetFriendInfo.Req("r", ""))).friends;
        Assert.Empty(suggested.Intersect((await player.Ask(new FNetProtocol.GetFriendInfo.Req("r", ""))).friends));
        server.As(player, call => friends = call.Store.Rows($"SELECT sn FROM player WHERE resident = 1 LIMIT {FNetProtocol.FollowFriend.MostFriends - players}", static row => row.GetInt64(0)));
        for (var i = 0; i < players; i++)
        {
            using var friend = await server.Join($"진짜친구{i}");
            friends.Add(friend.Number);
        }
        foreach (var friend in friends) server.Server.Befriend(player.Number, friend);
        server.Clock.Turn(TimeSpan.FromDays(6));
        foreach (var one in friends[^players..].Append(player.Number)) server.As(one, static call => call.Score("exp", 1));
        // The laziest of the server's invented players have no points yet.
        var ranked = (await player.Ask(new FNetProtocol.GetRankerList.Req("s", "exp", 1, 1))).list.ConvertAll(static row => row.sn);
        server.As(player, call => Assert.Equal(friends.Append(player.Number).Where(one => Ranking.Running(call, "exps").Points(one) > 0).Order(), ranked.Order()));
        Assert.InRange(ranked.Count, 40, 51);
        Assert.Subset((await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street.SelectMany(static section => section.friends).ToHashSet(), friends[^players..].ToHashSet());
    }

    /// <summary>
    /// The reward for a day depends on the place in the season's ranking at the end of that day. Points from that day alone, or from later,
    /// don't matter.
    /// </summary>
    [Fact]
    public async Task ADayIsPaidByThePlaceItEndedWithInTheSeason()
    {
        using var player = await server.Join("꾸준한댄서");
        using var rival = await server.Join("오늘만댄서");
        server.As(player, static call => call.Score("exp", 3000));
        server.Clock.Turn(TimeSpan.FromDays(9));
        await player.Ask(new FNetProtocol.RankReward.Req());
        server.As(player, static call => call.Score("exp", 5));
        server.As(rival, static call => call.Score("exp", 2000));
        server.Clock.Turn(TimeSpan.FromHours(23.9));
        var place = (await Mine()).rank;
        Assert.Equal(place, (await All(player, "exp", "s")).Find(one => one.sn == player.Number)!.rank);
        Assert.True(place > 1);

        server.Clock.Turn(TimeSpan.FromHours(1));
        foreach (var one in (ServerPlayer[])[player, rival]) server.As(one, static call => call.Score("exp", 1_000_000));
        Assert.Equal((1, place), await Mine() is var mine ? (mine.rank, mine.yesterday) : default);
        var reward = (await player.Ask(new FNetProtocol.RankReward.Req())).expD;
        var row = server.Server.World.Rules.Rows<SRankRewardInfo>("rankreward.tableRankRewardInfo").Find(row => row.period == "d" && row.fr <= place && row.to >= place);
        Assert.Equal((place, row.den), (reward.rank, reward.obtains.Find(static gain => gain.giftType == (int)EPresentType.DEN)!.giftValue));

        async Task<SMyRank> Mine() => (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank.expS;
    }

    /// <summary>The whole ranking, fetched page by page.</summary>
    private static async Task<List<SRanker>> All(ServerPlayer player, string kind, string period)
    {
        List<SRanker> all = [];
        while ((await player.Ask(new FNetProtocol.GetRankerList.Req(period, kind, all.Count + 1, 0))).list is { Count: > 0 } page) all.AddRange(page);
        Assert.Equal(Enumerable.Range(1, all.Count), all.Select(static one => (int)one.rank));
        return all;
    }
}
