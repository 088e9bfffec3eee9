namespace GameLib;

/// <summary>The slanted panel of the main menu. Empty as yet.</summary>
public sealed class PerspectiveMain : UiPart;
