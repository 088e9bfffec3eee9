namespace GameLib;

/// <summary>Shows a package. Empty as yet.</summary>
public sealed class UIMainInApp : SharedWindow;
