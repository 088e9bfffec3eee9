using System.IO.Hashing;
using System.Text;
using System.Text.Json;

namespace GameLib.Foundation;

public sealed class InstalledBundles
{
    private readonly Dictionary<string, FAssetBundleInfo> byName = [];

    public InstalledBundles()
    {
        var path = Path.Combine(World.Current.Single<BundleFolders>().Installed, AssetBundleHelper.VersionList);
        if (!File.Exists(path)) return;
        var list = File.ReadAllBytes(path);
        Mark = Crc32.HashToUInt32(list);
        try
        {
            var text = Encoding.UTF8.GetString(list);
            foreach (var info in JsonHelper.FromJsonArrayList<FAssetBundleInfo>(text))
                if (BundleName.IsValid(info.filename)) byName[info.filename] = info;
            var all = JsonHelper.FromJson<FAssetBundleList>(text)!;
            (Version, AreNewer) = (all.Version, all.Format > Bundle.Format);
        }
        catch (JsonException e)
        {
            Log.Error($"The list of installed bundles is unreadable: {e.Message}");
        }
    }

    public IReadOnlyCollection<FAssetBundleInfo> All => byName.Values;

    /// <summary>A checksum of the whole list, which changes whenever any of the bundles does.</summary>
    public uint Mark { get; }

    /// <inheritdoc cref="FAssetBundleList"/>
    public long Version { get; }

    /// <summary>Whether the installed bundles need a newer version of the game.</summary>
    public bool AreNewer { get; }

    /// <summary>The checksum of a bundle; 0 for one that the list lacks.</summary>
    public uint GetCRC(string name) => byName.GetValueOrDefault(name).crc;
}
