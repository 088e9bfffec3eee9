using GameLib.Wire;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>Places in the rankings of points.</summary>
internal static class Ranking
{
    /// <summary>A player's place in a running ranking, 0 for none.</summary>
    /// <param name="call">The request.</param>
    /// <param name="kind">"exp", "fp" or "bsp" and the letter of the period: "exps" is the season's experience.</param>
    /// <param name="player">The player's number.</param>
    public static long Rank(Call call, string kind, long player) => Rank(call, kind, call.World.Clock.Since(kind[^1], call.Now), player);

    /// <summary>The asking player's place, beside that of the day before.</summary>
    public static SMyRank Mine(Call call, string kind)
    {
        var since = call.World.Clock.Since(kind[^1], call.Now);
        var rank = Rank(call, kind, since, call.Player);
        return new SMyRank(rank, Points(call, kind, since, call.Player), Yesterday(call, kind, since, rank));
    }

    /// <summary>The place when the player last looked on an earlier day of the same period, 0 for none.</summary>
    private static long Yesterday(Call call, string kind, long since, long rank)
    {
        var (name, today) = ("place " + kind, call.Today().DayNumber);
        var seen = call.Note<long[]>(name) is [var period, var day, var last, var earlier] && period == since ? (day, last, earlier) : (day: today, last: 0, earlier: 0);
        var yesterday = seen.day == today ? seen.earlier : seen.last;
        call.SetNote<long[]>(name, [since, today, rank, yesterday]);
        return yesterday;
    }

    public static int Points(Call call, string kind, long since, long player) =>
        (int)Math.Min(call.Store.Number($"SELECT points FROM score WHERE kind = {kind} AND since = {since} AND sn = {player}"), int.MaxValue);

    /// <summary>Players with equal points are ranked by who joined the game first.</summary>
    public static long Rank(Call call, string kind, long since, long player)
    {
        var points = Points(call, kind, since, player);
        return points == 0 ? 0 : 1 + call.Store.Number(
            $"SELECT count(*) FROM score WHERE kind = {kind} AND since = {since} AND (points > {points} OR points = {points} AND sn < {player})");
    }

    /// <summary>The ranking from a place on. Who has no points, after a lost duel for example, has no place either.</summary>
    public static List<SRanker> From(Call call, string kind, long place, int count)
    {
        var since = call.World.Clock.Since(kind[^1], call.Now);
        Residents.Compete(call, kind, since);
        return Number(place, call.Store.Rows(
            $"SELECT sn, points FROM score WHERE kind = {kind} AND since = {since} AND points > 0 ORDER BY points DESC, sn LIMIT {count} OFFSET {place - 1}", Read));
    }

    /// <summary>The same among the asking player and the friends.</summary>
    public static List<SRanker> FromFriends(Call call, string kind, long place, int count)
    {
        var since = call.World.Clock.Since(kind[^1], call.Now);
        return Number(place, call.Store.Rows(
            $"""
            SELECT sn, points FROM score WHERE kind = {kind} AND since = {since} AND points > 0
                AND (sn = {call.Player} OR sn IN (SELECT other FROM tie WHERE sn = {call.Player} AND type = {Ties.Friend}))
            ORDER BY points DESC, sn LIMIT {count} OFFSET {place - 1}
            """,
            Read));
    }

    private static SRanker Read(SqliteDataReader row) => new(row.GetInt64(0), 0, (int)Math.Min(row.GetInt64(1), int.MaxValue));

    private static List<SRanker> Number(long first, List<SRanker> rankers) => [.. rankers.Select((ranker, i) => ranker with { rank = first + i })];
}
