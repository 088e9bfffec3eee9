namespace GameLib.Wire;

/// <summary>A player's place in a battle, who knocked the player out, and whom the player knocked out.</summary>
public sealed record SBattleRoyalResultInfo(long Sn, byte Rank, uint SurviveSec, long Killer, long[]? Kill) : IWireArray;
