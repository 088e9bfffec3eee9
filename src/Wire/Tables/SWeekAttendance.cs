namespace GameLib.Wire;

/// <summary>The bonus for a whole week of a month.</summary>
public struct SWeekAttendance
{
    /// <summary>The month as yyyyMM.</summary>
    public string ym { readonly get => field ?? ""; set; }

    public int week;

    /// <summary>The server's code.</summary>
    public int type;

    public int rewardMale, rewardFemale;
}
