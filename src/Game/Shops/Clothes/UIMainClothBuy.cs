namespace GameLib;

/// <summary>Sells clothes. Empty as yet.</summary>
public sealed class UIMainClothBuy : SharedWindow;
