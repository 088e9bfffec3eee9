/*
 * Plays the social part of a simulated day against the server and books what it brings in Book,
 * under the name of the source. VisitTheTown runs the steps one after another and ends with the
 * duels. It fills the dancers queue that WalkThePlaza drains, and Live calls WalkThePlaza again
 * between plays, so the visit has to come first in the day. Random choices come from the seeded
 * luck that the whole player shares, so one draw more or less shifts those that follow.
 */
using GameLib.LocalServer;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

// What the player does together with others: rankings, the boss, contests, friends, duels, the plaza and the event town.
internal sealed partial class NormalPlayer
{
    private const int Friends = 10, DuelsOfAnHour = 2, PlaysOfAnHour = 15;

    /// <summary>The dancers on the plaza who can still give a heart today.</summary>
    private Queue<long> dancers = new();

    private async Task VisitTheTown()
    {
        var places = await wire.Ask(new FNetProtocol.RankReward.Req());
        foreach (var place in (SRankReward[])[places.expD, places.expW, places.expS, places.fpD, places.fpW, places.fpS, places.bspD, places.bspW, places.bspS])
            Book.Gain("rankings", place.obtains);
        await FightTheBoss();
        await EnterContests();
        await SeeFriends();
        // Every visit replaces the queue, so dancers who were asked the day before can be asked
        // again.
        dancers = new((await wire.Ask(new GetStreetPlayers.Req())).street.SelectMany(static street => StarSquareOtherManager.InOrder(street).Take(StreetSpots.Of(0).Count)));
        await WalkThePlaza();
        await VisitTheEventTown();
        // Whole-number division: 6 plays a day give 12 / 15 = 0 duels, 15 plays give 2.
        for (var duels = plays * DuelsOfAnHour / PlaysOfAnHour; duels > 0; duels--) Fight();
    }

    private async Task FightTheBoss()
    {
        foreach (var reward in (await wire.Ask(new WorldBossReward.Req())).reward) Book.Gain("boss", reward.obtains);
        var boss = (await wire.Ask(new WorldBossState.Req())).bossInfo;
        var key = (await wire.Ask(new WorldBossPuzzleBegin.Req())).beginKey;
        var stage = Rules.Rows<SWorldBossInfo>("worldboss.tableWorldBossInfo").Find(row => row.bossId == boss.bossId).stage;
        // The score stays below the one for three stars, because NextDouble is less than 1 and the
        // cast drops the fraction.
        await wire.Ask(new WorldBossPuzzleDone.Req(boss.bossId, (int)(luck.NextDouble() * Rules.ScoreForThreeStars(stage)), key));
    }

    /// <summary>
    /// Collects for ended contests first. An open contest is either entered or voted in, so one
    /// entered today gets its votes on a later visit.
    /// </summary>
    private async Task EnterContests()
    {
        foreach (var ended in (await wire.Ask(new ContestList.Req(-1))).contestList.Where(static contest => contest.entryState == 1))
            Book.Gain("contests", (await wire.Ask(new ContestReward.Req(ended.aNum))).obtains);
        foreach (var contest in (await wire.Ask(new ContestList.Req(0))).contestList)
        {
            if (contest.entryState == 0)
            {
                var look = await Dress();
                var entry = new ContestEnter.Req(
                    contest.aNum, "", 0, look("f"), look("h"), look("j"), look("p"), look("s"), look("r"), look("u"), look("g"), look("n"), look("c"), look("w"),
                    0, 0, 0, 0, 0);
                Book.Gain("contests", (await wire.Ask(entry)).obtains);
            }
            else if (contest.bonusVoteTs <= server.Clock.Seconds)
            {
                var rounds = (await wire.Ask(new ContestPlayers.Req(contest.aNum))).entrant;
                var votes = rounds.Select(static round => new SContestRoundVote(round.round, [.. round.players.Select(static entry => entry.sn)]));
                Book.Gain("contests", (await wire.Ask(new FNetProtocol.ContestVote.Req(contest.aNum, [.. votes]))).obtains);
            }
        }
    }

    /// <summary>Returns a function that finds the player's finest garment for a place, by the letter of that place.</summary>
    private async Task<Func<string, int>> Dress()
    {
        var owned = (await wire.Ask(new GetParts.Req())).owns.ConvertAll(id => Rules.Parts[id]);
        // The parts are fetched once and kept by the returned function, so dressing for a contest
        // costs one request. Between equal grades the part listed first wins, as the sort is
        // stable.
        return place => owned.Where(part => part.parts == place).OrderByDescending(static part => part.dGrade).FirstOrDefault().partsID;
    }

    private async Task SeeFriends()
    {
        var friends = (await wire.Ask(new GetFriendInfo.Req("f", ""))).friends;
        // Follows only as many as are missing: with 7 friends, up to 3 more. Presents go out on
        // visits that start with ten or more.
        if (friends.Count < Friends) await wire.Ask(new FollowFriend.Req([.. (await wire.Ask(new GetFriendInfo.Req("r", ""))).friends.Take(Friends - friends.Count)], 0));
        else await wire.Ask(new SendPresent.Req(friends));
        foreach (var category in (string[])["g", "h"])
        {
            if ((await wire.Ask(new GetMailInfo.Req(category))).mails.Count > 0)
                Book.Gain("mail", (await wire.Ask(new ObtainItem.Req(category, [new(category, 0)], long.MaxValue))).obtains);
        }
    }

    /// <summary>Books the result of a duel that costs a heart, without playing it. Half of the duels are won.</summary>
    private void Fight() => server.As(wire, call =>
    {
        Hearts.Take(call);
        var earned = DuelBooking.Book(call, match: 0, hasWon: luck.Next(2) == 0, hasPaid: true, played: 120, leaver: 0);
        Book.Gain("duels", [new SObtain(Den, earned.Den + earned.BonusDen)]);
    });

    /// <summary>Asks dancers for hearts until the gauge is full or all have given theirs for the day.</summary>
    private async Task WalkThePlaza()
    {
        const int full = 100;
        var gauge = await wire.Ask(new GetHeartInfo.Req());
        if (gauge.waitUntil > server.Clock.Seconds) return;
        // The answer's points replace the old ones. The gauge is checked before a dancer is
        // dequeued, so whoever isn't needed stays in the queue for the next walk.
        var points = gauge.pt;
        while (points < full && dancers.TryDequeue(out var dancer)) points = (await wire.Ask(new StreetHeartReq.Req(dancer))).pt;
        if (points >= full) Book.Gain("plaza", (await wire.Ask(new HeartPointTrade.Req())).obtains);
    }

    private async Task VisitTheEventTown()
    {
        var town = await wire.Ask(new EventStage.Req());
        // The tickets are read once and counted down here. The stage is drawn anew for each, so
        // one stage can come up several times.
        for (var tickets = town.evt; tickets > 0; tickets--)
        {
            var open = town.evStage[luck.Next(town.evStage.Count)].evNo;
            var key = (await wire.Ask(new PuzzleEventGameBegin.Req(open))).beginKey;
            var end = await wire.Ask(new PuzzleEventGameClear.Req(open, key, 12, 50_000));
            Book.Gain("event town", [new(Den, end.den + end.denM + end.denG, 0), .. end.obtains]);
        }
    }
}
