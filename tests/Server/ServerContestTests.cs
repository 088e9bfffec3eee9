/*
 * Takes contests, rankings and the world boss through their whole life by sending requests as
 * players and turning the fixture's clock over the ends of days, weeks and months. Requests go
 * through Ask, or through Refused where the server has to decline, while server.As reaches past
 * the protocol to set points or look at places and stored rows. VoteIn and Fight bundle requests
 * that need each other's answers. The tests share one server with its file and clock, so players
 * and points of earlier tests remain; a test that sends requests signs up new players and counts
 * time from wherever the clock stands.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Events of a day, a week or a season begin, take entries, end, and pay once.</summary>
public sealed class ServerContestTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task TwoWeeksOfContestsRankingsAndBossesPayOnce()
    {
        using var player = await server.Join("개근댄서");
        // Two weeks cross at most one month's end, so comparing the month before and after tells
        // whether a season has ended.
        var (contests, month) = (new List<int>(), server.Clock.GetUtcNow().Month);
        for (var week = 0; week < 2; week++)
        {
            server.As(player, static call => call.Score("fp", 40));
            foreach (var contest in (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList)
            {
                contests.Add(contest.aNum);
                await player.Refused(new FNetProtocol.ContestReward.Req(contest.aNum));
                await player.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 34099991));
                await player.Ask(await VoteIn(player, contest.aNum));
            }
            await Fight(player, 90_000);
            // The reward for a boss comes a week later: none in the first round, one in the
            // second. That request pays for the first boss, so only the second is left for the
            // check after the loop.
            Assert.Equal(week, (await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward.Count);
            // Nobody plays for a week, until the contests, the boss and the week's rankings are over.
            server.Clock.Turn(TimeSpan.FromDays(7));
        }
        server.As(player, static call => call.Score("fp", 40));

        var ended = (await player.Ask(new FNetProtocol.ContestList.Req(-1))).contestList;
        Assert.Equal(contests.Order(), ended.Select(static contest => contest.aNum).Order());
        foreach (var contest in ended)
        {
            // Others have judged the entry meanwhile.
            Assert.InRange(contest.player.rating, 1, 5);
            Assert.NotEmpty((await player.Ask(new FNetProtocol.ContestReward.Req(contest.aNum))).obtains);
            await player.Refused(new FNetProtocol.ContestReward.Req(contest.aNum));
            Assert.NotEmpty((await player.Ask(new FNetProtocol.ContestRanker.Req(contest.aNum, []))).entrant);
        }
        var bosses = (await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward;
        Assert.Single(bosses);
        Assert.All(bosses, static boss => Assert.True(boss.bossInfo is { rank: > 0, participant: > 50 } && boss.obtains.Count > 0));
        Assert.Empty((await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward);

        var ranks = await player.Ask(new FNetProtocol.RankReward.Req());
        // Two days and two weeks have ended, and the place of each pays.
        var oneDay = server.Server.World.Rules.Rows<SRankRewardInfo>("rankreward.tableRankRewardInfo").Find(row => row.period == "d" && row.fr <= ranks.fpD.rank && row.to >= ranks.fpD.rank);
        // The table row covers the place of a single day. A gain equal to its rsc would mean that
        // one of the two days went unpaid.
        Assert.True(ranks.fpD.obtains.Find(static gain => gain.giftType == (int)EPresentType.RANKOIN)!.giftValue > oneDay.rsc);
        Assert.True(ranks is { fpW.rank: > 0, expD.rank: 0 });
        // A season lasts a month. Whether one has ended depends on how far the tests before this one have turned the clock.
        Assert.Equal(server.Clock.GetUtcNow().Month != month, ranks.fpS.rank > 0);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.RankReward.Req())).fpD.rank);
    }

    /// <summary>A friend who has entered looks in again only after the end.</summary>
    [Fact]
    public async Task TheLastPlacesShownArePaidWhoeverLooksInFirst()
    {
        using var player = await server.Join("꾸준이");
        using var friend = await server.Join("바쁜친구");
        var contests = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList;
        foreach (var who in (ServerPlayer[])[player, friend])
        {
            foreach (var contest in contests)
                await who.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        }
        // If the contest ends in 100,000 seconds, this turns the clock by 96,400 to one hour
        // before the end. The two hours added below then lead one hour past it.
        server.Clock.Turn(TimeSpan.FromSeconds(contests[0].toTs - server.Clock.Seconds) - TimeSpan.FromHours(1));
        var shown = Places();
        server.Clock.Turn(TimeSpan.FromHours(2));
        // The places are read without a request, first before anybody has asked for anything after
        // the end and then after the friend has. Both must match what was shown last.
        Assert.Equal(shown, Places());
        await friend.Ask(new FNetProtocol.ContestList.Req(-1));
        Assert.Equal(shown, Places());

        // Puts the entries of all contests in one list, best first within each, so that comparing
        // two lists catches a change of order as well as of rating.
        List<(long, float)> Places()
        {
            List<(long, float)> places = [];
            server.As(player, call => places = [.. contests.SelectMany(contest => Entries.Best(call, Contest.Numbered(call, contest.aNum), int.MaxValue))
                .Select(static entry => (entry.sn, entry.rating))]);
            return places;
        }
    }

    [Fact]
    public async Task APrizeComesByMailToWhoStaysAwayForLong()
    {
        using var player = await server.Join("긴방학댄서");
        var contest = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList[0].aNum;
        await player.Ask(new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        server.Clock.Turn(TimeSpan.FromDays(7 * 9));
        Assert.Contains((await player.Ask(new FNetProtocol.ContestList.Req(-1))).contestList, ended => ended.aNum == contest);
        // After nine weeks the contest is still listed and its prize waits to be claimed; after 39
        // weeks in all it has gone out by mail.
        Assert.Empty(await Prizes());
        server.Clock.Turn(TimeSpan.FromDays(7 * 30));
        Assert.NotEmpty(await Prizes());
        // Reading the mail is a request that could send the prize again, so two readings are
        // compared.
        Assert.Equal(await Prizes(), await Prizes());
        await player.Refused(new FNetProtocol.ContestReward.Req(contest));

        async Task<List<(int, int)>> Prizes() =>
            (await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.FindAll(static mail => mail.titleCode == "inbox_contest").ConvertAll(static mail => (mail.attachType, mail.attachValue));
    }

    /// <summary>Contests that nobody needs any more would fill the file over the years.</summary>
    [Fact]
    public async Task ContestsThatOweNobodyAPrizeAreForgotten()
    {
        using var player = await server.Join("매주나와");
        using var friend = await server.Join("오래쉬어");
        var first = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList.ConvertAll(static contest => contest.aNum);
        foreach (var contest in first) await Enter(player, contest);
        // Only the first contest is left with two players to pay, which lets the two be removed at
        // different times below.
        await Enter(friend, first[0]);
        Assert.Equal([true, true], await AreKept(weeks: 12));
        // Each new contest removes old ones. By now, the player's prizes have been sent by mail.
        Assert.Equal([true, false], await AreKept(weeks: 1));
        // The friend's prize goes out when the friend asks for mail; after that the first contest
        // owes nobody, and the next new one removes it.
        await friend.Ask(new FNetProtocol.GetMailInfo.Req("g"));
        Assert.Equal([false, false], await AreKept(weeks: 1));

        async Task<List<bool>> AreKept(int weeks)
        {
            server.Clock.Turn(TimeSpan.FromDays(7 * weeks));
            // The list is asked for first, while the prizes are still unsent. A contest whose last
            // prize goes out with the mail is therefore kept in this call and removed in a later
            // one.
            await player.Ask(new FNetProtocol.ContestList.Req(0));
            await player.Ask(new FNetProtocol.GetMailInfo.Req("g"));
            List<bool> kept = [];
            server.As(player, call => kept = first.ConvertAll(contest =>
            {
                var isRanked = call.Store.Has($"SELECT 1 FROM score WHERE kind = 'contest' AND since = {contest}");
                // The scores and the note of a contest have to go together, so finding one without
                // the other fails the test.
                Assert.Equal(isRanked, call.Store.Has($"SELECT 1 FROM note WHERE name = {$"contest {contest}"}"));
                return isRanked;
            }));
            return kept;
        }

        static Task Enter(ServerPlayer who, int contest) => who.Ask(new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
    }

    /// <summary>A changed game may enter a contest with a jacket in the place of the hair. The server refuses that, since others would see it.</summary>
    [Theory]
    [InlineData("제자리옷", 20200275, 20310040, 34199991, true)]
    [InlineData("거꾸로옷", 20310040, 20200275, 34199991, false)]
    [InlineData("옷이춤춰", 20200275, 20310040, 20310040, false)]
    public async Task ClothesAreWornInAContestWhereTheyBelong(string nick, int hair, int jacket, int pose, bool fits)
    {
        using var player = await server.Join(nick);
        var contest = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList[0].aNum;
        // Hair is the fifth argument, the jacket the sixth and the pose the last. The second case
        // swaps the first two, and the third gives the jacket's code as a pose.
        var entry = new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, hair, jacket, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, pose);
        if (fits) await player.Ask(entry);
        else await player.Refused(entry);
    }

    [Fact]
    public async Task ThePlazaShowsWhoTakesPart()
    {
        using var player = await server.Join("구경왔어요");
        var entrants = new HashSet<long>();
        foreach (var contest in (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList)
            entrants.UnionWith((await player.Ask(new FNetProtocol.ContestRanker.Req(contest.aNum, []))).entrant.Select(static entry => entry.sn));
        var shown = (await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street.SelectMany(static section => section.contest).ToArray();
        Assert.Equal(9, shown.Length);
        // The first set is the allowed one: everybody shown in the plaza must be among the
        // entrants, but not the other way round.
        Assert.Subset(entrants, shown.ToHashSet());
    }

    [Fact]
    public async Task OnlyWhoWasDealtIsJudgedAndOnlyOnce()
    {
        using var player = await server.Join("공정심사");
        using var friend = await server.Join("내옷어때");
        foreach (var contest in (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList)
        {
            foreach (var who in (ServerPlayer[])[player, friend])
                await who.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
            // The entry of a friend is in each vote, but not always in its first round.
            server.As(player, call =>
            {
                // FindIndex gives -1 for an entry that is missing, so the least place shows that
                // the friend is in all 20 draws. A greatest place above 7 shows that the friend
                // was beyond the first eight at least once.
                var places = Enumerable.Range(0, 20).Select(_ => Entries.Draw(call, Contest.Numbered(call, contest.aNum), 15).FindIndex(entry => entry.sn == friend.Number)).ToArray();
                Assert.True(places.Min() >= 0 && places.Max() > 7, string.Join(' ', places));
            });
            var best = (await player.Ask(new FNetProtocol.ContestRanker.Req(contest.aNum, []))).entrant.ConvertAll(static entry => entry.sn);
            // Nothing has been dealt to the player in this contest yet, so even real entrants from
            // the ranking may not be judged.
            await player.Refused(new FNetProtocol.ContestVote.Req(contest.aNum, [new(0, best[..3])]));
            var vote = await VoteIn(player, contest.aNum);
            // Whoever asks again is dealt the same.
            Assert.Equal(vote.voteList.SelectMany(static round => round.voteOrder), (await VoteIn(player, contest.aNum)).voteList.SelectMany(static round => round.voteOrder));
            var first = vote.voteList[0];
            // In turn: no round at all, the same round twice, an unknown round number, the
            // player's own entry, and one entrant named twice.
            foreach (var wrong in (List<SContestRoundVote>[])
                [[], [first, first], [new(99, first.voteOrder)], [new(0, [player.Number, first.voteOrder[0]])], [new(0, [first.voteOrder[0], first.voteOrder[0]])]])
            {
                await player.Refused(new FNetProtocol.ContestVote.Req(contest.aNum, wrong));
            }
            // The refusals above must not have used up the deal, so the right vote still counts.
            await player.Ask(vote);
            server.Clock.Turn(TimeSpan.FromDays(2.1));
            await player.Refused(vote);
            // Turned back by the same span, so that the next contest in the loop is tested at the
            // time it was listed.
            server.Clock.Turn(TimeSpan.FromDays(-2.1));
        }
    }

    [Fact]
    public async Task AFightOverTheEndOfTheWeekCountsForItsOwnBoss()
    {
        using var player = await server.Join("월요일싫어");
        var boss = (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.bossId;
        var key = (await player.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req())).beginKey;
        server.Clock.Turn(TimeSpan.FromDays(7));
        // The boss and the key are those of the week before. The result is accepted for that boss,
        // while the new one's score stays 0 and the old one's reward is due.
        Assert.Equal(10, (await player.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(boss, 10, key))).high);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.score);
        Assert.Single((await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward);
    }

    /// <summary>The score isn't limited, since the result has shown it already. The first place has the best grade, however few players have fought.</summary>
    [Fact]
    public async Task AGreatFightCountsWhole()
    {
        using var player = await server.Join("한방의신");
        await Fight(player, 900_000_000);
        await Fight(player, 10);
        // A sum would be 900,000,010 and the latest result 10, so this score shows that the best
        // fight counts.
        var standing = (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo;
        Assert.Equal((900_000_000, 1, 0), (standing.score, standing.rank, standing.rankGrade));
    }

    /// <summary>The player's card counts how often an entry was the first, among the first four and among the first eight of sixteen.</summary>
    [Fact]
    public async Task AnybodyMayComeFirstInAContestAndNobodyAlwaysDoes()
    {
        using var player = await server.Join("새내기옷");
        foreach (var contest in (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList)
            await player.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        // Runs through luck from 0 to 0.995 in steps of 0.005; at least one value must bring even
        // an empty entry to place 0, the first.
        server.As(player, static call => Assert.Contains(0, Enumerable.Range(0, 200).Select(luck => Verdict.Of(call, new SContestEntry(), luck / 200f))));
        server.Clock.Turn(TimeSpan.FromDays(7));
        var entries = (await player.Ask(new FNetProtocol.ContestList.Req(-1))).contestList.ConvertAll(static contest => contest.player);
        var first = entries.Sum(static entry => entry.top1Cnt);
        var fourth = entries.Sum(static entry => entry.top4Cnt);
        var eighth = entries.Sum(static entry => entry.top8Cnt);
        // The counts are nested, as a first place is also among the first four and the first
        // eight. Two equal sums would mean that no vote ended in the places between.
        Assert.True(first < fourth && fourth < eighth && eighth < entries.Sum(static entry => entry.voteCnt), $"{first} {fourth} {eighth}");
    }

    [Fact]
    public async Task LuckHasItsPartAmongThoseWhoAreDressedAlike()
    {
        List<ServerPlayer> players = [];
        for (var i = 0; i < 20; i++) players.Add(await server.Join($"단체복{i}"));
        var contests = (await players[0].Ask(new FNetProtocol.ContestList.Req(0))).contestList.ConvertAll(static contest => contest.aNum);
        foreach (var player in players)
        {
            foreach (var contest in contests)
                await player.Ask(new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        }
        server.Clock.Turn(TimeSpan.FromDays(7));
        foreach (var contest in contests)
        {
            server.As(players[0], call =>
            {
                // Keeps only the twenty who are dressed alike, still in the order of the ranking.
                // Ratings of 3.504 and 3.496 both round to 350, so the order of such a pair isn't
                // checked.
                var entries = Entries.Best(call, Contest.Numbered(call, contest), int.MaxValue).FindAll(entry => players.Exists(player => player.Number == entry.sn));
                // The places follow the ratings as they are shown, which are rounded.
                Assert.Equal(entries.Select(static entry => MathF.Round(100 * entry.rating)).OrderDescending(), entries.Select(static entry => MathF.Round(100 * entry.rating)));
                Assert.InRange(entries[0].rating - entries[^1].rating, 0.5f, 2.5f);
            });
        }
        players.ForEach(static player => player.Dispose());
    }

    [Fact]
    public void OneGarmentMakesNobodySplendidHoweverOftenItIsWorn() => server.As(0, static call =>
    {
        var best = call.Rules.Parts.Values.MaxBy(static part => part.dGrade).partsID;
        // Luck is held at 0.5, so the two looks are compared on equal terms: the same part in
        // eleven places must end exactly where it ends in one.
        Assert.Equal(PlaceIn(new SAvatarInfo { h = best }), PlaceIn(new SAvatarInfo { h = best, j = best, p = best, s = best, r = best, u = best, g = best, n = best, c = best, w = best, t = best }));

        int PlaceIn(SAvatarInfo look) => Verdict.Of(call, new SContestEntry { avatar = look }, 0.5f);
    });

    [Fact]
    public async Task OthersSeeTheEntryThatWasMadeUnderTheNameOfToday()
    {
        using var player = await server.Join("옛이름이야");
        server.As(player, static call => call.Dress(call.Avatar(call.Player) with { i = 1, a = 1 }));
        var contest = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList[0].aNum;
        await player.Ask(new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        server.Give(player, 2, 5000);
        // The renaming comes after the entry, and the ranking must still show the new name. The
        // fields i and a, set to 1 before entering, must read 0 in what is shown.
        await player.Ask(new FNetProtocol.NicknameChage.Req("새이름이야", 50));
        var shown = Assert.Single((await player.Ask(new FNetProtocol.ContestRanker.Req(contest, [player.Number]))).entrant).avatar;
        Assert.Equal(("새이름이야", 0, 0), (shown.nick, shown.i, shown.a));
    }

    [Fact]
    public async Task YesterdaysPlaceIsToldToday()
    {
        using var player = await server.Join("떠오르는별");
        server.As(player, static call => call.Score("exp", 1));
        var before = (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank.expS;
        server.As(player, static call => call.Score("exp", 100_000));
        // The pattern matches whatever comes and only names the answer, so that both places are
        // read from the same request. A 0 for yesterday means that the player had no place then.
        Assert.Equal((1, 0), ((await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank.expS is var now ? now.rank : 0, now.yesterday));
        server.Clock.Turn(TimeSpan.FromDays(1));
        Assert.True(before.rank > 1);
        Assert.Equal(1, (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank.expS.yesterday);
    }

    /// <summary>A first duel that is lost brings no points.</summary>
    [Fact]
    public async Task WithoutPointsNobodyStandsInTheList()
    {
        using var player = await server.Join("첫판졌어");
        server.As(player, static call => call.Score("bsp", -10));
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank.bspS.rank);
        foreach (var friendsOnly in (int[])[0, 1])
            Assert.DoesNotContain((await player.Ask(new FNetProtocol.GetRankerList.Req("s", "bsp", 1, friendsOnly))).list, row => row.sn == player.Number);
        // Whether the loss was kept or not, 20 more points lead above zero: even -10 and 20 make
        // 10.
        server.As(player, static call => call.Score("bsp", 20));
        Assert.Equal(player.Number, Assert.Single((await player.Ask(new FNetProtocol.GetRankerList.Req("s", "bsp", 1, 1))).list).sn);
    }

    /// <summary>
    /// Asks for the rounds dealt to the player and makes a vote that leaves them in the order
    /// dealt. The vote is returned, not sent, so a test can also compare it or send it twice.
    /// </summary>
    private static async Task<FNetProtocol.ContestVote.Req> VoteIn(ServerPlayer player, int contest)
    {
        var rounds = (await player.Ask(new FNetProtocol.ContestPlayers.Req(contest))).entrant;
        return new(contest, [.. rounds.Select(static round => new SContestRoundVote(round.round, round.players.ConvertAll(static entry => entry.sn)))]);
    }

    /// <summary>
    /// Fights the present boss once. The key comes from the beginning of the fight and goes with
    /// its result, so the requests can't change places.
    /// </summary>
    private static async Task Fight(ServerPlayer player, int score)
    {
        var boss = (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.bossId;
        var key = (await player.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req())).beginKey;
        await player.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(boss, score, key));
    }
}
