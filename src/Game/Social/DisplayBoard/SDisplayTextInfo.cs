namespace GameLib.Social;

/// <summary>A text on the billboard, and whose it is.</summary>
public readonly record struct SDisplayTextInfo(string nick, string text, byte textColorIdx);
