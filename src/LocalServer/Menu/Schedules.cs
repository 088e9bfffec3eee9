using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>When the world's events are open.</summary>
internal static class Schedules
{
    /// <summary>Battle royals are open around the clock, a day at a time.</summary>
    public static SSchedule BattleRoyal(Call call) => Span(call.World.Clock.DayOf(call.Now), Calendar.Day);

    /// <summary>A boss stays for a week.</summary>
    public static SSchedule Boss(Call call) => Span(call.World.Clock.WeekOf(call.Now), 7 * Calendar.Day);

    private static SSchedule Span(long from, int seconds) => new(from, from + seconds);
}
