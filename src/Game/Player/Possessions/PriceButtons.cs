namespace GameLib.Player;

public static class PriceButtons
{
    /// <summary>
    /// Adds a button that shows a price. Set it with <see cref="PriceButton.Set"/>, or with <see cref="PriceButton.SetFor"/> if it may
    /// change.
    /// </summary>
    /// <param name="parent">The parent in the interface.</param>
    /// <param name="isOnlyForSolvent">Whether a tap does nothing but shake the price while the player can't pay.</param>
    public static PriceButton AddPriceButton(this IUi parent, bool isOnlyForSolvent = false) =>
        parent.AddPart(new PriceButton { IsOnlyForSolvent = isOnlyForSolvent });
}
