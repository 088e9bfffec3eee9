namespace GameLib.Wire;

/// <summary>An attack in a battle.</summary>
public sealed record SAttackInfo(long Fr, long To, byte Match, byte Skill, byte Life, byte Box, byte PowerLv) : IWireArray;
