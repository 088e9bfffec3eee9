namespace GameLib.LocalServer;

/// <summary>Who takes part in a contest, and what others thought of it.</summary>
internal static class Entries
{
    private const string ranking = "contest";
    private const int poses = 5, residentEntries = 24;

    public static SContestEntry? Find(Call call, Contest contest, long player) => call.Note<SContestEntry>(player, NameOf(contest));

    public static void Add(Call call, Contest contest, long player, SAvatarInfo look, string comments, Random luck) => Save(call, contest, new SContestEntry
    {
        aId = contest.Type,
        sn = player,
        avatar = look,
        motion = $"{(contest.Type == Contest.Style ? "style" : "love")}_pose_0{1 + luck.Next(poses)}",
        comments = comments,
    });

    /// <summary>All others who take part, in any order.</summary>
    public static List<SContestEntry> Draw(Call call, Contest contest, int count)
    {
        Fill(call, contest);
        long[] players = [.. call.Store.Rows($"SELECT sn FROM score WHERE kind = {ranking} AND since = {contest.Number} AND sn <> {call.Player}", static row => row.GetInt64(0))];
        call.World.Luck.Shuffle(players);
        return [.. players.Take(count).Select(player => Find(call, contest, player)!)];
    }

    public static List<SContestEntry> Best(Call call, Contest contest, int count)
    {
        Fill(call, contest);
        return [.. call.Store.Rows($"SELECT sn FROM score WHERE kind = {ranking} AND since = {contest.Number} ORDER BY points DESC, sn LIMIT {count}", static row => row.GetInt64(0))
            .Select(player => Find(call, contest, player)!)];
    }

    public static long Rank(Call call, Contest contest) => Ranking.Rank(call, ranking, contest.Number, call.Player);

    /// <summary>Counts one verdict: the first of an order gets the most.</summary>
    public static void Judge(Call call, Contest contest, List<long> order)
    {
        for (var place = 0; place < order.Count; place++)
        {
            var entry = Find(call, contest, order[place]);
            Refusal.Unless(entry != null && order[place] != call.Player);
            var stars = 5f - 4f * place / Math.Max(1, order.Count - 1);
            entry!.rating = (entry.rating * entry.voteCnt + stars) / (entry.voteCnt + 1);
            entry.voteCnt++;
            if (place == 0) (entry.winCnt, entry.top1Cnt) = (entry.winCnt + 1, entry.top1Cnt + 1);
            if (place < 4) entry.top4Cnt++;
            if (place < 8) entry.top8Cnt++;
            Save(call, contest, entry);
        }
    }

    private static void Save(Call call, Contest contest, SContestEntry entry)
    {
        call.SetNoteOf(entry.sn, NameOf(contest), entry);
        // Nobody without a verdict is last.
        var points = (int)(1000 * entry.rating) + 1;
        call.Store.Run($"INSERT INTO score VALUES ({ranking}, {contest.Number}, {entry.sn}, {points}) ON CONFLICT DO UPDATE SET points = excluded.points");
    }

    /// <summary>Residents take part too.</summary>
    private static void Fill(Call call, Contest contest)
    {
        if (call.Store.Has($"SELECT 1 FROM score JOIN player USING (sn) WHERE kind = {ranking} AND since = {contest.Number} AND resident = 1")) return;
        var luck = new Random(call.World.Seed + contest.Number);
        long[] residents = [.. call.Store.Rows($"SELECT sn FROM player WHERE resident = 1", static row => row.GetInt64(0))];
        luck.Shuffle(residents);
        foreach (var resident in residents.Take(residentEntries))
            Add(call, contest, resident, call.Avatar(resident), call.Store.Text($"SELECT comment FROM player WHERE sn = {resident}")!, luck);
    }

    private static string NameOf(Contest contest) => "contest " + contest.Number;
}
