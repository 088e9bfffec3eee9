/*
 * Begins the run 2 to 17 minutes before the local midnight that opens a new week, month or year,
 * whichever was drawn.
 */
namespace GameLib.Tests;

/// <summary>A week, a month or a year ends while somebody plays.</summary>
internal sealed class LastMidnight(Random luck) : Circumstance
{
    private readonly string period = ((string[])["week", "month", "year"])[luck.Next(3)];

    public override void Prepare(Surroundings life)
    {
        var now = life.Clock.GetLocalNow();
        // The search starts tomorrow, so today never counts: on a Monday, the week's end is seven
        // days off.
        var day = DateOnly.FromDateTime(now.DateTime).AddDays(1);
        while (!IsFirst(day)) day = day.AddDays(1);
        var midnight = day.ToDateTime(TimeOnly.MinValue);
        // Uses the offset in force at that midnight, which summer time may have changed since now.
        life.Begin(new DateTimeOffset(midnight, life.Clock.LocalTimeZone.GetUtcOffset(midnight)) - TimeSpan.FromMinutes(luck.Next(2, 18)));
    }

    public override string ToString() => $"a {period} ends";

    private bool IsFirst(DateOnly day) => period switch
    {
        "week" => day.DayOfWeek == DayOfWeek.Monday,
        "month" => day.Day == 1,
        _ => day.DayOfYear == 1,
    };
}
