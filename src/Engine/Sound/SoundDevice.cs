using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

/// <summary>The computer's own speakers. Where there are none it says so once and stays silent.</summary>
public sealed class SoundDevice : ISoundOutput
{
    /// <summary>The system takes its time to open the speakers, which no frame should wait for.</summary>
    private readonly Task opening = Task.Run(SoundEffect.Initialize);

    private bool isSilent;

    public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume)
    {
        if (isSilent) return null;
        // Whether it went well shows when the sound is made.
        Task.WaitAny(opening);
        try
        {
            var feed = clip.Open == null ? null : new MusicFeed(clip, isLooping);
            var sound = feed?.Sound ?? Find(clip).CreateInstance();
            // Music goes round where it is read.
            if (feed == null) sound.IsLooped = isLooping;
            var voice = new SoundDeviceVoice(sound, feed) { Volume = volume };
            sound.Play();
            voice.Step();
            return voice;
        }
        catch (InstancePlayLimitException)
        {
            // So many at once that one more makes no difference.
            return null;
        }
        catch (Exception exception)
        {
            Log.Warning($"No sound: {exception.Message}");
            isSilent = true;
            return null;
        }
    }

    public void Dispose() => isSilent = true;

    /// <summary>The sound as the device has it.</summary>
    private static SoundEffect Find(SoundClip clip)
    {
        if (clip.DeviceSound is SoundEffect { IsDisposed: false } ready) return ready;
        var sound = new SoundEffect(clip.Samples, clip.SampleRate, clip.Channels == 2 ? AudioChannels.Stereo : AudioChannels.Mono);
        clip.DeviceSound = sound;
        clip.ReleaseSamples();
        return sound;
    }
}
