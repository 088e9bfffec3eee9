namespace GameLib;

/// <summary>Asks before a stage begins. Empty as yet.</summary>
public sealed class UIMainGameStart : SharedWindow;
