namespace GameLib.Engine;

/// <summary>The sounds of a world: <c>world.Single&lt;SoundMixer&gt;()</c>. It knows how long each lasts, heard or not.</summary>
public sealed class SoundMixer : IDisposable
{
    /// <summary>How many short sounds may overlap; another one ends the oldest.</summary>
    public const int MaxOneShots = 24;

    private readonly World world = World.Current;
    private readonly List<OneShot> oneShots = [];

    /// <summary>For how long they have been paused altogether; while they are, the time at which they stand.</summary>
    private double held;

    public SoundMixer() => world.Stepped += Step;

    public float MusicVolume { get; set; } = 1;

    public float EffectVolume { get; set; } = 1;

    public int OneShotCount => oneShots.Count;

    /// <summary>Holds the short sounds where they are. What begins meanwhile is not heard.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // Time stands still for them, from now or until now.
            held = world.Clock.RealTime - held;
            foreach (var (voice, _, _) in oneShots)
                if (value) voice?.Pause();
                else voice?.Resume();
        }
    }

    /// <summary>Looks a sound up by name in whatever bundles are loaded.</summary>
    public Func<string, SoundClip?> Find { get; set; } = static _ => null;

    /// <summary>The device; null for silence.</summary>
    public ISoundOutput? Output { get; set; }

    /// <summary>Plays a short sound over all others. A missing one does nothing.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1)
    {
        if (clip == null || IsPaused) return;
        if (oneShots.Count == MaxOneShots)
        {
            oneShots[0].Voice?.Stop();
            oneShots.RemoveAt(0);
        }
        oneShots.Add(new OneShot(Output?.Start(clip, false, volume * EffectVolume), volume, world.Clock.RealTime - held + clip.Seconds));
    }

    public void Dispose()
    {
        world.Stepped -= Step;
        foreach (var oneShot in oneShots) oneShot.Voice?.Stop();
        oneShots.Clear();
        Output?.Dispose();
    }

    private void Step()
    {
        if (IsPaused) return;
        for (var i = oneShots.Count - 1; i >= 0; i--)
        {
            var (voice, volume, end) = oneShots[i];
            if (voice != null) voice.Volume = volume * EffectVolume;
            voice?.Step();
            if (world.Clock.RealTime - held < end) continue;
            voice?.Stop();
            oneShots.RemoveAt(i);
        }
    }

    private readonly record struct OneShot(ISoundVoice? Voice, float Volume, double End);
}
