namespace GameLib.Wire;

/// <summary>Battle royals won, and players put out in them.</summary>
public record struct SBattleRoyalRecord(int win, int ko);
