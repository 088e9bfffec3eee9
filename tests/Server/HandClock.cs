using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

/// <summary>A clock that stands still until a test turns it. Timers that become due run then.</summary>
internal sealed class HandClock(DateTimeOffset beginning) : FakeTimeProvider(beginning)
{
    private long now = beginning.UtcTicks;

    private long passed;

    public HandClock() : this(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero))
    {
    }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public long Seconds => GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The inherited method runs due timers on the calling thread, which may be in the middle of a transaction.</summary>
    public override DateTimeOffset GetUtcNow() => new(Volatile.Read(ref now), TimeSpan.Zero);

    /// <summary>Goes on evenly, however the clock is set back.</summary>
    public override long GetTimestamp() => Volatile.Read(ref passed);

    /// <summary>
    /// Lets time pass. Up to ten minutes pass in the small steps that matches need. Longer times pass in one step, as nobody plays a match
    /// for so long.
    /// </summary>
    public void Turn(TimeSpan on)
    {
        if (on < TimeSpan.Zero)
        {
            Set(on);
        }
        else if (on > TimeSpan.FromMinutes(10))
        {
            Pass(on);
        }
        else
        {
            var tick = TimeSpan.FromSeconds(0.03);
            for (; on > tick; on -= tick) Pass(tick);
            Pass(on);
        }
    }

    /// <summary>The machine sleeps. The clock goes on, but timers don't.</summary>
    public void Sleep(TimeSpan time)
    {
        Volatile.Write(ref passed, passed + time.Ticks);
        Set(time);
    }

    /// <summary>Somebody sets the clock, which makes no timer due any sooner.</summary>
    public void Set(TimeSpan on)
    {
        Volatile.Write(ref now, now + on.Ticks);
        AdjustTime(GetUtcNow());
    }

    private void Pass(TimeSpan time)
    {
        Volatile.Write(ref now, now + time.Ticks);
        Volatile.Write(ref passed, passed + time.Ticks);
        Advance(time);
    }
}
