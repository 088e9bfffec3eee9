namespace GameLib.Engine;

/// <summary>
/// What much of the window may do at once. More than three flashes a second can hurt photosensitive people, so light that covers it,
/// what turns over in front of it and what shakes it all keep to these limits, which leave room for several of them together.
/// </summary>
public sealed class EyeCare
{
    /// <summary>How often a second light may come with the beat, as long as it is nothing but a glow.</summary>
    public const float MostBeats = 3;

    /// <summary>From one flash to the next, and the shortest swing after a blow.</summary>
    public const float PauseSeconds = 0.8f, SwingSeconds = 0.5f;

    /// <summary>How opaque light may cover the window, and how opaque it may do so at any time.</summary>
    public const float Brightest = 0.6f, Harmless = 0.06f;

    /// <summary>Lights that come up within this time are one flash.</summary>
    private const double TogetherSeconds = 0.12;

    private readonly Clock clock = World.Current.Clock;
    private double last = double.NegativeInfinity;

    /// <summary>Whether light may come up. Whoever asks and may is taken to do it.</summary>
    /// <param name="delay">In how many seconds it will.</param>
    public bool MayFlash(float delay = 0)
    {
        var time = clock.RealTime + delay;
        if (Math.Abs(time - last) <= TogetherSeconds) return true;
        if (time < last + PauseSeconds) return false;
        last = time;
        return true;
    }
}
