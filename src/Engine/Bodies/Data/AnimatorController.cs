namespace GameLib.Engine;

/// <summary>
/// Which clips an <see cref="Animator"/> plays one after another. Written as JSON: states, and the ways from one to the next.
/// </summary>
public sealed record AnimatorController
{
    /// <summary>The controller begins with the first state.</summary>
    public AnimatorState[] States { get; init; } = [];

    /// <summary>Tried in order; the first that is open is taken. If none is open when a clip ends, the clip stays on its last frame.</summary>
    public AnimatorTransition[] Transitions { get; init; } = [];

    /// <summary>Names that are set once and used up by the transition that they open. All other parameters are whole numbers, at first 0.</summary>
    public string[] Triggers { get; init; } = [];
}
