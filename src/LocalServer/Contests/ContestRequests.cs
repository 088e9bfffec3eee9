/*
 * Runs the weekly contests for a player, from entering and voting to the prize. Players deals
 * groups of entrants and notes them, Vote accepts only rankings of those groups and hands them to
 * Entries, which keeps ratings and places. A vote clears the deal and starts a rest, so the next
 * round begins with Players again. Reward pays for an ended contest on request, while Deliver
 * mails prizes of contests that are too old to be listed. Both record a claim under Prize, which
 * keeps either from paying twice.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Fashion contests: entering with an outfit, and judging others.</summary>
internal static class ContestRequests
{
    /// <summary>
    /// A style contest deals 5 rounds of 3, so 15 entrants; the other deals one bracket of 16.
    /// WeeksKept counts from two weeks ago, so 8 reaches back to the ninth week before this one.
    /// </summary>
    private const int Rounds = 5, OfARound = 3, Bracket = 16, Best = 20, VotesKept = 10, WeeksKept = 8;
    /// <summary>
    /// Values of entryState, where 0 means that the player has no entry.
    /// </summary>
    private const int Entered = 1, Collected = 3;

    /// <summary>The first of the poses that all players may take.</summary>
    public const int FirstPose = 34099991;

    /// <summary>
    /// Makes nine poses. Invented players use the first five in style contests, and the last four
    /// or none in the other.
    /// </summary>
    private const int LastPose = 34099999;

    /// <summary>The kind of claim under which a taken prize is recorded.</summary>
    public const string Prize = "contest reward";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.ContestList.Req, FNetProtocol.ContestList.Ack>(List)
        .On<FNetProtocol.ContestEnter.Req, FNetProtocol.ContestEnter.Ack>(Enter)
        .On<FNetProtocol.ContestPlayers.Req, FNetProtocol.ContestPlayers.Ack>(Players)
        .On<FNetProtocol.ContestVote.Req, FNetProtocol.ContestVote.Ack>(Vote)
        .On<FNetProtocol.ContestReward.Req, FNetProtocol.ContestReward.Ack>(Reward)
        .On<FNetProtocol.ContestRanker.Req, FNetProtocol.ContestRanker.Ack>(Rankers)
        .On<FNetProtocol.ContestHistroy.Req, FNetProtocol.ContestHistroy.Ack>(History);

    private static FNetProtocol.ContestList.Ack List(Call call, FNetProtocol.ContestList.Req request)
    {
        // 0 asks for running contests, -1 for ended ones.
        Refusal.Unless(request.flag is 0 or -1);
        List<SContestInfo> contests = [.. (request.flag == 0 ? Contest.Running(call) : Ended(call)).Select(contest => Show(call, contest))];
        return new() { contestList = contests, myCnt = contests.Count(static contest => contest.entryState != 0) };
    }

    /// <summary>
    /// Builds the player's view of a contest. bonusVoteTs is -1 without an entry; with one it is
    /// never before the contest's start, even when NextVote gives 0. The two leaders are only
    /// looked up for an ideal type contest that the player hasn't entered.
    /// </summary>
    private static SContestInfo Show(Call call, Contest contest)
    {
        // Must come before Find, which reads the saved entry and would otherwise show a rating
        // without the votes that are due.
        Entries.AddDueVotes(call, contest, call.Player);
        var entry = Entries.Find(call, contest, call.Player);
        return new()
        {
            aNum = contest.Number,
            aId = contest.Type,
            aType = contest.Type,
            frTs = contest.From,
            toTs = contest.Until,
            entryState = entry == null ? 0 : call.HasClaimed(Prize, contest.Number) ? Collected : Entered,
            bonusVoteTs = entry == null ? -1 : Math.Max(contest.From, NextVote(call, contest)),
            player = entry ?? new(),
            leaders = entry == null && contest.Type == Contest.IdealType ? Entries.Best(call, contest, 2) : [],
        };
    }

    private static FNetProtocol.ContestEnter.Ack Enter(Call call, FNetProtocol.ContestEnter.Req request)
    {
        var contest = Find(Contest.Running(call), request.aNum);
        Refusal.Unless(call.Stock(EPresentType.EXP) >= call.ExpToCount(OpeningLevels.Contest));
        // One entry per contest: a second would replace the first and its votes.
        Refusal.Unless(Entries.Find(call, contest, call.Player) == null && request.comments.Length <= FNetProtocol.ContestEnter.LongestComment);

        // Starts from the player's avatar, so whatever the request doesn't set below stays as the
        // player has it.
        var look = call.Avatar(call.Player);
        look.k = request.k;
        look.f = request.f;
        look.h = request.h;
        look.j = request.j;
        look.p = request.p;
        look.s = request.s;
        look.r = request.r;
        look.u = request.u;
        look.g = request.g;
        look.n = request.n;
        look.c = request.c;
        look.w = request.w;
        look.t = request.t;
        look.x = request.x;
        look.y = request.y;
        look.z = request.z;
        look.v = request.v;
        // Effects aren't part of an entry.
        (look.i, look.a) = (0, 0);
        // Checks the finished look before anything is saved. An empty place, with id 0, passes.
        Refusal.Unless(Array.TrueForAll(Outfit.Things(look), thing => CanShow(call, thing.Place, thing.Id)));
        Entries.Add(call, contest, call.Player, look, request.comments, call.World.Luck);
        call.Count(EMissionType.ContestRegistration, 1);
        return new() { obtains = call.Give(new SObtain(EPresentType.FASHION_POINT, 10)) };
    }

    /// <summary>Whether the player can show this outfit: any dance may serve as a pose, and clothes must lie in their places.</summary>
    private static bool CanShow(Call call, string place, int id) => id == 0 || (ItemNumber.IsMotion(id)
        ? !EEnumsAvatar.enumParts.ContainsKey(place) && (id is >= FirstPose and <= LastPose || call.Has(id))
        : call.Has(id) && ClosetRequests.Fits(call, place, id));

    private static FNetProtocol.ContestPlayers.Ack Players(Call call, FNetProtocol.ContestPlayers.Req request)
    {
        var contest = Find(Contest.Running(call), request.aNum);
        // Each vote gets one set of entrants, or players would draw again until a friend comes up.
        if (call.GetNote<List<List<long>>>(DealtIn(contest)) is not { Count: > 0 } dealt)
        {
            var ofOne = contest.Type == Contest.IdealType ? Bracket : OfARound;
            var drawn = Entries.Draw(call, contest, contest.Type == Contest.IdealType ? Bracket : Rounds * OfARound);
            // Only player numbers are noted. Chunk cuts 15 entrants into five groups of three and
            // 16 into one; with 14, the last group has two.
            dealt = [.. drawn.Chunk(ofOne).Select(static players => players.Select(static entry => entry.sn).ToList())];
            call.SetNote(DealtIn(contest), dealt);
        }
        // Entries are read afresh for each answer, so a repeated request shows the same entrants
        // with their present ratings. Entrants whose entry is gone are left out.
        return new()
        {
            entrant =
            [
                .. dealt.Select((players, i) => new SContestRound
                {
                    round = i, players = [.. players.Select(player => Entries.Find(call, contest, player)).OfType<SContestEntry>()],
                }),
            ],
        };
    }

    private static FNetProtocol.ContestVote.Ack Vote(Call call, FNetProtocol.ContestVote.Req request)
    {
        var contest = Find(Contest.Running(call), request.aNum);
        // Only entrants may vote, and only after their rest.
        Refusal.Unless(Entries.Find(call, contest, call.Player) != null && NextVote(call, contest) <= call.Now);
        // Without a deal the list is empty, and the next check refuses every vote because no round
        // exists in it.
        var dealt = call.GetNote<List<List<long>>>(DealtIn(contest)) ?? [];
        Refusal.Unless(request.voteList.Count > 0 && request.voteList.TrueForAll(vote => vote != null && IsOf(dealt, vote)));
        // Naming a round twice would count the same entrants twice. Leaving rounds out is allowed.
        Refusal.Unless(request.voteList.DistinctBy(static vote => vote.round).Count() == request.voteList.Count);
        // The position in voteOrder is the place, the first being the best. Judge passes over
        // entrants who have had their ten votes for the day, but the voter is still paid.
        foreach (var vote in request.voteList) Entries.Judge(call, contest, vote.voteOrder);

        // An empty deal counts as none: the same vote can't be sent again, and Players draws new
        // entrants.
        call.SetNote<List<List<long>>>(DealtIn(contest), []);
        call.SetNote(NextVoteIn(contest), call.Now + FNetProtocol.ContestVote.RestSeconds);
        // Keeps the nine latest votes and adds this one, so ten at most, the oldest first. The
        // first vote is the only one, as this type deals a single round.
        if (contest.Type == Contest.IdealType) call.SetNote<List<List<long>>>(VotesOf(contest), [.. Votes(call, contest).TakeLast(VotesKept - 1), request.voteList[0].voteOrder]);
        return new() { obtains = call.Give(new SObtain(EPresentType.DEN, 500), new SObtain(EPresentType.FASHION_POINT, 5)) };
    }

    private static FNetProtocol.ContestReward.Ack Reward(Call call, FNetProtocol.ContestReward.Req request)
    {
        var contest = Find(Ended(call), request.aNum);
        // Claim stands last, so a player without an entry leaves no claim behind.
        Refusal.Unless(Entries.Find(call, contest, call.Player) != null && call.Claim(Prize, contest.Number));
        return new() { obtains = call.Give(PrizeOf(call, contest)) };
    }

    /// <summary>Sends the prizes of contests that are no longer listed.</summary>
    public static void Deliver(Call call)
    {
        // Unpaid returns a finished list, so claiming inside the loop doesn't disturb it.
        foreach (var number in Entries.Unpaid(call, Prize, FirstKept(call)))
        {
            // The claim keeps the next call from mailing this prize again. It also lets Entries
            // delete the old contest, which it keeps while a real player's claim is missing.
            call.Claim(Prize, number);
            foreach (var prize in PrizeOf(call, Contest.Numbered(call, number))) Mails.Send(call, call.Player, MailKind.Gift, prize, "inbox_contest", 0);
        }
    }

    /// <summary>The number of the oldest contest that is still shown. From older ones only unclaimed prizes are left.</summary>
    public static int FirstKept(Call call) => Contest.Before(call, WeeksKept).Min(static contest => contest.Number);

    /// <summary>
    /// Finds the prize by the final rank, which counts from 1. Rank 2 gives the row's second amount
    /// of rubies and 1000 DEN; rank 4 gives just 500 DEN.
    /// </summary>
    private static List<SObtain> PrizeOf(Call call, Contest contest)
    {
        Entries.AddDueVotes(call, contest, call.Player);
        var rank = Entries.Rank(call, contest);
        var kind = call.Rules.Rows<SStarContest>("contest.tableStarContest").Find(row => row.aID == contest.Type);
        int[] prizes = [kind.first, kind.second, kind.third];
        return rank <= prizes.Length ? [new(EPresentType.RUBY, prizes[rank - 1]), new(EPresentType.DEN, 1000)] : [new(EPresentType.DEN, 500)];
    }

    private static FNetProtocol.ContestRanker.Ack Rankers(Call call, FNetProtocol.ContestRanker.Req request)
    {
        // A player who has just taken a late prize still sees that contest in the list.
        var contest = Find([.. Contest.Running(call), .. Contest.Ended(call), .. Contest.Before(call, WeeksKept)], request.aNum);
        // An empty snList asks for the best 20. Otherwise the named players are shown once each,
        // without those who have no entry.
        return new()
        {
            entrant = request.snList.Count == 0
                ? Entries.Best(call, contest, Best)
                : [.. request.snList.Distinct().Select(player => Entries.Find(call, contest, player)).OfType<SContestEntry>()],
        };
    }

    private static FNetProtocol.ContestHistroy.Ack History(Call call, FNetProtocol.ContestHistroy.Req request)
    {
        var contest = Find([.. Contest.Running(call), .. Ended(call)], request.aNum);
        // vOrder 0 is the oldest vote kept. Style contests have no history, since Vote doesn't
        // note theirs.
        return new()
        {
            hist = [.. Votes(call, contest).Select((order, i) =>
                new SVoteHistPlayers { vOrder = i, players = [.. order.Select(player => Entries.Find(call, contest, player)).OfType<SContestEntry>()] })],
        };
    }

    /// <summary>Last week's contest, and older ones that still owe the player a reward.</summary>
    private static Contest[] Ended(Call call) =>
        [.. Contest.Ended(call), .. Contest.Before(call, WeeksKept).Where(contest => Entries.Find(call, contest, call.Player) != null && !call.HasClaimed(Prize, contest.Number))];

    /// <summary>Whether a vote only ranks entrants who were dealt to the player for that round, and none of them twice.</summary>
    private static bool IsOf(List<List<long>> dealt, SContestRoundVote vote) =>
        vote.round >= 0 && vote.round < dealt.Count && vote.voteOrder is { Count: > 1 } order
        && order.Distinct().Count() == order.Count && order.TrueForAll(dealt[vote.round].Contains);

    private static Contest Find(Contest[] contests, int number)
    {
        var contest = Array.Find(contests, contest => contest.Number == number);
        // Array.Find gives a default Contest when no number matches, and its From of 0 is the sign
        // of that. So a contest outside the given list is refused.
        Refusal.Unless(contest.From != 0);
        return contest;
    }

    /// <summary>
    /// Gives 0 when the player may vote, otherwise the noted time.
    /// </summary>
    private static long NextVote(Call call, Contest contest) => call.GetNote<long>(NextVoteIn(contest)) is var next && call.HasCome(next, FNetProtocol.ContestVote.RestSeconds) ? 0 : next;

    private static List<List<long>> Votes(Call call, Contest contest) => call.GetNote<List<List<long>>>(VotesOf(contest)) ?? [];

    /// <summary>The names of all notes that are kept for voters in a contest.</summary>
    public static string[] NotesOf(Contest contest) => [DealtIn(contest), VotesOf(contest), NextVoteIn(contest)];

    /// <summary>
    /// The number in each name gives every contest its own notes. A new kind of note must also be
    /// listed in NotesOf, or it stays behind when Entries deletes the contest.
    /// </summary>
    private static string NextVoteIn(Contest contest) => "next vote " + contest.Number;

    private static string DealtIn(Contest contest) => "dealt " + contest.Number;

    private static string VotesOf(Contest contest) => "votes " + contest.Number;
}
