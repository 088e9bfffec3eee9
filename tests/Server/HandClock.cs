namespace GameLib.Tests;

/// <summary>A clock that stands still until a test turns it.</summary>
internal sealed class HandClock : TimeProvider
{
    private DateTimeOffset now = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public long Seconds => now.ToUnixTimeSeconds();

    public void Turn(TimeSpan on) => now += on;
}
