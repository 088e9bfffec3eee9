namespace GameLib.Social;

/// <summary>Whom the player whispers to.</summary>
public readonly record struct STargetTalkerInfo(long sn, string nick, int grade);
