namespace GameLib.PlayScreen;

/// <summary>A pack of an item that is for sale.</summary>
/// <param name="num">How many are in it.</param>
/// <param name="discount">The discount that the player is shown, in percent.</param>
public readonly record struct SItemPurchaseOption(int num, int discount);
