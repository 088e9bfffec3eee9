namespace GameLib;

/// <summary>Shows pages of the web inside the game. It has none yet.</summary>
public sealed class WebViewHelper;
