namespace GameLib.LocalServer;

/// <summary>How much somebody may use of something: so much at once, and so much a second.</summary>
internal sealed class Allowance(TimeProvider clock, double burst, double perSecond)
{
    private readonly Lock turn = new();
    private readonly double most = burst;
    private double left = burst;
    private long last = clock.GetTimestamp();

    /// <summary>Whether there was some left.</summary>
    public bool Take()
    {
        lock (turn)
        {
            Refill();
            if (left < 1) return false;
            left--;
            return true;
        }
    }

    /// <summary>Takes an amount as soon as nothing is owed. Otherwise tells how long that will be.</summary>
    public bool TryTake(double amount, out TimeSpan wait)
    {
        lock (turn)
        {
            Refill();
            wait = left > 0 ? TimeSpan.Zero : TimeSpan.FromSeconds(0.01 - left / perSecond);
            if (left <= 0) return false;
            left -= amount;
            return true;
        }
    }

    /// <summary>Takes what has been used already, even if there was less.</summary>
    public void Spend(double amount)
    {
        lock (turn) left -= amount;
    }

    private void Refill()
    {
        left = Math.Min(most, left + perSecond * clock.GetElapsedTime(last).TotalSeconds);
        last = clock.GetTimestamp();
    }
}
