namespace GameLib.LocalServer;

/// <summary>Dates that only a clock that was ahead has shown. What began on them, such as missions, begins anew when they really come.</summary>
internal static class DatesAhead
{
    /// <summary>In days: so far ahead somebody may be who has come from another time zone.</summary>
    private const int longestJourney = 2;

    public static void Forget(Call call)
    {
        var latest = DateOnly.FromDateTime(call.World.Clock.Local(call.Now).DateTime).DayNumber + longestJourney;
        call.Store.Run($"DELETE FROM claim WHERE sn = {call.Player} AND kind LIKE 'period %' AND id > {latest}");
    }
}
