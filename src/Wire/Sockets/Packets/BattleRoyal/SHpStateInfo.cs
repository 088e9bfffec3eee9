namespace GameLib.Wire;

/// <summary>A player's lives and obstacles, and who attacked last: the player itself when nobody did.</summary>
public sealed record SHpStateInfo(long Sn, byte Life, byte Box, long Attacker) : IWireArray;
