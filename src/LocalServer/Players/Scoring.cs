namespace GameLib.LocalServer;

/// <summary>Points of the running day, week and season.</summary>
internal static class Scoring
{
    /// <summary>The letters by which rankings name their periods.</summary>
    public const string Periods = "dws";

    /// <summary>The number of the first date of a running period.</summary>
    public static int Since(this TimeProvider clock, char period, long now) => Since(period, clock.DayOf(now));

    /// <summary>The number of the first date of the period that a day belongs to.</summary>
    public static int Since(char period, DateOnly day) => (period switch
    {
        'd' => day,
        'w' => Calendar.WeekOf(day),
        _ => Calendar.SeasonOf(day),
    }).DayNumber;

    /// <summary>The last date of the period that begins with a date.</summary>
    public static DateOnly LastOf(char period, DateOnly first) => period switch
    {
        'd' => first,
        'w' => first.AddDays(Calendar.DaysOfAWeek - 1),
        _ => first.AddMonths(1).AddDays(-1),
    };

    /// <summary>Adds points of a kind ("exp", "fp" or "bsp") to all running rankings. The sums of a week and a season never fall below 0.</summary>
    public static void Score(this Call call, string kind, int points)
    {
        var season = call.World.Clock.Since('s', call.Now);
        var gained = Math.Max(points, -call.Store.Number($"SELECT points FROM score WHERE kind = {kind + "s"} AND since = {season} AND sn = {call.Player}"));
        foreach (var period in Periods)
        {
            // A day's sum shows the change, even if it is a loss.
            var least = period == 'd' ? int.MinValue : 0;
            call.Store.Run(
                $"""
                INSERT INTO score VALUES ({kind + period}, {call.World.Clock.Since(period, call.Now)}, {call.Player}, max({least}, {gained}))
                ON CONFLICT DO UPDATE SET points = max({least}, points + {gained})
                """);
        }
    }
}
