using System.Diagnostics;

namespace GameLib.Engine;

/// <summary>
/// The computer's own speakers. When they are lost, or others are chosen, the music moves to the new ones. Where there are none, the game
/// is silent until there are.
/// </summary>
public sealed class SoundDevice : ISoundOutput
{
    /// <summary>How often music is supplied to the speakers.</summary>
    private const int RoundMilliseconds = 100;

    /// <summary>How long the end of the program waits for the speakers.</summary>
    private const int TimeoutMilliseconds = 500;

    /// <summary>How often it checks for other speakers.</summary>
    private const double LookSeconds = 2;

    private readonly Lock gate = new();
    private readonly List<MusicVoice> music = [];
    private readonly AutoResetEvent news = new(false);
    private readonly Thread thread;
    private volatile Speakers? speakers;
    private volatile bool isEnded, isHeld;

    /// <summary>When it last looked for speakers; 0 before the first time.</summary>
    private long looked;

    public SoundDevice()
    {
        thread = new Thread(Run) { IsBackground = true, Name = "Sound" };
        thread.Start();
    }

    /// <summary>Whether all sounds are paused, as while the window is minimised.</summary>
    public bool IsHeld
    {
        set
        {
            if (isHeld == value) return;
            isHeld = value;
            speakers?.Hold(value);
        }
    }

    public float LatencySeconds => speakers?.LatencySeconds ?? 0;

    public ISoundVoice? Start(SoundClip clip, float volume, SoundFit fit) => speakers?.Start(clip, false, volume, fit);

    public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, double from = 0)
    {
        if (clip.Open == null) return speakers?.Start(clip, isLooping, volume);
        var voice = new MusicVoice(clip, isLooping, from) { Volume = volume };
        lock (gate) music.Add(voice);
        news.Set();
        return voice;
    }

    public void Dispose()
    {
        isEnded = true;
        news.Set();
        thread.Join(TimeoutMilliseconds);
    }

    private void Run()
    {
        AlsaMessages.Silence();
        while (!isEnded)
        {
            try
            {
                FollowSpeakers();
                Feed();
            }
            catch (Exception exception)
            {
                Log.Error("The sound", exception);
            }
            news.WaitOne(RoundMilliseconds);
        }
        speakers?.Dispose();
    }

    private void FollowSpeakers()
    {
        if (speakers is { IsThere: false }) Close();
        // Checked less often than music is supplied, since asking the system takes longer.
        if (looked > 0 && Stopwatch.GetElapsedTime(looked).TotalSeconds < LookSeconds) return;
        if (speakers is { IsUsual: false }) Close();
        if (speakers == null)
        {
            speakers = Speakers.Open();
            if (isHeld) speakers?.Hold(true);
            if (speakers == null && looked == 0) Log.Warning("There are no speakers. The game stays silent until there are.");
            if (speakers != null && looked > 0) Log.Info("The sound goes on with other speakers.");
        }
        looked = Stopwatch.GetTimestamp();
    }

    private void Close()
    {
        var lost = speakers;
        speakers = null;
        lost?.Dispose();
        // Looks again at once, since other speakers may be there already.
        looked = 1;
    }

    private void Feed()
    {
        MusicVoice[] voices;
        lock (gate) voices = [.. music];
        foreach (var voice in voices)
        {
            if (voice.Feed(speakers)) continue;
            lock (gate) music.Remove(voice);
        }
    }
}
