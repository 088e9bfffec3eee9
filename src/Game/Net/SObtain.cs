namespace GameLib;

/// <summary>A reward or a price as the server sends it.</summary>
public struct SObtain
{
    /// <summary>The server's code of the kind.</summary>
    public int giftType;

    /// <summary>How much, or the id of a part, motion or blueprint.</summary>
    public int giftValue;

    /// <summary>Where it came from.</summary>
    public int src;
}
