namespace GameLib.LocalServer;

/// <summary>Limits how much of something a user may take: an amount at once, and an amount per second.</summary>
internal sealed class Allowance(TimeProvider clock, double burst, double perSecond)
{
    private readonly Lock turn = new();
    private readonly double most = burst;
    private double left = burst;
    private long last = clock.GetTimestamp();

    /// <summary>Takes one. Returns false when nothing is left.</summary>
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

    /// <summary>Takes an amount unless some is still owed. Otherwise tells how long that will last.</summary>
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

    /// <summary>Takes an amount that has been used already, even if less was left.</summary>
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
