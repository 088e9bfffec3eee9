namespace GameLib.Player;

public static class PriceButtons
{
    /// <summary>A button with a price that may change; say <see cref="PriceButton.Set"/> or <see cref="PriceButton.SetFor"/>.</summary>
    /// <param name="parent">The parent in the interface.</param>
    /// <param name="isOnlyForSolvent">Whether a tap does nothing but shake the price while the player can't pay.</param>
    public static PriceButton AddPriceButton(this IUi parent, bool isOnlyForSolvent = false) =>
        parent.AddPart(new PriceButton { IsOnlyForSolvent = isOnlyForSolvent });
}
