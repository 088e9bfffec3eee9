namespace GameLib.Puzzle;

/// <summary>The fates of a board without a move.</summary>
public enum EShuffleMode
{
    /// <summary>The board is dealt anew every time.</summary>
    Infinite,

    /// <summary>The board is dealt anew while lives are left.</summary>
    Limit,

    /// <summary>The board freezes, which costs score.</summary>
    None,
}
