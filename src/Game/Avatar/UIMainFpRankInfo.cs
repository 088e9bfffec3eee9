namespace GameLib;

/// <summary>Tells of the fashion ranks. Empty as yet.</summary>
public sealed class UIMainFpRankInfo : SharedWindow;
