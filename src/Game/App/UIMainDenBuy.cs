namespace GameLib;

/// <summary>Sells den. Empty as yet.</summary>
public sealed class UIMainDenBuy : SharedWindow
{
    public void Show() { }
}
