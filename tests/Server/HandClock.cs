using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

/// <summary>A clock that stands still until a test turns it, and what was to happen meanwhile with it.</summary>
internal sealed class HandClock(DateTimeOffset beginning) : FakeTimeProvider(beginning)
{
    private long now = beginning.UtcTicks;

    private long passed;

    public HandClock() : this(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero))
    {
    }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public long Seconds => GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The inherited one runs due timers on the thread that asks, which may be in the middle of a transaction.</summary>
    public override DateTimeOffset GetUtcNow() => new(Volatile.Read(ref now), TimeSpan.Zero);

    /// <summary>Goes on evenly, however the clock is set back.</summary>
    public override long GetTimestamp() => Volatile.Read(ref passed);

    /// <summary>Minutes pass in the small steps that matches are played in; nobody plays for longer.</summary>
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

    /// <summary>The machine sleeps. What waits for a time goes on waiting.</summary>
    public void Sleep(TimeSpan time)
    {
        Volatile.Write(ref passed, passed + time.Ticks);
        Set(time);
    }

    /// <summary>Somebody sets the clock. Nothing that waits comes sooner.</summary>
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
