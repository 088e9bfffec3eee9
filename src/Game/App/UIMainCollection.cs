namespace GameLib;

/// <summary>Celebrates a complete collection. Empty as yet.</summary>
public sealed class UIMainCollection : SharedWindow;
