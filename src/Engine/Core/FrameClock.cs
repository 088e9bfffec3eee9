namespace GameLib.Engine;

/// <summary>
/// Measures how long each frame lasts. Movement on the screen advances by a short step at most, however long the frame was. Real time
/// advances by all of it, and so do countdowns, unless the machine slept or the program was stopped.
/// </summary>
/// <param name="world">The game's world.</param>
/// <param name="clock">Its timestamps measure the frames.</param>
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
