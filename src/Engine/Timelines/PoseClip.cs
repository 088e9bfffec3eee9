namespace GameLib.Engine;

/// <summary>Moves a figure by a motion, in place of what its animator plays.</summary>
/// <param name="Motion">The name of the motion. The animator may play a replacement.</param>
public sealed record PoseClip(string Motion) : Clip
{
    public float Speed { get; init; } = 1;

    /// <summary>How long the figure takes to get from its last pose into the motion, in seconds.</summary>
    public float Fade { get; init; }

    /// <summary>A timeline may begin after this frame's figures have been animated; without a pose they would show their rest pose for a frame.</summary>
    protected internal override void Begin(TimelinePlayer player, SceneObject? target)
    {
        if (Start > 0 || target?.GetBelow<Animator>() is not { } animator) return;
        Apply(target, player.Time);
        animator.Animate();
    }

    protected internal override void Apply(SceneObject target, float time)
    {
        if (time < End && target.GetBelow<Animator>() is { } animator && animator.FindClip(Motion) is { } motion)
            animator.Hold(motion, (time - Start) * Speed, Fade);
    }
}
