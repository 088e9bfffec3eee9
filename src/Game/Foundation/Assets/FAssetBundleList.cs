namespace GameLib.Foundation;

/// <summary>What a version list says about all of its bundles together.</summary>
/// <param name="Version">Grows with each newer content; 0 in old lists, which don't have this number.</param>
/// <param name="Format">
/// Higher than <see cref="Bundle.Format"/> where this game is too old for the bundles; 0 in old lists, which don't have this number.
/// </param>
public sealed record FAssetBundleList(long Version, int Format);
