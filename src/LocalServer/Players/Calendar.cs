namespace GameLib.LocalServer;

/// <summary>Days, weeks and seasons, as they change where the server stands. All are named by their first second.</summary>
internal static class Calendar
{
    public const int Day = 86400;

    public static DateTimeOffset Local(this TimeProvider clock, long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), clock.LocalTimeZone);

    public static long DayOf(this TimeProvider clock, long seconds) => clock.StartOf(DateOnly.FromDateTime(clock.Local(seconds).DateTime));

    public static long NextDayOf(this TimeProvider clock, long seconds) => clock.StartOf(DateOnly.FromDateTime(clock.Local(seconds).DateTime).AddDays(1));

    /// <summary>A week begins on Monday.</summary>
    public static long WeekOf(this TimeProvider clock, long seconds, int later = 0)
    {
        var day = DateOnly.FromDateTime(clock.Local(seconds).DateTime);
        return clock.StartOf(day.AddDays(7 * later - ((int)day.DayOfWeek + 6) % 7));
    }

    /// <summary>A season is a month.</summary>
    public static long SeasonOf(this TimeProvider clock, long seconds, int later = 0)
    {
        var day = DateOnly.FromDateTime(clock.Local(seconds).DateTime);
        return clock.StartOf(new DateOnly(day.Year, day.Month, 1).AddMonths(later));
    }

    /// <summary>
    /// Whether something that comes anew with each day, week or season comes now. Each date brings it once, however often the
    /// clock or the time zone is changed.
    /// </summary>
    /// <param name="since">The first second of the running period.</param>
    public static bool Begins(this Call call, string name, long since) => call.Claim(PeriodsOf(name), DateOf(call, since));

    /// <summary>Whether <see cref="Begins"/> has been true for this period already.</summary>
    public static bool HasBegun(this Call call, string name, long since) => call.HasClaimed(PeriodsOf(name), DateOf(call, since));

    /// <summary>On how many dates after a moment something has begun anew. However far ahead the clock is for a while, that is one date.</summary>
    public static int DatesSince(this Call call, string name, long moment) =>
        (int)call.Store.Number($"SELECT count(DISTINCT id) FROM claim WHERE kind = {PeriodsOf(name)} AND id > {DateOf(call, moment)}");

    /// <summary>Whether a wait is over. A moment that is further away than the whole wait was set by a clock that was ahead.</summary>
    public static bool HasCome(this Call call, long moment, long wait) => moment <= call.Now || moment > call.Now + wait;

    private static string PeriodsOf(string name) => "period " + name;

    private static int DateOf(Call call, long seconds) => DateOnly.FromDateTime(call.World.Clock.Local(seconds).DateTime).DayNumber;

    private static long StartOf(this TimeProvider clock, DateOnly day)
    {
        var midnight = day.ToDateTime(TimeOnly.MinValue);
        return new DateTimeOffset(midnight, clock.LocalTimeZone.GetUtcOffset(midnight)).ToUnixTimeSeconds();
    }
}
