namespace GameLib.Puzzle;

/// <summary>How a hit comes.</summary>
public enum HitType
{
    None,
    /// <summary>From a matched block, or one next to it.</summary>
    FromMatching,
    /// <summary>From a bomb's blast.</summary>
    FromBombing,
    /// <summary>From an item of the player.</summary>
    ByItem,
    /// <summary>From the rainbow bomb.</summary>
    Absolute,
}
