using R3;

namespace GameLib.Engine;

/// <summary>
/// Shows a timeline with the objects that are bound to its tracks by name; unbound names are looked for below the
/// player's own object.
/// </summary>
public sealed class TimelinePlayer : Component, IUpdated, IPlayable
{
    private readonly Dictionary<string, SceneObject> bound = [];
    private Subject<TimelinePlayer>? stops;
    private Subject<string>? signals;

    /// <summary>The objects bound to the tracks of the present timeline.</summary>
    private SceneObject?[] targets = [];

    private float time;
    private int showing;

    /// <summary>Setting another timeline stops the present one.</summary>
    public Timeline? Timeline
    {
        get;
        set
        {
            if (field == value) return;
            Stop();
            (field, time) = (value, 0);
        }
    }

    public bool PlaysOnShow { get; set; }

    /// <summary>Whether it also plays while the game's time stands still.</summary>
    public bool IsRealTime { get; set; }

    public bool IsLooping { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Where it pauses by itself, in seconds, however slow the frames are; null for nowhere.</summary>
    public float? PausesAt { get; set; }

    public float Length => Timeline?.Length ?? 0;

    /// <summary>In seconds from the beginning. Setting it jumps there without the sounds and signals in between.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Length);
            if (!IsPlaying) return;
            Prepare();
            Apply();
        }
    }

    /// <summary>True from <see cref="Play"/> to the end, also while paused.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Fires at the natural end and on <see cref="Stop"/>, but not when paused, hidden or destroyed.</summary>
    public Observable<TimelinePlayer> Stops => Stream(ref stops);

    /// <summary>The name of each signal at its time.</summary>
    public Observable<string> Signals => Stream(ref signals);

    /// <summary>Binds an object to every track with this name.</summary>
    public TimelinePlayer Bind(string track, SceneObject? target)
    {
        if (target == null) bound.Remove(track);
        else bound[track] = target;
        if (IsPlaying) FindTargets();
        return this;
    }

    public TimelinePlayer OnStop(Action action)
    {
        Stops.Subscribe(action, static (_, run) => run());
        return this;
    }

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        if (Timeline == null) return;
        if (IsPlaying) Halt();
        (IsPlaying, IsPaused) = (true, false);
        showing++;
        FindTargets();
        Time = 0;
        Begin(-1);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        if (!IsPlaying) return;
        Halt();
        stops?.OnNext(this);
    }

    void IUpdated.Update()
    {
        if (!IsPlaying || IsPaused) return;
        var before = time;
        time = Math.Clamp(time + (IsRealTime ? World.Clock.RealDelta : World.Clock.Delta) * Speed, 0, Length);
        var isHeld = PausesAt is { } hold && before < hold && time >= hold;
        if (isHeld) time = PausesAt!.Value;
        Apply();
        var current = showing;
        Begin(before);
        // A signal may have stopped the timeline or started another.
        if (!IsPlaying || showing != current) return;
        if (isHeld) Pause();
        if (isHeld || time < Length) return;
        if (IsLooping)
        {
            Play();
            return;
        }
        IsPlaying = false;
        stops?.OnNext(this);
    }

    internal void Raise(string signal) => signals?.OnNext(signal);

    protected override void OnShow()
    {
        if (PlaysOnShow) Play();
    }

    protected override void OnHide()
    {
        if (IsPlaying) Halt();
    }

    private void FindTargets()
    {
        var tracks = Timeline!.Tracks;
        if (targets.Length != tracks.Length) targets = new SceneObject?[tracks.Length];
        for (var i = 0; i < tracks.Length; i++)
            targets[i] = bound.TryGetValue(tracks[i].Name, out var target) ? target : Object.Find(tracks[i].Name);
    }

    /// <summary>Goes from the last clip to the first, so that an object with several clips is prepared for the earliest.</summary>
    private void Prepare()
    {
        for (var i = targets.Length - 1; i >= 0; i--)
        {
            for (var j = Timeline!.Tracks[i].Clips.Length - 1; j >= 0; j--)
            {
                if (targets[i].Live() is { } target)
                    Timeline.Tracks[i].Clips[j].Prepare(target);
            }
        }
    }

    private void Apply()
    {
        for (var i = 0; i < targets.Length; i++)
        {
            if (targets[i].Live() is not { } target) continue;
            bool? isShown = null;
            foreach (var clip in Timeline!.Tracks[i].Clips)
            {
                if (clip is ShowClip show) isShown = isShown == true || show.Covers(time, Length);
                else if (time >= clip.Start) clip.Apply(target, time);
            }
            if (isShown is { } shown) target.IsShown = shown;
        }
    }

    /// <summary>Begins the clips that start between a moment and now.</summary>
    private void Begin(float before)
    {
        var (current, timeline) = (showing, Timeline!);
        for (var i = 0; i < timeline.Tracks.Length; i++)
        {
            foreach (var clip in timeline.Tracks[i].Clips)
            {
                if (clip.Start > before && clip.Start <= time) clip.Begin(this, targets[i].Live());
                if (!IsPlaying || showing != current) return;
            }
        }
    }

    private void SetPaused(bool isPaused)
    {
        if (!IsPlaying || IsPaused == isPaused) return;
        IsPaused = isPaused;
        for (var i = 0; i < targets.Length; i++)
        {
            if (targets[i].Live() is { } target)
            {
                foreach (var clip in Timeline!.Tracks[i].Clips)
                    clip.Pause(target, isPaused);
            }
        }
    }

    private void Halt()
    {
        (IsPlaying, IsPaused) = (false, false);
        for (var i = 0; i < targets.Length; i++)
        {
            if (targets[i].Live() is { } target)
            {
                foreach (var clip in Timeline!.Tracks[i].Clips)
                    clip.Halt(target);
            }
        }
    }
}
