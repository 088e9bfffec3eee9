namespace GameLib.Engine;

/// <summary>Plays one sound at a time, such as the music. It goes on while the game's time stands still, and ends when hidden.</summary>
public sealed class SoundPlayer : Component, ILateUpdated, IPlayable
{
    private ISoundVoice? voice;

    /// <summary>A change is heard from the next <see cref="Play"/> on.</summary>
    public SoundClip? Clip { get; set; }

    public bool IsLooping { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Whether it follows the volume of the music or that of the effects.</summary>
    public bool IsMusic { get; init; } = true;

    /// <summary>False while paused.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the start of the sound.</summary>
    public double Position { get; private set; }

    private float Loudness => Volume * (IsMusic ? World.Single<SoundMixer>().MusicLevel : World.Single<SoundMixer>().EffectLevel);

    /// <summary>Plays from the start.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !IsRunning) return;
        IsPlaying = true;
        voice = World.Single<SoundMixer>().Output?.Start(Clip, IsLooping, Loudness);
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

    public void Stop()
    {
        voice?.Stop();
        (voice, IsPlaying, Position) = (null, false, 0);
    }

    public void LateUpdate()
    {
        if (!IsPlaying) return;
        if (voice != null) voice.Volume = Loudness;
        voice?.Step();
        Position = voice?.Heard ?? Position + World.Clock.RealDelta;
        if (Position < Clip!.Seconds) return;
        if (IsLooping && Clip.Seconds > 0) Position %= Clip.Seconds;
        else Stop();
    }

    protected override void OnHide() => Stop();
}
