namespace GameLib.Engine;

/// <summary>The sounds of a world: <c>world.Single&lt;SoundMixer&gt;()</c>. It knows how long each lasts, heard or not.</summary>
public sealed class SoundMixer : IDisposable
{
    /// <summary>How many short sounds may overlap; another one ends the oldest.</summary>
    public const int MaxOneShots = 24;

    /// <summary>
    /// The level of a sound is that of its loudest moment within the next <see cref="AheadSeconds"/>. The music makes way only for levels
    /// above <see cref="Audible"/>.
    /// </summary>
    private const double AheadSeconds = 0.06;

    /// <inheritdoc cref="AheadSeconds"/>
    private const float Audible = 0.06f;

    private readonly World world = World.Current;
    private readonly List<OneShot> oneShots = [];
    private readonly SoundBalance balance = new();

    /// <summary>For how long the short sounds have been paused in all. During a pause it holds the sounds' own time instead, which then stands still.</summary>
    private double held;

    public SoundMixer() => world.Stepped += Step;

    public float MusicVolume { get; set; } = 1;

    public float EffectVolume { get; set; } = 1;

    /// <summary>The levels of music and effects: the volumes that are wanted, and the balance between all that sounds.</summary>
    public float MusicLevel => MusicVolume * balance.Music;

    /// <inheritdoc cref="MusicLevel"/>
    public float EffectLevel => EffectVolume * balance.Effects;

    public int OneShotCount => oneShots.Count;

    /// <summary>Holds the short sounds where they are. What begins meanwhile is not heard.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // Turns the length of all pauses into the sounds' own time, which stands still during a pause, or back.
            held = world.Clock.RealTime - held;
            foreach (var oneShot in oneShots)
            {
                if (value) oneShot.Voice?.Pause();
                else oneShot.Voice?.Resume();
            }
        }
    }

    /// <summary>Looks a sound up by name in whatever bundles are loaded.</summary>
    public Func<string, SoundClip?> Find { get; set; } = static _ => null;

    /// <summary>Whether the music makes way for a sound.</summary>
    public Func<string, bool> Leads { get; set; } = static _ => false;

    /// <summary>The device; null for silence. One that is replaced is disposed, or its thread would still run when the program ends.</summary>
    public ISoundOutput? Output
    {
        get;
        set
        {
            if (field != value) field?.Dispose();
            field = value;
        }
    }

    /// <inheritdoc cref="ISoundOutput.LatencySeconds"/>
    public float LatencySeconds => Output?.LatencySeconds ?? 0;

    /// <summary>Plays a short sound over all others. A missing one does nothing.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, SoundFit fit = default)
    {
        if (clip == null || IsPaused) return;
        if (oneShots.Count == MaxOneShots)
        {
            oneShots[0].Voice?.Stop();
            oneShots.RemoveAt(0);
        }
        balance.Expect(Sum() + clip.PeakBetween(0, AheadSeconds) * volume * EffectVolume);
        oneShots.Add(new OneShot(Output?.Start(clip, volume * EffectLevel, fit), clip, volume, world.Clock.RealTime - held + fit.Delay, fit.Speed));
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
        // While the game's time stands still, its music stays as soft as under an important effect.
        balance.Step(Sum(), IsLed() || world.Clock.Scale == 0, world.Clock.RealDelta);
        for (var i = oneShots.Count - 1; i >= 0; i--)
        {
            var oneShot = oneShots[i];
            oneShot.Voice?.Volume = oneShot.Volume * EffectLevel;
            if (PlaceOf(oneShot) < oneShot.Clip.Seconds) continue;
            oneShot.Voice?.Stop();
            oneShots.RemoveAt(i);
        }
    }

    /// <summary>How loud all short sounds are together until the next frame.</summary>
    private float Sum()
    {
        var sum = 0f;
        foreach (var sound in oneShots) sum += PeakOf(sound) * sound.Volume * EffectVolume;
        return sum;
    }

    private bool IsLed()
    {
        foreach (var sound in oneShots)
            if (Leads(sound.Clip.Name) && PeakOf(sound) > Audible) return true;
        return false;
    }

    private float PeakOf(OneShot sound)
    {
        var at = PlaceOf(sound);
        return sound.Clip.PeakBetween(at, at + AheadSeconds);
    }

    /// <summary>How many seconds of its clip have been played.</summary>
    private double PlaceOf(OneShot sound) => (world.Clock.RealTime - held - sound.Begin) * sound.Speed;

    private readonly record struct OneShot(ISoundVoice? Voice, SoundClip Clip, float Volume, double Begin, float Speed);
}
