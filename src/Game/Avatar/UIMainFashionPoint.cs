namespace GameLib;

/// <summary>Shows collected fashion points. Empty as yet.</summary>
public sealed class UIMainFashionPoint : SharedWindow;
