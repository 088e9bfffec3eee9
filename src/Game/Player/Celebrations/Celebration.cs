namespace GameLib.Player;

/// <summary>What is celebrated, in the order in which a player wants to know it.</summary>
public enum Celebration
{
    /// <summary>What the last number has brought, such as the rewards of a new level.</summary>
    Sequel,

    Reward,
    FashionPoints,
    Level,
    FashionLevel,
    Collection,

    /// <summary>A match that ended without the player, which is seldom a reason to celebrate.</summary>
    Missed,
}
