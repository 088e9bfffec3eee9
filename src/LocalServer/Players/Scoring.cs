namespace GameLib.LocalServer;

/// <summary>Points of the running day, week and season.</summary>
internal static class Scoring
{
    /// <summary>The letters that rankings name their periods by.</summary>
    public const string Periods = "dws";

    /// <summary>The number of the first date of a running period.</summary>
    public static int Since(this TimeProvider clock, char period, long now) => (period switch
    {
        'd' => clock.DayOf(now),
        'w' => clock.WeekOf(now),
        _ => clock.SeasonOf(now),
    }).DayNumber;

    /// <summary>Adds points of a kind ("exp", "fp" or "bsp") to all running rankings. Nobody falls below nothing.</summary>
    public static void Score(this Call call, string kind, int points)
    {
        foreach (var period in Periods)
            call.Store.Run($"INSERT INTO score VALUES ({kind + period}, {call.World.Clock.Since(period, call.Now)}, {call.Player}, {Math.Max(0, points)}) ON CONFLICT DO UPDATE SET points = max(0, points + {points})");
    }
}
