namespace GameLib.LocalServer;

/// <summary>
/// Days, weeks and seasons in the time zone of the server. Each is named by its first date, as its first second would change with the time
/// zone.
/// </summary>
internal static class Calendar
{
    /// <summary>The length of a usual day. It has an hour less or more when summer time begins or ends.</summary>
    public const int SecondsOfADay = 86400;

    public const int DaysOfAWeek = 7;

    /// <summary>By how many days the date can go back when the machine travels to another time zone.</summary>
    private const int LongestJourney = 2;

    private static readonly DateOnly firstMonday = new(1970, 1, 5);

    public static DateTimeOffset Local(this TimeProvider clock, long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), clock.LocalTimeZone);

    public static DateOnly DayOf(this TimeProvider clock, long seconds) => DateOnly.FromDateTime(clock.Local(seconds).DateTime);

    public static DateOnly WeekOf(this TimeProvider clock, long seconds) => WeekOf(clock.DayOf(seconds));

    public static DateOnly SeasonOf(this TimeProvider clock, long seconds) => SeasonOf(clock.DayOf(seconds));

    /// <summary>The Monday on which the week of a date began.</summary>
    public static DateOnly WeekOf(DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % DaysOfAWeek));

    /// <summary>The first date of a season, which is a month.</summary>
    public static DateOnly SeasonOf(DateOnly day) => new(day.Year, day.Month, 1);

    /// <summary>The first second of a date. Where summer time begins or ends at midnight, midnight doesn't exist, or exists twice.</summary>
    public static long StartOf(this TimeProvider clock, DateOnly day)
    {
        var (midnight, zone) = (day.ToDateTime(TimeOnly.MinValue), clock.LocalTimeZone);
        var offset = zone.IsAmbiguousTime(midnight) ? zone.GetAmbiguousTimeOffsets(midnight).Max() : zone.GetUtcOffset(midnight);
        return new DateTimeOffset(midnight, offset).ToUnixTimeSeconds();
    }

    /// <summary>The number of a week, for things that take turns.</summary>
    public static int NumberOf(DateOnly week) => (week.DayNumber - firstMonday.DayNumber) / DaysOfAWeek;

    /// <summary>The week with a number that <see cref="NumberOf"/> has returned.</summary>
    public static DateOnly WeekOf(int number) => firstMonday.AddDays(DaysOfAWeek * number);

    public static DateOnly Today(this Call call) => call.World.Clock.DayOf(call.Now);

    public static DateOnly Week(this Call call) => call.World.Clock.WeekOf(call.Now);

    public static DateOnly Season(this Call call) => call.World.Clock.SeasonOf(call.Now);

    /// <summary>The first second after today.</summary>
    public static long EndOfDay(this Call call) => call.World.Clock.StartOf(call.Today().AddDays(1));

    public static long EndOfWeek(this Call call) => call.World.Clock.StartOf(call.Week().AddDays(DaysOfAWeek));

    public static long EndOfSeason(this Call call) => call.World.Clock.StartOf(call.Season().AddMonths(1));

    /// <summary>The latest date that can be real, with a time zone further east in mind. A later one was stored while the clock was ahead.</summary>
    public static DateOnly LatestDay(this Call call) => call.Today().AddDays(LongestJourney);

    /// <summary>Whether something that was counted or shown on a date is still valid: it is the same date, or has only gone back on a journey.</summary>
    public static bool IsStill(this Call call, DateOnly day) => day >= call.Today() && day <= call.LatestDay();

    /// <summary>
    /// Whether something that happens once in each day, week or season is due now, and notes that it has begun. The answer is yes once for
    /// each date, however often the clock or the time zone is changed.
    /// </summary>
    /// <param name="since">The first date of the running period.</param>
    public static bool TryBegin(this Call call, string name, DateOnly since) => !call.HasBegun(name, since) && call.Claim(PeriodsOf(name), since.DayNumber);

    /// <summary>
    /// Whether <see cref="TryBegin"/> has returned true for this period, or for the next one, before a journey to another time zone set the
    /// date back.
    /// </summary>
    public static bool HasBegun(this Call call, string name, DateOnly since) => call.Store.Has(
        $"SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {PeriodsOf(name)} AND id BETWEEN {since.DayNumber} AND {call.LatestDay().DayNumber}");

    /// <summary>On how many dates since a moment something has begun anew. A clock that is far ahead for a while adds one date at most.</summary>
    public static int DatesSince(this Call call, string name, long moment) =>
        (int)call.Store.Number($"SELECT count(DISTINCT id) FROM claim WHERE kind = {PeriodsOf(name)} AND id > {call.World.Clock.DayOf(moment).DayNumber}");

    /// <summary>Whether a wait is over. A moment that is further away than the whole wait was stored while the clock was ahead.</summary>
    public static bool HasCome(this Call call, long moment, long wait) => moment <= call.Now || moment > call.Now + wait;

    /// <summary>
    /// Forgets future dates, which were stored while the clock was ahead. What began on them, such as missions, begins anew when they
    /// really come.
    /// </summary>
    public static void ForgetDatesAhead(this Call call) =>
        call.Store.Run($"DELETE FROM claim WHERE sn = {call.Player} AND kind LIKE {PeriodsOf("%")} AND id > {call.LatestDay().DayNumber}");

    private static string PeriodsOf(string name) => "period " + name;
}
