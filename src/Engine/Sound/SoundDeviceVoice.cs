using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

internal sealed class SoundDeviceVoice(SoundDevice device, SoundClip clip, bool isLooping, float volume) : ISoundVoice
{
    private Task<SoundEffect>? preparing;
    private SoundEffectInstance? instance;
    private bool isPaused;
    private bool isOver;

    public float Volume
    {
        set
        {
            if (volume == value) return;
            volume = value;
            if (instance is { IsDisposed: false }) instance.Volume = Math.Clamp(value, 0, 1);
        }
    }

    public void Pause()
    {
        isPaused = true;
        if (instance is { IsDisposed: false }) instance.Pause();
    }

    public void Resume()
    {
        isPaused = false;
        if (instance is { IsDisposed: false }) instance.Resume();
        else Step();
    }

    public void Stop()
    {
        isOver = true;
        instance?.Dispose();
    }

    public void Step()
    {
        if (isOver || isPaused || instance != null) return;
        try
        {
            preparing ??= SoundDevice.Prepare(clip);
            if (!preparing.IsCompleted) return;
            instance = preparing.GetAwaiter().GetResult().CreateInstance();
            instance.IsLooped = isLooping;
            instance.Volume = Math.Clamp(volume, 0, 1);
            instance.Play();
        }
        catch (InstancePlayLimitException)
        {
            // So many at once that one more makes no difference.
            Stop();
        }
        catch (Exception exception)
        {
            device.GoSilent(exception);
            Stop();
        }
    }
}
