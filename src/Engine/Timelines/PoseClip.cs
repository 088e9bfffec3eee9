namespace GameLib.Engine;

/// <summary>Moves a figure by a motion, in place of what its animator plays.</summary>
/// <param name="Motion">The name of the motion, for which the animator may have another.</param>
public sealed record PoseClip(string Motion) : Clip
{
    public float Speed { get; init; } = 1;

    protected internal override void Apply(SceneObject target, float time)
    {
        if (time < End && target.GetBelow<Animator>() is { } animator && animator.FindClip(Motion) is { } motion)
            animator.Hold(motion, (time - Start) * Speed);
    }
}
