namespace GameLib.Tests;

/// <summary>
/// How long a test waits for something. It only gives up when time is over both in the game and in reality: a busy machine gets through few
/// frames in a minute, and an idle one through many before another thread has had a turn.
/// </summary>
internal readonly struct Patience(int seconds)
{
    /// <summary>How long a test waits at least, in the game's own time.</summary>
    private const double LeastSeconds = 300;

    private readonly Clock game = World.Current.Clock;
    private readonly double gameEnd = World.Current.Clock.RealTime + LeastSeconds;
    private readonly DateTime end = DateTime.UtcNow.AddSeconds(seconds);

    public bool IsOver => game.RealTime > gameEnd && DateTime.UtcNow > end;
}
