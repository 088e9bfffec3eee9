namespace GameLib;

/// <summary>The time until a moment of the server's clock, in words.</summary>
public static class TimeLeft
{
    /// <summary>Never less than nothing.</summary>
    public static TimeSpan Until(long moment) => TimeSpan.FromSeconds(Math.Max(0, moment - ANetManager.Instance.unixTimeStamp));

    /// <summary>Hours, minutes and seconds; days are counted as hours.</summary>
    public static string AsClock(TimeSpan left) => "{0}:{1:0#}:{2:0#}".With((int)left.TotalHours, left.Minutes, left.Seconds);
}
