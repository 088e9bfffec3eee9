namespace GameLib.Wire;

/// <summary>Battle royals won, and players knocked out in them.</summary>
public record struct SBattleRoyalRecord(int win, int ko);
