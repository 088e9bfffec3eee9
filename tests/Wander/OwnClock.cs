namespace GameLib.Tests;

/// <summary>The clock of a player's machine beside that of the server.</summary>
internal sealed class OwnClock(TimeProvider server, TimeZoneInfo zone, TimeSpan ahead) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => zone;

    public override long TimestampFrequency => server.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => server.GetUtcNow() + ahead;

    public override long GetTimestamp() => server.GetTimestamp();
}
