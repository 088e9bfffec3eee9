using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

/// <summary>A clock that stands still until a test turns it, and what was to happen meanwhile with it.</summary>
internal sealed class HandClock() : FakeTimeProvider(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero))
{
    public override long TimestampFrequency => System.TimestampFrequency;

    public long Seconds => GetUtcNow().ToUnixTimeSeconds();

    /// <summary>How patient a server is with a client is measured in real time.</summary>
    public override long GetTimestamp() => System.GetTimestamp();

    /// <summary>Minutes pass in the small steps that matches are played in; nobody plays for longer.</summary>
    public void Turn(TimeSpan on)
    {
        if (on < TimeSpan.Zero) AdjustTime(GetUtcNow() + on);
        else if (on > TimeSpan.FromMinutes(10)) Advance(on);
        else
        {
            var tick = TimeSpan.FromSeconds(0.03);
            for (; on > tick; on -= tick) Advance(tick);
            Advance(on);
        }
    }
}
