namespace GameLib;

/// <summary>The help window. Empty as yet.</summary>
public sealed class UIMainHelp : SharedWindow;
