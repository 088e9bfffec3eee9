namespace GameLib.Engine;

/// <summary>
/// Tells how long each frame lasts. What moves on the screen lives through a moment only, however long it was; waits and
/// countdowns live through all of it.
/// </summary>
/// <param name="world">The game.</param>
/// <param name="clock">Whose timestamps measure the frames.</param>
public sealed class FrameClock(World world, TimeProvider clock)
{
    private const float LongestStepSeconds = 0.1f;

    private long last = clock.GetTimestamp();

    /// <summary>The time since the last frame began.</summary>
    public TimeSpan Elapsed => clock.GetElapsedTime(last);

    /// <summary>Begins a frame, and tells by how many seconds to step the world.</summary>
    public float Next()
    {
        var now = clock.GetTimestamp();
        var passed = (float)clock.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        var step = MathF.Min(passed, LongestStepSeconds);
        world.Clock.Skip(passed - step);
        return step;
    }
}
