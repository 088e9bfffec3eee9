namespace GameLib.Engine;

/// <summary>Moves a figure by a motion, in place of what its animator plays.</summary>
/// <param name="Motion">The name of the motion, for which the animator may have another.</param>
public sealed record PoseClip(string Motion) : Clip
{
    public float Speed { get; init; } = 1;

    /// <summary>A film may begin when this frame's figures have moved already: without a pose of its own they would stand like dolls in it.</summary>
    protected internal override void Begin(TimelinePlayer player, SceneObject? target)
    {
        if (Start > 0 || target?.GetBelow<Animator>() is not { } animator) return;
        Apply(target, player.Time);
        animator.Animate();
    }

    protected internal override void Apply(SceneObject target, float time)
    {
        if (time < End && target.GetBelow<Animator>() is { } animator && animator.FindClip(Motion) is { } motion)
            animator.Hold(motion, (time - Start) * Speed);
    }
}
