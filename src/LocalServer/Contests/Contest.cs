namespace GameLib.LocalServer;

/// <summary>A contest that runs for a week: one of style, and one for the ideal type.</summary>
internal readonly record struct Contest(int Number, long From, long Until)
{
    public const int Style = 1, IdealType = 2;

    private const int kinds = 2, week = 7 * Calendar.Day;

    public int Type => Number % kinds + 1;

    /// <summary>Both contests of the week that holds a second.</summary>
    public static Contest[] Of(Call call, long second)
    {
        var (from, until) = (call.World.Clock.WeekOf(second), call.World.Clock.WeekOf(second, later: 1));
        var first = (int)((from + week / 2) / week) * kinds;
        return [new(first, from, until), new(first + 1, from, until)];
    }

    public static Contest[] Running(Call call) => Of(call, call.Now);

    public static Contest[] Ended(Call call) => Of(call, call.World.Clock.WeekOf(call.Now) - Calendar.Day);

    /// <summary>The contests of the weeks before the last one.</summary>
    public static IEnumerable<Contest> Before(Call call, int weeks) =>
        Enumerable.Range(1, weeks).SelectMany(back => Of(call, call.World.Clock.WeekOf(call.Now) - back * week - Calendar.Day));
}
