namespace GameLib;

/// <summary>What becomes of a board without a move.</summary>
public enum EShuffleMode
{
    /// <summary>It is dealt anew every time.</summary>
    Infinite,

    /// <summary>It is dealt anew while lives are left.</summary>
    Limit,

    /// <summary>It freezes, which costs score.</summary>
    None,
}
