namespace GameLib.Puzzle;

/// <summary>The look of a normal block, which breaks in more than one way.</summary>
public sealed class NormProperty : BlockProperty
{
    /// <summary>Played when the block is merged into a new bomb.</summary>
    public string synthFxName { get; init; } = "";

    /// <summary>Played when anything but a match removes the block.</summary>
    public string bombedFxName { get; init; } = "";
}
