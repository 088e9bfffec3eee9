using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

/// <param name="sound">It plays already.</param>
/// <param name="feed">What supplies it, if it is a long piece.</param>
internal sealed class SoundDeviceVoice(SoundEffectInstance sound, MusicFeed? feed) : ISoundVoice
{
    private float? volume;

    public float Volume
    {
        set
        {
            if (volume == value || sound.IsDisposed) return;
            volume = value;
            sound.Volume = Math.Clamp(value, 0, 1);
        }
    }

    public void Pause()
    {
        if (!sound.IsDisposed) sound.Pause();
    }

    public void Resume()
    {
        if (!sound.IsDisposed) sound.Resume();
    }

    public void Stop() => sound.Dispose();

    public void Step()
    {
        if (!sound.IsDisposed) feed?.Step();
    }
}
