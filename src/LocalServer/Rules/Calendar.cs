namespace GameLib.LocalServer;

/// <summary>Days, weeks and seasons, as they change where the server stands. All are named by their first second.</summary>
internal static class Calendar
{
    public const int Day = 86400;

    public static DateTimeOffset Local(this TimeProvider clock, long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), clock.LocalTimeZone);

    public static long DayOf(this TimeProvider clock, long seconds) => clock.StartOf(DateOnly.FromDateTime(clock.Local(seconds).DateTime));

    /// <summary>A week begins on Monday.</summary>
    public static long WeekOf(this TimeProvider clock, long seconds)
    {
        var day = DateOnly.FromDateTime(clock.Local(seconds).DateTime);
        return clock.StartOf(day.AddDays(-(((int)day.DayOfWeek + 6) % 7)));
    }

    /// <summary>A season is a month.</summary>
    public static long SeasonOf(this TimeProvider clock, long seconds, int later = 0)
    {
        var day = DateOnly.FromDateTime(clock.Local(seconds).DateTime);
        return clock.StartOf(new DateOnly(day.Year, day.Month, 1).AddMonths(later));
    }

    private static long StartOf(this TimeProvider clock, DateOnly day)
    {
        var midnight = day.ToDateTime(TimeOnly.MinValue);
        return new DateTimeOffset(midnight, clock.LocalTimeZone.GetUtcOffset(midnight)).ToUnixTimeSeconds();
    }
}
