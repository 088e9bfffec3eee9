using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <summary>Something that happens on a track from a moment on, for a while.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "kind")]
[JsonDerivedType(typeof(ShowClip), "show")]
[JsonDerivedType(typeof(MoveClip), "move")]
[JsonDerivedType(typeof(PoseClip), "pose")]
[JsonDerivedType(typeof(SoundCue), "sound")]
[JsonDerivedType(typeof(PlayCue), "play")]
[JsonDerivedType(typeof(SignalCue), "signal")]
public abstract record Clip
{
    /// <summary>In seconds from the start of the timeline.</summary>
    public float Start { get; init; }

    public virtual float Length { get; init; }

    [JsonIgnore]
    public float End => Start + Length;

    /// <summary>Brings the target to the state in which it waits for the clip.</summary>
    protected internal virtual void Prepare(SceneObject target) { }

    /// <summary>Puts the target into its state at a time after the start, also after the end.</summary>
    protected internal virtual void Apply(SceneObject target, float time) { }

    /// <summary>Runs once when the time passes the start. The target is null where nothing is bound.</summary>
    protected internal virtual void Begin(TimelinePlayer player, SceneObject? target) { }

    /// <summary>Called when the timeline pauses or resumes, for clips that have started something which plays by itself.</summary>
    protected internal virtual void Pause(SceneObject target, bool isPaused) { }

    /// <summary>Called when the timeline is stopped or hidden before its end.</summary>
    protected internal virtual void Halt(SceneObject target) { }
}
