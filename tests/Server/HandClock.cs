using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

/// <summary>A clock that stands still until a test turns it, and what was to happen meanwhile with it.</summary>
internal sealed class HandClock() : FakeTimeProvider(beginning)
{
    private static readonly DateTimeOffset beginning = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    private long now = beginning.Ticks;

    private long passed;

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
            Volatile.Write(ref now, now + on.Ticks);
            AdjustTime(GetUtcNow());
        }
        else if (on > TimeSpan.FromMinutes(10)) Pass(on);
        else
        {
            var tick = TimeSpan.FromSeconds(0.03);
            for (; on > tick; on -= tick) Pass(tick);
            Pass(on);
        }
    }

    private void Pass(TimeSpan time)
    {
        Volatile.Write(ref now, now + time.Ticks);
        Volatile.Write(ref passed, passed + time.Ticks);
        Advance(time);
    }
}
