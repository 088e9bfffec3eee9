namespace GameLib.Foundation;

/// <summary>A bundle in the cache. It is empty when its file could not be opened.</summary>
public readonly record struct SAssetBundlePriority(int priority, Bundle? assetBundle);
