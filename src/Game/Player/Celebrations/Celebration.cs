namespace GameLib.Player;

/// <summary>The kinds of celebrations, in the order in which they are shown: what a player wants to know most comes first.</summary>
public enum Celebration
{
    /// <summary>What the previous celebration has brought, such as the rewards of a new level.</summary>
    Sequel,

    Reward,
    FashionPoints,
    Level,
    FashionLevel,
    Collection,

    /// <summary>The result of a match from which the player was cut off. It comes last, since it is seldom a reason to celebrate.</summary>
    Missed,
}
