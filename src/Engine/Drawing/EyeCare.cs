namespace GameLib.Engine;

/// <summary>
/// Limits for effects that fill much of the window: light that covers it, things that turn over in front of it, and shakes. More than three
/// flashes a second can hurt photosensitive people. The limits leave room for several effects together.
/// </summary>
public sealed class EyeCare
{
    /// <summary>How many times a second light may pulse with the beat, as long as it is nothing but a glow.</summary>
    public const float MostBeats = 3;

    /// <summary>The shortest time from one flash to the next.</summary>
    public const float PauseSeconds = 0.8f;

    /// <summary>The shortest time that a shake of the camera may last.</summary>
    public const float SwingSeconds = 0.5f;

    /// <summary>How opaque light that covers the window may become.</summary>
    public const float Brightest = 0.6f;

    /// <summary>How opaque light may cover the window even when <see cref="MayFlash"/> doesn't allow a flash.</summary>
    public const float Harmless = 0.06f;

    /// <summary>Lights that come up within this time are one flash.</summary>
    private const double TogetherSeconds = 0.12;

    private readonly Clock clock = World.Current.Clock;
    private double last = double.NegativeInfinity;

    /// <summary>Asks whether light may flash. A flash that is allowed counts as done, so ask only if it will really come.</summary>
    /// <param name="delay">In how many seconds the flash will come.</param>
    public bool MayFlash(float delay = 0)
    {
        var time = clock.RealTime + delay;
        if (Math.Abs(time - last) <= TogetherSeconds) return true;
        if (time < last + PauseSeconds) return false;
        last = time;
        return true;
    }
}
