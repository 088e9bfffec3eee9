namespace GameLib.Engine;

/// <summary>
/// What much of the window may do at once. More than three flashes a second can hurt photosensitive people, so light that covers it,
/// what turns over in front of it and what shakes it all keep to these limits, which leave room for several of them together.
/// </summary>
public sealed class EyeCare
{
    /// <summary>How often a second light may come with the beat, as long as it is nothing but a glow.</summary>
    public const float MostBeats = 3;

    /// <summary>In seconds, from one flash or blow to the next.</summary>
    public const float Pause = 0.5f;

    /// <summary>How opaque light may cover the window, and how opaque it may do so at any time.</summary>
    public const float Brightest = 0.6f, Harmless = 0.06f;

    private readonly Clock clock = World.Current.Clock;
    private double next;

    /// <summary>Whether light may come up now. Whoever asks and may is taken to do it.</summary>
    public bool MayFlash()
    {
        if (clock.RealTime < next) return false;
        next = clock.RealTime + Pause;
        return true;
    }
}
