/*
 * Calls Play once on each IPlayable component of the target as the clip begins; without a target,
 * nothing happens.
 */
namespace GameLib.Engine;

/// <summary>Starts everything playable on the target.</summary>
public sealed record PlayCue : Clip
{
    protected internal override void Begin(TimelinePlayer player, SceneObject? target)
    {
        for (var i = 0; target != null && i < target.Components.Count; i++) (target.Components[i] as IPlayable)?.Play();
    }
}
