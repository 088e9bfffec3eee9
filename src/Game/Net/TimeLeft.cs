using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>The time until a moment of the server's clock, in words.</summary>
public static class TimeLeft
{
    /// <summary>A hundred years. Larger values would not fit into a TimeSpan.</summary>
    private const long LongestSeconds = 100L * 365 * 86400;

    /// <summary>Never negative.</summary>
    public static TimeSpan Until(long moment) => TimeSpan.FromSeconds(Math.Clamp(moment - ANetManager.Instance.unixTimeStamp, 0, LongestSeconds));

    /// <summary>
    /// The time left in days, on the last day in hours, and in the last hour in minutes, at least one. A day that lacks up to an hour
    /// counts as a full one, so that a player who has just got thirty days sees thirty.
    /// </summary>
    public static (string Unit, int Count) Rounded(TimeSpan left) =>
        (left + TimeSpan.FromHours(1)).Days is > 0 and var days ? ("DAY", days) : left.Hours > 0 ? ("HOUR", left.Hours) : ("MINUTE", Math.Max(1, left.Minutes));

    public static string InWords(TimeSpan left)
    {
        var (unit, count) = Rounded(left);
        return LanguageDataTable.GetSystemLanguage($"SYS_TEXT_REMAIN_TIME_{unit}S").With(count);
    }

    /// <summary>Rounds up to whole minutes, for texts without seconds: only what is over has no minutes left.</summary>
    public static TimeSpan RoundUpToMinutes(TimeSpan left) => TimeSpan.FromMinutes(Math.Ceiling(left.TotalMinutes));

    /// <summary>Returns a function that puts the days, hours and minutes left into a system text.</summary>
    public static Func<TimeSpan, string> In(string key) => left =>
    {
        left = RoundUpToMinutes(left);
        return LanguageDataTable.GetSystemLanguage(key).WithDuration(left.Days, left.Hours, left.Minutes);
    };

    /// <summary>Hours, minutes and seconds; days are counted as hours.</summary>
    public static string AsClock(TimeSpan left) => "{0}:{1:0#}:{2:0#}".With((int)left.TotalHours, left.Minutes, left.Seconds);
}
