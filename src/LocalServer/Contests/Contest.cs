namespace GameLib.LocalServer;

/// <summary>A contest that runs for a week: one of style, and one for the ideal type.</summary>
internal readonly record struct Contest(int Number, long From, long Until)
{
    public const int Style = 1, IdealType = 2;

    private const int Kinds = 2, Days = 7;

    public int Type => Number % Kinds + 1;

    public static Contest[] Running(Call call) => Of(call, 0);

    public static Contest[] Ended(Call call) => Of(call, 1);

    /// <summary>The contests older than last week's.</summary>
    public static IEnumerable<Contest> Before(Call call, int weeks) => Enumerable.Range(2, weeks).SelectMany(ago => Of(call, ago));

    /// <summary>The number of a week's first contest.</summary>
    public static int FirstOf(DateOnly week) => (Calendar.NumberOf(week) + 1) * Kinds;

    public static DateOnly WeekOf(int number) => Calendar.WeekOf(number / Kinds - 1);

    public static Contest Numbered(Call call, int number) => Of(call, Calendar.NumberOf(call.Week()) - Calendar.NumberOf(WeekOf(number)))[number % Kinds];

    private static Contest[] Of(Call call, int weeksAgo)
    {
        var (week, clock) = (call.Week().AddDays(-Days * weeksAgo), call.World.Clock);
        var (first, from, until) = (FirstOf(week), clock.StartOf(week), clock.StartOf(week.AddDays(Days)));
        return [new(first, from, until), new(first + 1, from, until)];
    }
}
