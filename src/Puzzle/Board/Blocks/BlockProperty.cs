namespace GameLib.Puzzle;

/// <summary>One look of a block: what it shows with a certain number of hit points left.</summary>
public class BlockProperty : Component
{
    public required Sprite spriteRenderer { get; init; }

    /// <summary>The material that comes back after the look was greyed out or made to glow.</summary>
    public Material? originalMaterial { get; init; }

    /// <summary>The effect played when this look is destroyed; for a normal block, when a match removes it.</summary>
    public string destroyFxName { get; init; } = "";
}
