namespace GameLib.Engine;

/// <summary>Plays one sound at a time, such as the music. It goes on while the game's time stands still, and ends when hidden.</summary>
public sealed class SoundPlayer : Component, IUpdated, IPlayable
{
    /// <summary>How long a piece of music that doesn't loop rings after its last bar. The next one begins meanwhile.</summary>
    public const double RingOutSeconds = 3.5;

    private readonly List<Leaving> leaving = [];
    private ISoundVoice? voice;

    /// <summary>A change is heard from the next <see cref="Play"/> on.</summary>
    public SoundClip? Clip { get; set; }

    public bool IsLooping { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Whether it follows the volume of the music or that of the effects.</summary>
    public bool IsMusic { get; init; } = true;

    /// <summary>How long a sound fades while the next one begins.</summary>
    public float FadeSeconds { get; init; }

    /// <summary>False while paused.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the start of the sound.</summary>
    public double Position { get; private set; }

    private float Level => IsMusic ? World.Single<SoundMixer>().MusicLevel : World.Single<SoundMixer>().EffectLevel;

    /// <summary>The sound's length; of a piece of music, until its last bar ends.</summary>
    private double Length => Clip!.Open == null || IsLooping ? Clip.Seconds : Clip.Seconds - RingOutSeconds;

    /// <summary>Plays from the start.</summary>
    public void Play() => PlayFrom(0);

    /// <summary>Plays from a place within it, in seconds.</summary>
    public void PlayFrom(double place)
    {
        FadeOut();
        if (Clip == null || !IsRunning) return;
        (IsPlaying, Position) = (true, place);
        voice = World.Single<SoundMixer>().Output?.Start(Clip, IsLooping, Volume * Level, place);
    }

    public void Play(SoundClip? clip, bool isLooping = false)
    {
        (Clip, IsLooping) = (clip, isLooping);
        Play();
    }

    public void Pause()
    {
        IsPlaying = false;
        voice?.Pause();
    }

    /// <summary>Goes on after <see cref="Pause"/>.</summary>
    public void Resume()
    {
        if (Clip == null || IsPlaying || Position == 0) return;
        IsPlaying = true;
        voice?.Resume();
    }

    /// <summary>Ends what plays, softly if a <see cref="FadeSeconds"/> is set.</summary>
    public void FadeOut()
    {
        if (IsPlaying && FadeSeconds > 0) Leave(FadeSeconds, isFading: true);
        End();
    }

    /// <summary>Silence at once.</summary>
    public void Stop()
    {
        End();
        foreach (var sound in leaving) sound.Voice.Stop();
        leaving.Clear();
    }

    public void Update()
    {
        for (var i = leaving.Count - 1; i >= 0; i--) FollowLeaving(i);
        if (!IsPlaying) return;
        if (voice != null) voice.Volume = Volume * Level;
        Position = voice?.Heard ?? Position + World.Clock.RealDelta;
        if (Position < Length) return;
        if (IsLooping && Clip!.Seconds > 0)
        {
            Position %= Clip.Seconds;
            return;
        }
        if (Length < Clip!.Seconds) Leave(RingOutSeconds, isFading: false);
        End();
    }

    protected override void OnHide() => Stop();

    private void End()
    {
        voice?.Stop();
        voice = null;
        IsPlaying = false;
        Position = 0;
    }

    private void Leave(double seconds, bool isFading)
    {
        if (voice != null) leaving.Add(new Leaving(voice, Volume, World.Clock.RealTime + seconds, isFading ? seconds : 0));
        voice = null;
    }

    private void FollowLeaving(int index)
    {
        var (sound, volume, end, fade) = leaving[index];
        var left = end - World.Clock.RealTime;
        if (left > 0)
        {
            sound.Volume = volume * Level * (fade > 0 ? (float)(left / fade) : 1);
            return;
        }
        sound.Stop();
        leaving.RemoveAt(index);
    }

    /// <summary>A sound that still fades or rings out while the next one plays.</summary>
    /// <param name="FadeSeconds">For how many seconds it becomes softer; 0 if it ends by itself.</param>
    private readonly record struct Leaving(ISoundVoice Voice, float Volume, double End, double FadeSeconds);
}
