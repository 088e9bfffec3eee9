namespace GameLib.LocalServer;

/// <summary>How often something has happened on a day, kept as a player's note.</summary>
internal sealed record DayCount(DateOnly Day, int Count)
{
    /// <summary>How often it has happened to a player today.</summary>
    public static int Of(Call call, long player, string name) => Today(call, player, name).Count;

    /// <summary>Counts it once more. Returns false when the day's limit is reached.</summary>
    public static bool TryCount(Call call, long player, string name, int most)
    {
        var today = Today(call, player, name);
        if (today.Count < most) call.SetNoteOf(player, name, today with { Count = today.Count + 1 });
        return today.Count < most;
    }

    private static DayCount Today(Call call, long player, string name) =>
        call.GetNote<DayCount>(player, name) is { } note && call.IsStill(note.Day) ? note : new DayCount(call.Today(), 0);
}
