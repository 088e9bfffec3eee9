namespace GameLib;

/// <summary>A reward or a price.</summary>
/// <param name="giftType">The server's code of the kind.</param>
/// <param name="giftValue">How much, or the id of a part, motion or blueprint.</param>
/// <param name="src">Where it came from.</param>
public record struct SObtain(int giftType, int giftValue, int src);
