namespace GameLib;

/// <summary>Tells what VIP players get. Empty as yet.</summary>
public sealed class UIMainVipBenefit : SharedWindow;
