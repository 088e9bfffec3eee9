namespace GameLib;

/// <summary>A player's card. Empty as yet.</summary>
public sealed class UIMainDetailInfo : SharedWindow;
