namespace GameLib.Engine;

/// <summary>Which bundles each bundle needs: the asset "AssetBundleManifest" of the platform's bundle.</summary>
public sealed class AssetBundleManifest
{
    public const string AssetName = nameof(AssetBundleManifest);

    /// <summary>For each bundle all that it needs, directly or through others.</summary>
    public Dictionary<string, string[]> Dependencies { get; init; } = [];

    /// <summary>Everything that a bundle needs; nothing for an unknown one.</summary>
    public IReadOnlyList<string> GetAllDependencies(string bundle) => Dependencies.GetValueOrDefault(bundle) ?? [];
}
