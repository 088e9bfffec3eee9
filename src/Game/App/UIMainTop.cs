namespace GameLib;

/// <summary>The bar with the player's money. Empty as yet.</summary>
public sealed class UIMainTop : UiPart
{
    public void Disable() => Object.IsShown = false;

    /// <summary>Shows what the player has now.</summary>
    public void Refresh() { }
}
