namespace GameLib.Foundation;

/// <summary>A tip, ready to be shown.</summary>
public readonly record struct SLoadingTipData(string imgName, string title, string explain);
