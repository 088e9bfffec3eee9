using R3;

namespace GameLib.Engine;

/// <summary>
/// Moves the <see cref="Rig"/> on or below its object as a controller says. Whoever listens is told which states are entered and
/// left; a <see cref="MotionEvent"/> of a clip is sent to the object as a message.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    /// <summary>The share by which a dance may speed up or slow down to meet the beat.</summary>
    private const double Steering = 0.2;

    private const float SwapFade = 0.12f;

    private readonly Dictionary<string, MotionClip?> overrides = [];
    private readonly Dictionary<string, int> numbers = [];
    private readonly HashSet<string> triggers = [];
    private readonly Dictionary<MotionClip, MotionPlayback> playbacks = [];
    private Subject<string>? entered, left;
    private Rig rig = null!;
    private BonePose[] pose = [], shown = [];
    private PoseFade fade = null!;
    private AnimatorState? state;
    private MotionClip? clip, held;
    private float frame, heldFrame;
    private double lastBeat;
    private bool hasPose, isReplaced, isLed;

    /// <summary>Setting it starts the controller's first state.</summary>
    public AnimatorController? Controller
    {
        get;
        set
        {
            field = value;
            state = null;
            triggers.Clear();
            numbers.Clear();
        }
    }

    /// <summary>Finds the clips that the controller names.</summary>
    public Func<string, MotionClip?> Clips { get; set; } = static _ => null;

    /// <summary>The beats of the music so far, for clips whose length is given in beats. Without it a beat takes half a second.</summary>
    public Func<double>? Beat { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Whether it also plays while the game's time stands still.</summary>
    public bool IsRealTime { get; set; }

    private float Delta => IsRealTime ? World.Clock.RealDelta : World.Clock.Delta;

    /// <summary>The name of the state that plays, or an empty one.</summary>
    public string State => state?.Name ?? "";

    public MotionClip? Clip => held ?? clip;

    public Observable<string> Entered => Stream(ref entered);

    public Observable<string> Left => Stream(ref left);

    public void SetTrigger(string name)
    {
        if (Controller is { } led && !led.Triggers.Contains(name)) Missing.Tell($"trigger \"{name}\" among {string.Join(", ", led.Triggers)}");
        triggers.Add(name);
    }

    public void ResetTrigger(string name) => triggers.Remove(name);

    public int this[string number]
    {
        get => numbers.GetValueOrDefault(number);
        set => numbers[number] = value;
    }

    /// <summary>Whether a state of the controller plays a clip under that name.</summary>
    public bool Uses(string clipName) => Controller != null && Array.Exists(Controller.States, s => s.Clip == clipName);

    /// <summary>
    /// Plays another clip wherever the controller names this one; null restores the original. If the clip is playing, the other one goes on
    /// from the same moment.
    /// </summary>
    public void Replace(string clipName, MotionClip? by)
    {
        if (by == null) overrides.Remove(clipName);
        else overrides[clipName] = by;
        isReplaced = true;
    }

    /// <summary>The clip that is played under a name, which may be a replacement.</summary>
    public MotionClip? FindClip(string name) => overrides.TryGetValue(name, out var other) ? other : Clips(name);

    /// <summary>
    /// Shows a moment of a clip in this frame, in place of what the controller plays, as films do. Without a controller, the clip goes on
    /// by itself while the film waits.
    /// </summary>
    /// <param name="film">The clip.</param>
    /// <param name="seconds">The moment.</param>
    /// <param name="fadeSeconds">How long the figure takes to get there from its last pose.</param>
    public void Hold(MotionClip film, float seconds, float fadeSeconds = 0)
    {
        var isNew = film != held;
        (held, isLed) = (film, true);
        heldFrame = seconds * film.FramesPerSecond;
        heldFrame = film.IsLooping ? heldFrame % film.Length : MathF.Min(heldFrame, film.Length);
        if (isNew && hasPose) Blend(film, heldFrame, fadeSeconds);
    }

    /// <summary>Enters the state of another animator with the same controller, at the same moment of its clip.</summary>
    public void Join(Animator other, float fadeSeconds)
    {
        if (FindState(other.State) is not { } shared) return;
        Enter(shared, fadeSeconds, other.frame);
        lastBeat = other.lastBeat;
    }

    public void Animate()
    {
        if (!TryGetRig()) return;
        var before = frame;
        var playing = clip;
        var isRound = Advance();
        if (playing != null && playing == clip) Tell(playing, before, isRound);
        ChooseState(isRound);
        Show();
    }

    private bool TryGetRig()
    {
        if (rig.Live() != null) return true;
        rig = Object.GetBelow<Rig>()!;
        if (rig == null) return false;
        pose = new BonePose[rig.Bones.Count];
        shown = new BonePose[rig.Bones.Count];
        fade = new PoseFade(rig.Bones.Count);
        return true;
    }

    /// <summary>Moves on in time; true when the clip, or a round of it, has ended.</summary>
    private bool Advance()
    {
        if (state == null) return false;
        if (isReplaced && FindClip(state.Clip) is var current && current != clip) Use(current, SwapFade);
        isReplaced = false;
        if (clip == null) return true;
        frame += Step(clip);
        if (frame < clip.Length) return false;
        frame = clip.IsLooping ? frame % clip.Length : clip.Length;
        return true;
    }

    /// <summary>By how many frames of the clip this frame of the game advances it.</summary>
    private float Step(MotionClip current)
    {
        var speed = Speed * state!.Speed;
        if (current.Beats <= 0 || Beat == null) return Delta * speed * current.FramesPerSecond;
        var now = Beat();
        var beats = now - lastBeat;
        // Waits for the nearest beat, which may still be to come.
        if (beats is < 0 and >= -0.5) return 0;
        lastBeat = now;
        var frames = current.Length / current.Beats;
        // The music has changed: the dance goes on from where it is and adapts to the new beat gradually.
        if (beats is < 0 or > 4) return 0;
        var late = speed == 1 ? now - frame / frames - beats : 0;
        late -= Math.Round(late);
        return (float)(beats * speed + Math.Clamp(late, -beats * Steering, beats * Steering)) * frames;
    }

    private void Tell(MotionClip playing, float before, bool isRound)
    {
        foreach (var moment in playing.Events)
        {
            var isPassed = moment.Frame > before && (moment.Frame <= frame || isRound) || isRound && playing.IsLooping && moment.Frame <= frame;
            if (isPassed) Object.Send(moment);
        }
    }

    private void ChooseState(bool isRound)
    {
        if (Controller == null || Controller.States.Length == 0) return;
        if (state == null)
        {
            Enter(Controller.States[0], 0);
            return;
        }
        foreach (var way in Controller.Transitions)
        {
            if (!IsOpen(way, isRound) || FindState(way.To) is not { } next) continue;
            if (way.Trigger != null) triggers.Remove(way.Trigger);
            Enter(next, way.Fade);
            return;
        }
    }

    private AnimatorState? FindState(string name)
    {
        foreach (var one in Controller!.States)
        {
            if (one.Name == name)
                return one;
        }
        return null;
    }

    private bool IsOpen(AnimatorTransition way, bool isRound)
    {
        if (way.From != null && way.From != state!.Name || way.AtEnd && !isRound || way.AtStop && (!isRound || clip is { IsLooping: true })) return false;
        if (way.Trigger != null && !triggers.Contains(way.Trigger)) return false;
        // Parameters keep their values, so without this check a transition from any state would enter the same state again each frame.
        if (way.From == null && way.Trigger == null && way.To == state!.Name) return false;
        foreach (var (name, value) in way.When)
        {
            if (this[name] != value)
                return false;
        }
        return true;
    }

    private void Enter(AnimatorState next, float seconds, float from = 0)
    {
        var old = state;
        state = next;
        frame = from;
        if (Beat != null) lastBeat = Math.Round(Beat());
        var moves = FindClip(next.Clip);
        // Bands clap on every second beat, and dancers with them: on an odd beat, a dance begins with its own second one.
        if (from == 0 && moves is { Beats: > 1 } && lastBeat % 2 == 1) frame = moves.Length / moves.Beats;
        Use(moves, seconds);
        if (old != null) left?.OnNext(old.Name);
        entered?.OnNext(next.Name);
    }

    private void Use(MotionClip? next, float seconds)
    {
        clip = next;
        if (next == null) return;
        frame = MathF.Min(frame, next.Length);
        // Behind a film the clip isn't seen, so there is nothing to blend.
        if (!isLed) Blend(next, frame, seconds);
    }

    /// <summary>Blends from the shown pose into a moment of a clip.</summary>
    private void Blend(MotionClip next, float at, float seconds)
    {
        if (!hasPose || seconds <= 0)
        {
            fade.Stop();
        }
        else
        {
            Read(next, at);
            fade.Begin(shown, pose, seconds);
        }
    }

    private void Show()
    {
        if (!isLed && held is { } film)
        {
            if (clip == null) Hold(film, heldFrame / film.FramesPerSecond + Delta);
            else held = null;
        }
        if (Clip is not { } playing) return;
        var at = held == null ? frame : heldFrame;
        Read(playing, at);
        foreach (var key in playing.Switches)
        {
            if (key.Frame <= at)
                rig[key.Switch] = key.Value;
        }
        fade.Apply(pose, Delta);
        pose.CopyTo(shown, 0);
        (hasPose, isLed) = (true, false);
        rig.Show(shown);
    }

    private void Read(MotionClip from, float at)
    {
        if (!playbacks.TryGetValue(from, out var playback)) playbacks[from] = playback = new MotionPlayback(from, rig.Skeleton);
        rig.Rest.CopyTo(pose);
        // A looping clip also blends from its last frame to its first.
        playback.Read(Math.Clamp(at, 0, from.IsLooping ? from.FrameCount - 0.001f : from.FrameCount - 1), pose);
    }
}
