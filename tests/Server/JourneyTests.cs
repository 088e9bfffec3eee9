/*
 * Checks that days, weeks and months keep their bounds when the local time zone changes. The first
 * test only calculates with a HandClock of its own. The second takes a player of a running server
 * through many zones, and tries in each what may be had once a day. Its cases share the fixture's
 * clock, which moves only when turned, so each case sets zone and time before its player joins.
 */
using System.Globalization;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The machine is taken to another time zone, or the clocks are changed in its own.</summary>
public sealed class JourneyTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Pass and OncePerDay are numbers of products, and SoldOut is a state of a product.
    /// </summary>
    private const int Pass = 20, OncePerDay = 7, SoldOut = 0;

    /// <summary>Every zone there is, with each of its changes in two years.</summary>
    [Fact]
    public void EveryDayBeginsWhereTheLastOneEnds()
    {
        var clock = new HandClock();
        var faults = new List<string>();
        foreach (var zone in TimeZoneInfo.GetSystemTimeZones())
        {
            clock.SetLocalTimeZone(zone);
            // 28 December 2025 is a Sunday, and the loop begins on the Monday after it. Its first
            // round therefore adds 2 at once, as each week has two contests of its own.
            var contest = Contest.FirstOf(clock.WeekOf(clock.StartOf(new DateOnly(2025, 12, 28))));
            for (var day = new DateOnly(2025, 12, 29); day.Year < 2028; day = day.AddDays(1))
            {
                var (first, next) = (clock.StartOf(day), clock.StartOf(day.AddDays(1)));
                // The first and the last second must both belong to the day, so days neither
                // overlap nor leave gaps. A change of one hour makes a day of 23 or 25 hours,
                // which the limits allow. Faults are collected, so that one run names all the
                // zones concerned.
                if (clock.DayOf(first) != day || clock.DayOf(next - 1) != day || next - first is < 22 * 3600 or > 26 * 3600) faults.Add($"{zone.Id} {day:O}");
                if (day.DayOfWeek == DayOfWeek.Monday) contest += 2;
                if (Contest.FirstOf(clock.WeekOf(first)) != contest || Contest.FirstOf(clock.WeekOf(next - 1)) != contest) faults.Add($"{zone.Id} {day:O} contests");
            }
        }
        Assert.Empty(faults);
    }

    /// <summary>
    /// One journey is in the middle of a week and a month. During the other, a new week and month have begun in the east, but not yet in
    /// the west.
    /// </summary>
    [Theory]
    [InlineData("수요일비행", "2026-05-13T12:00:00Z", true)]
    [InlineData("월말비행", "2026-05-31T15:30:00Z", false)]
    public async Task NothingIsLostOrComesTwice(string nick, string moment, bool isWithinWeek)
    {
        // Counted from the clock's present time, since another case may have moved it. If the case
        // of 13 May ran first, the clock stands in the middle of June, the way is negative, and
        // Turn sets the clock back.
        var way = DateTimeOffset.Parse(moment, CultureInfo.InvariantCulture) - server.Clock.GetUtcNow();
        // Seoul is nine hours ahead of UTC, so 15:30 on Sunday 31 May is already 0:30 on Monday 1
        // June there.
        Fly("Asia/Seoul");
        server.Clock.Turn(way);
        using var player = await server.Join(nick);
        server.As(player, static call =>
        {
            call.Give(new SObtain(EPresentType.RUBY, 2000), new SObtain(EPresentType.DEN, 50_000));
            call.Score("fp", 40);
        });
        await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(Pass));
        var contests = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList;
        await player.Ask(new FNetProtocol.ContestEnter.Req(contests[0].aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        var boss = (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.bossId;
        var key = (await player.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req())).beginKey;
        // The clock stands still by itself, so without this the puzzle would be done in the moment
        // it began.
        server.Clock.Turn(TimeSpan.FromMinutes(2));
        await player.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(boss, 50_000, key));
        var neighbour = (await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street[0].ranker[0];
        var home = await Standing();

        // One zone for each offset that is in force now. The shuffled order makes the local date
        // jump back and forth, and the fixed seed keeps it repeatable.
        string[] zones = [.. TimeZoneInfo.GetSystemTimeZones().DistinctBy(zone => zone.GetUtcOffset(server.Clock.GetUtcNow())).Select(static zone => zone.Id)];
        new Random(1).Shuffle(zones);
        // The local dates on which something was had. Add returns false for a date that is there
        // already, so coming back to a date after a detour through another one gives nothing
        // again.
        var (bought, hearts) = (new HashSet<DateOnly>(), new HashSet<DateOnly>());
        foreach (var zone in zones)
        {
            Fly(zone);
            var today = server.Clock.DayOf(server.Clock.Seconds);
            Assert.Equal((SoldOut, 1), ((await Product(Pass)).state, (await player.Ask(new FNetProtocol.GetSeasonPathState.Req())).seasonPathCurr[0].pass));
            // In the other case, some zones are still in the old week, where the standing is a
            // different one.
            if (isWithinWeek) Assert.Equal(home, await Standing());
            var ranks = await player.Ask(new FNetProtocol.RankReward.Req());
            // No zone may pay out rewards early, even if its date is already beyond the week or
            // month of another.
            Assert.Equal((0, 0, 0), (ranks.fpW.rank, ranks.fpS.rank, (await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward.Count));
            if ((await Product(OncePerDay)).state != SoldOut)
            {
                Assert.True(bought.Add(today), $"{zone} sells it again.");
                await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(OncePerDay));
            }
            if ((await player.Ask(new FNetProtocol.GetOtherInfo.Req([neighbour]))).others[0].hReq == 1)
            {
                Assert.True(hearts.Add(today), $"{zone} gives another heart.");
                await player.Ask(new FNetProtocol.StreetHeartReq.Req(neighbour));
            }
        }
        Fly("Asia/Seoul");
        Assert.Equal(home, await Standing());
        // No month is longer than 31 days, so the week and the month have ended everywhere, and
        // the rewards that were held back are due.
        server.Clock.Turn(TimeSpan.FromDays(31));
        var ended = await player.Ask(new FNetProtocol.RankReward.Req());
        Assert.True(ended is { fpW.rank: > 0, fpS.rank: > 0 });
        Assert.Single((await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward);
        Assert.NotEqual(SoldOut, (await Product(Pass)).state);
        // Leaves the shared clock in a neutral zone.
        Fly("UTC");

        void Fly(string zone) => server.Clock.SetLocalTimeZone(Zones.Find(zone));

        async Task<SInAppProduct> Product(int id) => (await player.Ask(new FNetProtocol.GetInAppProducts.Req())).products.Find(product => product.pid == id);

        async Task<(int, int, int, int)> Standing()
        {
            var ranks = (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank;
            var entries = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList;
            // Multiplying by the contest's number shows where the player has entered, not just how
            // often: a state of 1 counts 7 in contest 7, but 8 in contest 8.
            return ((int)ranks.fpW.pt, (int)ranks.fpS.pt, (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.score, entries.Sum(static entry => entry.entryState * entry.aNum));
        }
    }
}
