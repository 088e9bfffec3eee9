namespace GameLib.Wire;

/// <summary>The black market's list: until when it stands, how many were paid for, and when that count starts anew.</summary>
public record struct SBlackMarket(long toTs, int paid, int paidResetTs);
