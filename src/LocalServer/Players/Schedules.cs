using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>When the world's events are open.</summary>
internal static class Schedules
{
    /// <summary>
    /// Battle royals are open around the clock. Games only ask for this in the main menu, so it holds until the end of tomorrow: at midnight
    /// their players may be elsewhere.
    /// </summary>
    public static SSchedule BattleRoyal(Call call) => new(call.World.Clock.StartOf(call.Today()), call.World.Clock.StartOf(call.Today().AddDays(2)));

    /// <summary>A boss stays for a week.</summary>
    public static SSchedule Boss(Call call) => new(call.World.Clock.StartOf(call.Week()), call.EndOfWeek());
}
