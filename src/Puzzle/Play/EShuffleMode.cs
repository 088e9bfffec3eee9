namespace GameLib.Puzzle;

/// <summary>What happens to a board without a possible move.</summary>
public enum EShuffleMode
{
    /// <summary>The board is dealt anew every time.</summary>
    Infinite,

    /// <summary>The board is dealt anew while lives are left.</summary>
    Limit,

    /// <summary>The board freezes, which costs score.</summary>
    None,
}
