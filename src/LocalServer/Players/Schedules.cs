using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>When the world's events are open.</summary>
internal static class Schedules
{
    /// <summary>
    /// When battle royals are open, which is always. Games only ask in the main menu, so the answer holds until the end of tomorrow, as
    /// their players may be elsewhere at midnight.
    /// </summary>
    public static SSchedule BattleRoyal(Call call) => new(call.World.Clock.StartOf(call.Today()), call.World.Clock.StartOf(call.Today().AddDays(2)));

    /// <summary>For how long the boss stays: a week.</summary>
    public static SSchedule Boss(Call call) => new(call.World.Clock.StartOf(call.Week()), call.EndOfWeek());
}
