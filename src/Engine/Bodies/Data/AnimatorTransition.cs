namespace GameLib.Engine;

/// <param name="To">The state to enter. It may be the one that is left, but if <paramref name="From"/> is null, only with a <see cref="Trigger"/>.</param>
/// <param name="From">The state to leave; null for any.</param>
/// <param name="Fade">Seconds in which one pose flows into the other.</param>
/// <param name="AtEnd">Whether to wait for the clip to end, or a looping one to finish its round.</param>
public sealed record AnimatorTransition(string To, string? From = null, float Fade = 0.15f, bool AtEnd = false)
{
    /// <summary>Whether to wait for the clip to end, which a looping one never does.</summary>
    public bool AtStop { get; init; }

    /// <summary>The trigger that opens it, if any.</summary>
    public string? Trigger { get; init; }

    /// <summary>The values that parameters must have for the transition to open.</summary>
    public Dictionary<string, int> When { get; init; } = [];
}
