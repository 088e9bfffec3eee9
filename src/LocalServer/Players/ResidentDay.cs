namespace GameLib.LocalServer;

/// <summary>
/// What a resident, an invented player, does on a date. It is computed from resident and date, so that each look gives the same result and
/// nothing has to be stored.
/// </summary>
internal readonly record struct ResidentDay(long Resident, DateOnly Date)
{
    private const int SecondsOfPlay = 300, Hour = 3600;

    /// <summary>How many plays a day has, compared with the average of all days.</summary>
    private const float Weekend = 1.4f, Workday = 0.84f;

    /// <summary>At which hours residents begin to play: on the way to work or school, after it, or at night.</summary>
    private static readonly float[] workdayHours = [7.5f, 12, 16, 18.5f, 20, 21, 22.5f], weekendHours = [10, 11.5f, 13.5f, 15, 17, 19.5f, 21];

    private bool IsWeekend => Date.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>How many plays the whole day has.</summary>
    /// <param name="usual">The average of all days.</param>
    public int Plays(float usual) => (int)(usual * (0.5f + Luck("diligence")) * (IsWeekend ? Weekend : Workday) + Luck("mood"));

    /// <summary>How many of the day's plays are over by a second of it. All are by midnight.</summary>
    public int PlaysBy(long second, int plays) => (int)Math.Clamp((second - Begin(plays)) / SecondsOfPlay, 0, plays);

    /// <summary>The second of the day at which the last of its plays is over.</summary>
    public int End(int plays) => Begin(plays) + plays * SecondsOfPlay;

    /// <summary>The second of the day at which the first play begins.</summary>
    public int Begin(int plays)
    {
        var hours = IsWeekend ? weekendHours : workdayHours;
        var favourite = hours[(int)(new ResidentDay(Resident, default).Luck("hour") * hours.Length)];
        return Math.Clamp((int)((favourite + Luck("delay")) * Hour), 0, Math.Max(0, Calendar.SecondsOfADay - Hour - plays * SecondsOfPlay));
    }

    /// <summary>An evenly distributed random number from 0 to below 1, for something that happens once on this day, or several times if numbered.</summary>
    public float Luck(string what, int number = 0)
    {
        const int digits = 24;
        var mixed = (ulong)Resident * 0x9E3779B97F4A7C15 + (ulong)Date.DayNumber * 0xC2B2AE3D27D4EB4F + (ulong)number * 0x165667B19E3779F9;
        foreach (var letter in what) mixed = (mixed ^ letter) * 0x100000001B3;
        return (Chance.Mix(mixed) >> (64 - digits)) / (float)(1 << digits);
    }
}
