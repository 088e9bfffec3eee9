using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The rankings of a week and a season.</summary>
internal static class Ranking
{
    /// <summary>A running ranking.</summary>
    /// <param name="call">The request.</param>
    /// <param name="kind">"exp", "fp" or "bsp" and the letter of the period: "exps" is the season's experience.</param>
    public static Standings Running(Call call, string kind) => Of(call, kind, call.World.Clock.Since(kind[^1], call.Now));

    public static Standings Of(Call call, string kind, int since) =>
        new(call, kind, since, ResidentPoints.Of(call, kind[..^1], DateOnly.FromDayNumber(since), Scoring.LastOf(kind[^1], DateOnly.FromDayNumber(since))));

    /// <summary>The asking player's place today and the day before.</summary>
    public static SMyRank Mine(Call call, string kind)
    {
        var ranking = Running(call, kind);
        return new SMyRank(ranking.Rank(call.Player), ranking.Points(call.Player), Yesterday(call, kind));
    }

    /// <summary>The asking player's place at the end of a day; 0 for none.</summary>
    public static long After(Call call, string kind, DateOnly day)
    {
        var first = DateOnly.FromDayNumber(Scoring.Since(kind[^1], day));
        var since = first.DayNumber;
        var next = day.DayNumber + 1;
        var last = Scoring.LastOf(kind[^1], first).DayNumber;
        var daily = kind[..^1] + "d";
        // Points that were gained since then are subtracted.
        var points = (int)call.Store.Number(
            $"""
            SELECT points - (SELECT coalesce(sum(points), 0) FROM score WHERE sn = {call.Player} AND kind = {daily} AND since BETWEEN {next} AND {last})
            FROM score WHERE kind = {kind} AND since = {since} AND sn = {call.Player}
            """);
        return points <= 0 ? 0 : 1 + ResidentPoints.Of(call, kind[..^1], first, day).Ahead(call.Player, points) + call.Store.Number(
            $"""
            SELECT count(*) FROM (
                SELECT sn, points - (
                    SELECT coalesce(sum(points), 0) FROM score AS later
                    WHERE later.sn = score.sn AND later.kind = {daily} AND later.since BETWEEN {next} AND {last}) AS had
                FROM score WHERE kind = {kind} AND since = {since})
            WHERE had > {points} OR had = {points} AND sn < {call.Player}
            """);
    }

    /// <summary>How many competitors are ahead of a player with these points.</summary>
    public static int Ahead(this List<(long Player, int Points)> others, long player, int points) =>
        others.Count(other => other.Points > points || other.Points == points && other.Player < player);

    /// <summary>The asking player's place at the end of yesterday. It no longer changes, so it is only looked up once a day.</summary>
    private static long Yesterday(Call call, string kind)
    {
        var (name, today) = ("place " + kind, call.Today());
        if (call.GetNote<long[]>(name) is [var day, var noted] && day == today.DayNumber) return noted;
        var isOfThisPeriod = today.DayNumber > call.World.Clock.Since(kind[^1], call.Now);
        var place = isOfThisPeriod ? After(call, kind, today.AddDays(-1)) : 0;
        call.SetNote<long[]>(name, [today.DayNumber, place]);
        return place;
    }
}
