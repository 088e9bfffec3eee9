using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// The opened speakers or headphones, with a source for each sound that is heard. Once they are closed every call does nothing, so that
/// callers needn't check. Any thread may call.
/// </summary>
internal sealed unsafe class Speakers : IDisposable
{
    /// <summary>How many sounds may be heard at once. More would make no difference.</summary>
    private const int Most = 64;

    private const double Nanoseconds = 1e9;

    private readonly Lock gate = new();
    private readonly List<uint> sources = [];
    private readonly Stack<uint> free = [];
    private readonly nint device, context;
    private readonly string name = UsualName;
    private readonly delegate* unmanaged[Cdecl]<uint, long, void> playAt = (delegate* unmanaged[Cdecl]<uint, long, void>)OpenAl.Find("alSourcePlayAtTimeSOFT");
    private bool isClosed;

    private Speakers(nint device, nint context) => (this.device, this.context) = (device, context);

    public bool IsThere
    {
        get
        {
            OpenAl.Ask(device, OpenAl.Connected, 1, out int isConnected);
            return isConnected != 0;
        }
    }

    /// <summary>Whether these are still the system's default speakers.</summary>
    public bool IsUsual => UsualName == name;

    /// <summary>How long it takes until a sound that starts now is heard.</summary>
    public float LatencySeconds
    {
        get
        {
            lock (gate) return isClosed ? 0 : (float)(Ask(OpenAl.Delay) / Nanoseconds);
        }
    }

    private static string UsualName => Marshal.PtrToStringUTF8(OpenAl.GetText(0, OpenAl.Devices)) ?? "";

    /// <summary>Opens the system's default speakers; null where there are none.</summary>
    public static Speakers? Open()
    {
        var device = OpenAl.OpenDevice(0);
        if (device == 0) return null;
        var context = OpenAl.CreateContext(device, [OpenAl.HasLimiter, 1, 0]);
        if (context != 0 && OpenAl.UseContext(context) != 0) return new Speakers(device, context);
        _ = OpenAl.CloseDevice(device);
        return null;
    }

    /// <summary>Pauses or resumes all sounds.</summary>
    public void Hold(bool isHeld)
    {
        lock (gate)
        {
            if (isClosed) return;
            if (isHeld) OpenAl.Hold(device);
            else OpenAl.GoOn(device);
        }
    }

    /// <summary>Plays a short sound; null when so many sound that one more makes no difference.</summary>
    public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, SoundFit fit = default)
    {
        var sound = Find(clip);
        if (Take() is not (> 0 and var source)) return null;
        SetVolume(source, volume);
        lock (gate)
        {
            if (isClosed) return null;
            OpenAl.Set(source, OpenAl.Looping, isLooping ? 1 : 0);
            OpenAl.Set(source, OpenAl.SoundOf, (int)sound);
            OpenAl.Set(source, OpenAl.Pitch, fit.Speed);
            if (fit.Delay > 0 && playAt != null) playAt(source, Ask(OpenAl.Time) + (long)(fit.Delay * Nanoseconds));
            else OpenAl.Play(source);
        }
        return new EffectVoice(this, source);
    }

    /// <summary>A source that nobody uses, or 0.</summary>
    public uint Take()
    {
        lock (gate)
        {
            if (isClosed) return 0;
            if (free.TryPop(out var source)) return source;
            if (sources.Count == Most) return 0;
            OpenAl.MakeSources(1, out source);
            if (OpenAl.TakeError() != 0) return 0;
            sources.Add(source);
            return source;
        }
    }

    /// <summary>Silences a source and gives it back.</summary>
    public void Release(uint source)
    {
        lock (gate)
        {
            if (isClosed) return;
            OpenAl.Stop(source);
            while (TakePlayed(source)) { }
            OpenAl.Set(source, OpenAl.SoundOf, 0);
            free.Push(source);
        }
    }

    /// <summary>Adds the next part of what a source plays.</summary>
    public void Add(uint source, ReadOnlySpan<byte> samples, int channels, int rate)
    {
        lock (gate)
        {
            if (isClosed) return;
            var sound = Make(samples, channels, rate);
            OpenAl.Queue(source, 1, sound);
        }
    }

    /// <summary>Removes a part that has been played.</summary>
    public bool TakePlayed(uint source)
    {
        lock (gate)
        {
            if (isClosed) return false;
            OpenAl.Ask(source, OpenAl.Processed, out var played);
            if (played == 0) return false;
            OpenAl.Unqueue(source, 1, out var sound);
            OpenAl.DeleteSounds(1, sound);
            return true;
        }
    }

    public void Pause(uint source)
    {
        lock (gate)
            if (!isClosed) OpenAl.Pause(source);
    }

    public void Play(uint source)
    {
        lock (gate)
            if (!isClosed) OpenAl.Play(source);
    }

    public void SetVolume(uint source, float volume)
    {
        lock (gate)
            if (!isClosed) OpenAl.Set(source, OpenAl.Gain, volume);
    }

    public bool IsPlaying(uint source)
    {
        lock (gate)
        {
            if (isClosed) return false;
            OpenAl.Ask(source, OpenAl.State, out var state);
            return state == OpenAl.Playing;
        }
    }

    /// <summary>How many seconds of the parts in a source's queue have been heard by now.</summary>
    public double PlaceOf(uint source)
    {
        lock (gate)
        {
            if (isClosed) return 0;
            var answers = stackalloc double[2];
            OpenAl.Ask(source, OpenAl.Place, answers);
            return answers[0] - answers[1];
        }
    }

    /// <summary>The device's number of a short sound, which is sent there once and kept.</summary>
    private uint Find(SoundClip clip)
    {
        lock (gate)
        {
            if (clip.DeviceSound is KeptSound kept && kept.Speakers == this) return kept.Id;
            if (isClosed) return 0;
            var sound = Make(clip.Samples, clip.Channels, clip.SampleRate);
            clip.DeviceSound = new KeptSound(this, sound);
            clip.ReleaseSamples();
            return sound;
        }
    }

    public void Dispose()
    {
        lock (gate) isClosed = true;
        _ = OpenAl.UseContext(0);
        OpenAl.DestroyContext(context);
        _ = OpenAl.CloseDevice(device);
    }

    private long Ask(int what)
    {
        OpenAl.Ask(device, what, 1, out long answer);
        return answer;
    }

    private static uint Make(ReadOnlySpan<byte> samples, int channels, int rate)
    {
        OpenAl.MakeSounds(1, out var sound);
        OpenAl.Fill(sound, channels == 2 ? OpenAl.Stereo : OpenAl.Mono, samples, samples.Length, rate);
        return sound;
    }

    private void Delete(uint sound)
    {
        lock (gate)
        {
            if (isClosed) return;
            // What is being played can't be deleted.
            foreach (var source in sources)
            {
                OpenAl.Ask(source, OpenAl.SoundOf, out var played);
                if (played != sound) continue;
                OpenAl.Stop(source);
                OpenAl.Set(source, OpenAl.SoundOf, 0);
            }
            OpenAl.DeleteSounds(1, sound);
        }
    }

    private sealed record KeptSound(Speakers Speakers, uint Id) : IDisposable
    {
        public void Dispose() => Speakers.Delete(Id);
    }
}
