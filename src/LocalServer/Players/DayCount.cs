namespace GameLib.LocalServer;

/// <summary>How often something has happened on a day, kept as a player's note.</summary>
internal sealed record DayCount(long Day, int Count)
{
    /// <summary>How often it has happened to a player today.</summary>
    public static int Of(Call call, long player, string name) => call.Note<DayCount>(player, name) is { } note && note.Day == call.World.Clock.DayOf(call.Now) ? note.Count : 0;

    /// <summary>Counts it once more; false when it has happened often enough.</summary>
    public static bool Take(Call call, long player, string name, int most)
    {
        var count = Of(call, player, name);
        if (count < most) call.SetNoteOf(player, name, new DayCount(call.World.Clock.DayOf(call.Now), count + 1));
        return count < most;
    }
}
