namespace GameLib.Engine;

/// <param name="To">The state that follows. It may be the same again when a condition asks for it.</param>
/// <param name="From">The state that is left; null for any.</param>
/// <param name="Fade">Seconds in which one pose flows into the other.</param>
/// <param name="AtEnd">Waits for the clip to end; for one that loops, the end of a round.</param>
public sealed record AnimatorTransition(string To, string? From = null, float Fade = 0.15f, bool AtEnd = false)
{
    /// <summary>Waits for a clip that doesn't loop to end; one that loops goes on.</summary>
    public bool AtStop { get; init; }

    /// <summary>The trigger that opens it, if any.</summary>
    public string? Trigger { get; init; }

    /// <summary>Numbers that parameters must have.</summary>
    public Dictionary<string, int> When { get; init; } = [];
}
