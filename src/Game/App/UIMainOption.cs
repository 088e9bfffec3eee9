namespace GameLib;

/// <summary>The options. Empty as yet.</summary>
public sealed class UIMainOption : SharedWindow;
