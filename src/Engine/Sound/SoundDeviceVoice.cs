using System.Diagnostics;
using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

/// <param name="sound">It plays already.</param>
/// <param name="feed">The feed that supplies a long piece; null for a short one.</param>
internal sealed class SoundDeviceVoice(SoundEffectInstance sound, MusicFeed? feed) : ISoundVoice
{
    /// <summary>The sound that the system buffers before it is heard, in seconds.</summary>
    private const double latency = 0.04;

    /// <summary>The speakers go on while a frame takes long, and begin late while a piece is still unpacked.</summary>
    private readonly Stopwatch heard = new();

    private float? volume;
    private bool isPaused;

    public double? Heard => Math.Max(0, heard.Elapsed.TotalSeconds - latency);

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
        isPaused = true;
        heard.Stop();
        if (!sound.IsDisposed) sound.Pause();
    }

    public void Resume()
    {
        isPaused = false;
        if (!sound.IsDisposed) sound.Resume();
    }

    public void Stop() => sound.Dispose();

    public void Step()
    {
        if (sound.IsDisposed) return;
        feed?.Step();
        if (!isPaused && feed is not { HasBegun: false }) heard.Start();
    }
}
