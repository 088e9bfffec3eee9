using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

/// <summary>The computer's own speakers. Where there are none it says so once and stays silent.</summary>
public sealed class SoundDevice : ISoundOutput
{
    /// <summary>Longer sounds are unpacked beside the game, which must not wait for them.</summary>
    private const double longSeconds = 4;

    /// <summary>The system takes its time to open the speakers, which no frame should wait for.</summary>
    private readonly Task opening = Task.Run(SoundEffect.Initialize);

    private bool isSilent;

    public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume)
    {
        if (isSilent) return null;
        // Whether it went well shows when the sound is made.
        Task.WaitAny(opening);
        var voice = new SoundDeviceVoice(this, clip, isLooping, volume);
        voice.Step();
        return voice;
    }

    public void Dispose() => isSilent = true;

    internal void GoSilent(Exception exception)
    {
        if (!isSilent) Log.Warning($"No sound: {exception.Message}");
        isSilent = true;
    }

    /// <summary>The sound as the device has it; unpacked at once if it is short.</summary>
    internal static Task<SoundEffect> Prepare(SoundClip clip)
    {
        if (clip.DeviceSound is SoundEffect { IsDisposed: false } ready) return Task.FromResult(ready);
        return clip.Seconds > longSeconds ? Task.Run(() => Make(clip)) : Task.FromResult(Make(clip));
    }

    private static SoundEffect Make(SoundClip clip)
    {
        var sound = new SoundEffect(clip.Samples, clip.SampleRate, clip.Channels == 2 ? AudioChannels.Stereo : AudioChannels.Mono);
        clip.DeviceSound = sound;
        clip.ReleaseSamples();
        return sound;
    }
}
