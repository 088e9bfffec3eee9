namespace GameLib;

/// <summary>Tells where an item can be got. Empty as yet.</summary>
public sealed class UIMainItemObtainPath : SharedWindow;
