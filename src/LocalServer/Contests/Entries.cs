using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The entries of a contest, with their comments.</summary>
internal static class Entries
{
    private const string Ranking = "contest";
    private const int Poses = 5, ResidentEntries = 24, Lots = 10;

    /// <summary>How many players' votes on an entry count in a day. The rating is an average, so more of them would hardly change it.</summary>
    private const int VotesADay = 10;

    /// <summary>An entry as others see it: unchanged since it was made, but with its owner's present name.</summary>
    public static SContestEntry? Find(Call call, Contest contest, long player)
    {
        var entry = call.GetNote<SContestEntry>(player, NameOf(contest));
        if (entry != null) entry.avatar.nick = call.Store.Text($"SELECT nick FROM player WHERE sn = {player}")!;
        return entry;
    }

    public static void Add(Call call, Contest contest, long player, SAvatarInfo look, string comments, Random luck) =>
        Save(call, contest, New(contest, player, look, comments, luck));

    /// <summary>Other entrants, in any order. Invented players only come where there are too few real ones.</summary>
    public static List<SContestEntry> Draw(Call call, Contest contest, int count)
    {
        Fill(call, contest);
        var entrants = call.Store.Rows(
            $"SELECT sn, resident FROM score JOIN player USING (sn) WHERE kind = {Ranking} AND since = {contest.Number} AND sn <> {call.Player}",
            static row => (Number: row.GetInt64(0), IsResident: row.GetInt32(1) == 1)).ToArray();
        call.World.Luck.Shuffle(entrants);
        var drawn = entrants.OrderBy(static entrant => entrant.IsResident).Take(count).ToArray();
        // Mixes players and invented ones again, or the players would always meet in the first rounds.
        call.World.Luck.Shuffle(drawn);
        return [.. drawn.Select(entrant => Find(call, contest, entrant.Number)!)];
    }

    public static List<SContestEntry> Best(Call call, Contest contest, int count) => [.. Players(call, contest, count).Select(player => Find(call, contest, player)!)];

    /// <summary>The entrants, the best first.</summary>
    public static List<long> Players(Call call, Contest contest, int count)
    {
        Fill(call, contest);
        return call.Store.Rows($"SELECT sn FROM score WHERE kind = {Ranking} AND since = {contest.Number} ORDER BY points DESC, sn LIMIT {count}", static row => row.GetInt64(0));
    }

    /// <summary>The numbers of earlier contests that the asking player has entered and has not claimed a prize of.</summary>
    public static List<int> Unpaid(Call call, string prize, int before) => call.Store.Rows(
        $"""
        SELECT since FROM score WHERE sn = {call.Player} AND kind = {Ranking} AND since < {before}
            AND NOT EXISTS (SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {prize} AND id = since)
        """,
        static row => row.GetInt32(0));

    public static long Rank(Call call, Contest contest)
    {
        Fill(call, contest);
        return new Standings(call, Ranking, contest.Number, []).Rank(call.Player);
    }

    /// <summary>Counts one vote: the first in the order gets the most points.</summary>
    public static void Judge(Call call, Contest contest, List<long> order)
    {
        for (var place = 0; place < order.Count; place++)
        {
            // Votes count in the order in which they were given. Otherwise the rounded rating would depend on who looked at it in between.
            AddDueVotes(call, contest, order[place]);
            var entry = Find(call, contest, order[place]);
            Refusal.Unless(entry != null && order[place] != call.Player);
            if (!DayCount.TryCount(call, order[place], JudgedIn(contest), VotesADay)) continue;
            Count(contest, entry!, place, order.Count);
            Save(call, contest, entry!);
        }
    }

    /// <summary>Adds the votes of invented players on an entry that are due by now.</summary>
    public static void AddDueVotes(Call call, Contest contest, long player)
    {
        var (heard, due) = (call.GetNote<long>(player, VerdictsOn(contest)), VerdictsDue(call, contest));
        if (heard >= due || Find(call, contest, player) is not { } entry) return;
        for (; heard < due; heard++)
            Count(contest, entry, Verdict.Of(call, entry, new ResidentDay(player, default).Luck(VerdictsOn(contest), (int)heard)), Verdict.Dancers);
        call.SetNoteOf(player, VerdictsOn(contest), heard);
        Save(call, contest, entry);
    }

    /// <summary>
    /// How many invented players must have judged an entry by now, however late it was made. The first does so at once, and none after the
    /// contest: the places that were last shown are the ones that are rewarded.
    /// </summary>
    private static long VerdictsDue(Call call, Contest contest) => 1 + (Math.Min(call.Now, contest.Until - 1) - contest.From) / Verdict.PauseSeconds;

    private static SContestEntry New(Contest contest, long player, SAvatarInfo look, string comments, Random luck) => new()
    {
        aId = contest.Type,
        sn = player,
        avatar = look,
        motion = $"{(contest.Type == Contest.Style ? "style" : "love")}_pose_0{1 + luck.Next(Poses)}",
        comments = comments,
    };

    /// <param name="contest">The contest.</param>
    /// <param name="entry">The entry that was judged.</param>
    /// <param name="place">The place that it got, from 0.</param>
    /// <param name="count">How many entries were compared.</param>
    private static void Count(Contest contest, SContestEntry entry, int place, int count)
    {
        entry.rating = (entry.rating * entry.voteCnt + Verdict.Stars(contest, place, count)) / (entry.voteCnt + 1);
        entry.voteCnt++;
        var placeOfAll = place * Verdict.Dancers / count;
        if (placeOfAll == 0) (entry.winCnt, entry.top1Cnt) = (entry.winCnt + 1, entry.top1Cnt + 1);
        if (placeOfAll < 4) entry.top4Cnt++;
        if (placeOfAll < 8) entry.top8Cnt++;
    }

    private static void Save(Call call, Contest contest, SContestEntry entry)
    {
        call.SetNoteOf(entry.sn, NameOf(contest), entry);
        // Entries with the same rounded rating are ordered by lot. Even a rating of 0 has a place.
        var lot = 1 + (int)(Lots * new ResidentDay(entry.sn, default).Luck(NameOf(contest)));
        var points = Lots * (int)MathF.Round(100 * entry.rating) + lot;
        call.Store.Run($"INSERT INTO score VALUES ({Ranking}, {contest.Number}, {entry.sn}, {points}) ON CONFLICT DO UPDATE SET points = excluded.points");
    }

    /// <summary>
    /// Adds the invented players who take part, and all votes of invented players that are due. Places can only be compared once everybody
    /// has been judged as often.
    /// </summary>
    private static void Fill(Call call, Contest contest)
    {
        if (!call.Store.Has($"SELECT 1 FROM score JOIN player USING (sn) WHERE kind = {Ranking} AND since = {contest.Number} AND resident = 1")) Invite(call, contest);
        var entrants = call.Store.Rows(
            $"""
            SELECT sn FROM score WHERE kind = {Ranking} AND since = {contest.Number}
                AND ifnull((SELECT CAST(value AS INTEGER) FROM note WHERE note.sn = score.sn AND name = {VerdictsOn(contest)}), 0) < {VerdictsDue(call, contest)}
            """,
            static row => row.GetInt64(0));
        foreach (var entrant in entrants) AddDueVotes(call, contest, entrant);
    }

    private static void Invite(Call call, Contest contest)
    {
        if (contest.Until > call.Now) ForgetOld(call);
        var luck = new Random(call.World.Seed + contest.Number);
        var residents = Residents.By(call, EPresentType.FASHION_POINT).ToArray();
        luck.Shuffle(residents);
        foreach (var resident in residents.Take(ResidentEntries))
        {
            var look = call.Avatar(resident);
            look.v = PoseOf(contest, luck.Next(Poses));
            Add(call, contest, resident, look, call.Store.Text($"SELECT comment FROM player WHERE sn = {resident}")!, luck);
        }
    }

    /// <summary>
    /// Deletes contests that are no longer shown and owe nobody a prize, whenever a new one begins. Otherwise the file would grow over the
    /// years.
    /// </summary>
    private static void ForgetOld(Call call)
    {
        const int atOnce = 20;
        var old = call.Store.Rows(
            $"""
            SELECT DISTINCT since FROM score AS old WHERE kind = {Ranking} AND since < {ContestRequests.FirstKept(call)} AND NOT EXISTS (
                SELECT 1 FROM score JOIN player USING (sn) WHERE score.kind = {Ranking} AND score.since = old.since AND resident = 0
                    AND NOT EXISTS (SELECT 1 FROM claim WHERE claim.sn = score.sn AND claim.kind = {ContestRequests.Prize} AND id = score.since))
            LIMIT {atOnce}
            """,
            static row => new Contest(row.GetInt32(0), 0, 0));
        foreach (var contest in old)
        {
            foreach (var note in (string[])[NameOf(contest), VerdictsOn(contest), JudgedIn(contest), .. ContestRequests.NotesOf(contest)])
                call.Store.Run($"DELETE FROM note WHERE name = {note} AND sn IN (SELECT sn FROM score WHERE kind = {Ranking} AND since = {contest.Number})");
            call.Store.Run($"DELETE FROM score WHERE kind = {Ranking} AND since = {contest.Number}");
        }
    }

    /// <summary>The pose for a contest, one of those on offer. In a contest of ideal types the first of them is the usual stance.</summary>
    private static int PoseOf(Contest contest, int number) =>
        contest.Type == Contest.Style ? ContestRequests.FirstPose + number : number == 0 ? 0 : ContestRequests.FirstPose + Poses - 1 + number;

    private static string JudgedIn(Contest contest) => "judged " + contest.Number;

    private static string VerdictsOn(Contest contest) => "verdicts " + contest.Number;

    private static string NameOf(Contest contest) => "contest " + contest.Number;
}
