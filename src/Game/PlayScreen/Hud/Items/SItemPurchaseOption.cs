namespace GameLib.PlayScreen;

/// <summary>A pack of an item that is for sale.</summary>
/// <param name="num">How many are in it.</param>
/// <param name="discount">In percent, as the player is told.</param>
public readonly record struct SItemPurchaseOption(int num, int discount);
