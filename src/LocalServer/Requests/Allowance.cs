namespace GameLib.LocalServer;

/// <summary>How much one player may do: so much at once, and so much a second.</summary>
internal sealed class Allowance(TimeProvider clock, int burst, double perSecond)
{
    private double left = burst;
    private long last = clock.GetTimestamp();

    /// <summary>Whether there was some left.</summary>
    public bool Take()
    {
        left = Math.Min(burst, left + perSecond * clock.GetElapsedTime(last).TotalSeconds);
        last = clock.GetTimestamp();
        if (left < 1) return false;
        left--;
        return true;
    }
}
