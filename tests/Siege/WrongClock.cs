namespace GameLib.Tests;

/// <summary>A machine's clock that somebody sets.</summary>
internal sealed class WrongClock : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}
