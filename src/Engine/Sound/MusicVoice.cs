using System.Diagnostics;

namespace GameLib.Engine;

/// <summary>
/// A long piece, unpacked a little ahead of what is heard. Where there are no speakers its time passes all the same, and
/// when some come it goes on from there.
/// </summary>
/// <param name="from">Where it begins, in seconds.</param>
internal sealed class MusicVoice(SoundClip clip, bool isLooping, double from) : ISoundVoice
{
    /// <summary>The length of the parts in which music is unpacked.</summary>
    private const double PartSeconds = 0.25;

    /// <summary>How far ahead music is unpacked: longer than any pause that the computer makes.</summary>
    private const double AheadSeconds = 2;

    /// <summary>Errors of the time below this are corrected little by little, so that those who dance to the music don't tremble.</summary>
    private const double JumpSeconds = 0.06;

    private const double Smoothing = 0.1;

    /// <summary>How exactly a piece must continue when it moves to other speakers.</summary>
    private const double ExactSeconds = 0.005;

    private readonly Lock gate = new();
    private readonly Queue<double> parts = [];
    private readonly byte[] part = new byte[Size(clip, PartSeconds)];
    private MusicReader? reader;
    private Speakers? speakers;
    private uint source;

    /// <summary>The end of the parts that have been played and removed, in seconds from the beginning.</summary>
    private double played;

    /// <summary>The place that the player hears now, in seconds from the beginning.</summary>
    private double heard = from;

    private long asked = Stopwatch.GetTimestamp();
    private float volume;
    private bool isSilent, isRead, isPaused, isStopped, isBroken;

    public double? Heard
    {
        get
        {
            lock (gate) return Follow();
        }
    }

    public float Volume
    {
        set
        {
            if (volume == value) return;
            volume = value;
            lock (gate) speakers?.SetVolume(source, value);
        }
    }

    public void Pause()
    {
        lock (gate)
        {
            Follow();
            isPaused = true;
            speakers?.Pause(source);
        }
    }

    public void Resume()
    {
        lock (gate)
        {
            Follow();
            isPaused = false;
            if (parts.Count > 0) speakers?.Play(source);
        }
    }

    public void Stop()
    {
        lock (gate)
        {
            isStopped = true;
            speakers?.Release(source);
            speakers = null;
        }
    }

    /// <summary>Keeps the speakers supplied. The thread of the sound calls it again and again.</summary>
    /// <param name="present">The speakers that are there now.</param>
    /// <returns>False once the piece has been stopped.</returns>
    public bool Feed(Speakers? present)
    {
        try
        {
            if (!isBroken && (present != speakers || present == null && !isSilent)) MoveTo(present);
            while (Unpack() is { } length) Add(length);
        }
        catch (Exception exception)
        {
            Log.Warning($"The music {clip.Name} can't be played: {exception.Message}");
            GiveUp();
        }
        lock (gate) return !isStopped;
    }

    private static int Size(SoundClip clip, double seconds) => (int)(seconds * clip.SampleRate) * clip.Channels * sizeof(short);

    private void MoveTo(Speakers? present)
    {
        lock (gate)
        {
            if (isStopped) return;
            Follow();
            isSilent = present == null || heard > 0;
            speakers = null;
            parts.Clear();
        }
        if (present?.Take() is not (> 0 and var taken)) return;
        var isUsed = false;
        try
        {
            reader = clip.Open!();
            var at = reader.Seek(Heard!.Value % clip.Seconds);
            // The music has gone on while the reader was opened.
            for (var left = 0d; (left = Heard!.Value % clip.Seconds - at) > ExactSeconds;)
                at += reader.Read(part.AsSpan(0, Size(clip, Math.Min(left, PartSeconds))), isLooping) * PartSeconds / part.Length;
            lock (gate)
            {
                isRead = false;
                played = heard - heard % clip.Seconds + at;
                if (isStopped) return;
                isUsed = true;
                (speakers, source) = (present, taken);
                present.SetVolume(taken, volume);
            }
        }
        finally
        {
            if (!isUsed) present.Release(taken);
        }
    }

    /// <summary>Releases the speakers. From now on the time of the piece passes without a sound.</summary>
    private void GiveUp()
    {
        lock (gate)
        {
            Follow();
            speakers?.Release(source);
            speakers = null;
            (isSilent, isBroken) = (true, true);
        }
    }

    /// <summary>Unpacks the next part and returns its size; null if none is needed yet.</summary>
    private int? Unpack()
    {
        lock (gate)
        {
            if (speakers == null) return null;
            while (parts.Count > 0 && speakers.TakePlayed(source)) played += parts.Dequeue();
            if (isRead || parts.Count * PartSeconds >= AheadSeconds) return null;
        }
        var size = reader!.Read(part, isLooping);
        isRead = size < part.Length;
        return size;
    }

    private void Add(int size)
    {
        lock (gate)
        {
            if (speakers == null || size == 0) return;
            speakers.Add(source, part.AsSpan(0, size), clip.Channels, clip.SampleRate);
            parts.Enqueue(size * PartSeconds / part.Length);
            if (!isPaused && !speakers.IsPlaying(source)) speakers.Play(source);
        }
    }

    /// <summary>Updates and returns the place that is heard now. The speakers report it in steps, and the clock fills the gaps between them.</summary>
    private double Follow()
    {
        var passed = Stopwatch.GetElapsedTime(asked).TotalSeconds;
        asked = Stopwatch.GetTimestamp();
        if (isPaused) return heard;
        if (speakers == null) return heard += isSilent ? passed : 0;
        // At its end the piece is over for the speakers a little before it has been heard.
        if (!speakers.IsPlaying(source)) return heard += isRead ? passed : 0;
        var error = played + speakers.PlaceOf(source) - heard - passed;
        return heard = Math.Max(0, heard + passed + (Math.Abs(error) > JumpSeconds ? error : error * Smoothing));
    }
}
