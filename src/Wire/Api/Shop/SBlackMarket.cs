namespace GameLib.Wire;

/// <summary>The state of the black market's list.</summary>
/// <param name="toTs">Until when the list stands.</param>
/// <param name="paid">How many new lists the player has paid for today.</param>
/// <param name="paidResetTs">When that count starts anew.</param>
public record struct SBlackMarket(long toTs, int paid, int paidResetTs);
