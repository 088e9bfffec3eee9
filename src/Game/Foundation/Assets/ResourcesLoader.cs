using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace GameLib.Foundation;

/// <summary>
/// Loads everything that lies in bundles. Each bundle is opened once, after those it needs, and stays as long as its priority says (see
/// <see cref="BundlePriority"/>). The background loader shares the cache.
/// </summary>
public sealed partial class ResourcesLoader : PersistentComponent<ResourcesLoader>
{
    /// <summary>Holds the tables and the levels.</summary>
    public const string TableBundle = "game_data";

    private const string platform_ = "android";

    /// <summary>In seconds from the last use.</summary>
    private const float unloadTimer_ = 420;

    /// <summary>Reads the tables of all parts of the game. <c>Wiring</c> sets it.</summary>
    public static JsonSerializerContext? readers { get; set; }

    private readonly Dictionary<string, Tween> resUnloader_ = [];

    /// <summary>Released bundles, and how to open them again. One that is still in use somewhere can be taken back instead.</summary>
    private readonly Dictionary<string, (WeakReference<Bundle> Last, Func<Bundle>? Again)> released = [];

    /// <summary>The folder of downloads; empty until the first use.</summary>
    internal string assetPath_ { get; private set; } = "";

    internal AssetBundleManifest? manifest_ { get; private set; }

    internal Dictionary<string, SAssetBundlePriority> resContainer_ { get; } = [];

    /// <summary>Opens the manifest, which lists what each bundle depends on.</summary>
    public static void InitLoad()
    {
        var loader = instance;
        loader.assetPath_ = GameConfiguration.GetBundlePath();
        if (loader.resContainer_.ContainsKey(platform_)) return;
        var platform = LoadBundle(platform_);
        loader.resContainer_[platform_] = new SAssetBundlePriority(BundlePriority.Kept, platform);
        loader.manifest_ = platform == null ? null : Read(platform_, platform, static b => b.Load<AssetBundleManifest>(AssetBundleManifest.AssetName));
    }

    /// <summary>An asset by the name of its bundle and its own; null when there is none.</summary>
    public static T? Load<T>(string _asset_tag, string _asset_name, int _priority) where T : class =>
        Open(_asset_tag, _priority) is { } bundle ? Read(_asset_tag, bundle, b => b.Load<T>(_asset_name)) : null;

    public static T[] LoadAll<T>(string _asset_tag, int _priority) where T : class =>
        Open(_asset_tag, _priority) is { } bundle ? Read(_asset_tag, bundle, static b => b.LoadAll<T>()) ?? [] : [];

    public static void LoadDependencies(string _asset_tag, int _priority)
    {
        if (instance.manifest_?.GetAllDependencies(_asset_tag) is { Count: > 0 }) LoadDependencies(_asset_tag, _priority, [_asset_tag]);
    }

    public static Bundle? LoadBundle(string _asset_tag) =>
        _asset_tag.Length == 0 ? null : AssetBundleHelper.Load(instance.assetPath_, _asset_tag);

    /// <summary>Has a bundle released some minutes from now, unless it is used again before.</summary>
    public static void SetUnloadTimer(string _asset_tag)
    {
        var loader = instance;
        loader.CancelTimer(_asset_tag);
        if (!loader.resContainer_.TryGetValue(_asset_tag, out var entry)) return;
        if (entry.assetBundle == null) loader.resContainer_.Remove(_asset_tag);
        else loader.resUnloader_[_asset_tag] = loader.Object.After(unloadTimer_, () => loader.Release(_asset_tag));
    }

    /// <param name="_is_loaded_unload">Whether to release the assets that were loaded from the bundle, too.</param>
    public static void ForceUnloadAssetBundle(string _asset_tag, bool _is_loaded_unload)
    {
        var loader = instance;
        loader.CancelTimer(_asset_tag);
        // A bundle that was released before may still hold textures, so it is taken back first.
        if (loader.IsCached(_asset_tag, BundlePriority.Timed) && loader.resContainer_.Remove(_asset_tag, out var entry) && _is_loaded_unload) entry.assetBundle?.ReleaseAssets();
    }

    /// <summary>Releases the bundles that were kept only for the scene that ends.</summary>
    public static void ForceUnloadHighPriorityAssetBundle()
    {
        var loader = instance;
        foreach (var (tag, entry) in loader.resContainer_.ToArray())
        {
            if (entry.priority > BundlePriority.Timed)
                loader.Release(tag);
        }
    }

    /// <summary>Starts afresh: the next use opens everything again.</summary>
    public static void ForceUnloadAllAssetBundle()
    {
        var loader = instance;
        foreach (var tag in loader.resContainer_.Keys.ToArray()) loader.Release(tag);
        loader.assetPath_ = "";
        loader.manifest_ = null;
        loader.released.Clear();
        loader.World.Single<LoadedTables>().ForgetAll();
    }

    public uint GetAssetBundleCRC(string _asset_tag) => AssetBundleHelper.GetCRC(_asset_tag);

    /// <summary>
    /// Whether a bundle is in the cache. A released one is put back there first, if it is still in use somewhere or can be opened again
    /// quickly.
    /// </summary>
    internal bool IsCached(string tag, int priority)
    {
        if (resContainer_.ContainsKey(tag)) return true;
        if (!released.Remove(tag, out var kept) || (kept.Last.TryGetTarget(out var last) ? last : kept.Again?.Invoke()) is not { } bundle) return false;
        resContainer_[tag] = new SAssetBundlePriority(priority, bundle);
        return true;
    }

    /// <summary>Keeps the highest priority ever asked for.</summary>
    internal void RaisePriority(string tag, int priority)
    {
        if (resContainer_.TryGetValue(tag, out var entry) && entry.priority < priority)
            resContainer_[tag] = entry with { priority = priority };
    }

    public static T? LoadTable<T>(string name) where T : class =>
        Open(TableBundle, BundlePriority.Kept) is { } bundle ? Read(TableBundle, bundle, b => b.Load(name, (JsonTypeInfo<T>)readers!.GetTypeInfo(typeof(T))!)) : null;

    /// <summary>Opens a bundle and all that it depends on; null when it can't be opened.</summary>
    public static Bundle? Open(string tag, int priority)
    {
        if (tag.Length == 0) return null;
        var loader = instance;
        if (loader.assetPath_.Length == 0) InitLoad();
        LoadDependencies(tag, priority);
        if (!loader.IsCached(tag, priority)) loader.resContainer_[tag] = new SAssetBundlePriority(priority, LoadBundle(tag));
        loader.RaisePriority(tag, priority);
        var bundle = loader.resContainer_[tag].assetBundle;
        if (priority == BundlePriority.Timed) SetUnloadTimer(tag);
        return bundle;
    }

    /// <summary>Reads from a bundle. Damage may show only now; then the installed bundle takes its place.</summary>
    private static T? Read<T>(string tag, Bundle bundle, Func<Bundle, T?> read) where T : class
    {
        try
        {
            return read(bundle);
        }
        catch (BundleException e)
        {
            // If no installed bundle takes its place, later requests get nothing, as from a bundle that can't be opened.
            Replace(null);
            if (AssetBundleHelper.Refuse(tag, $"Bundle {tag}: {e.Message}") is not { } installed) return null;
            Replace(installed);
            return Read(tag, installed, read);
        }

        void Replace(Bundle? by) => instance.resContainer_[tag] = instance.resContainer_.GetValueOrDefault(tag) with { assetBundle = by };
    }

    private static void LoadDependencies(string tag, int priority, HashSet<string> visited)
    {
        var loader = instance;
        foreach (var needed in loader.manifest_?.GetAllDependencies(tag) ?? [])
        {
            if (!visited.Add(needed)) continue;
            LoadDependencies(needed, priority, visited);
            if (!loader.IsCached(needed, priority)) loader.resContainer_[needed] = new SAssetBundlePriority(priority, LoadBundle(needed));
            if (priority == BundlePriority.Timed) SetUnloadTimer(needed);
        }
    }

    private void Release(string tag)
    {
        CancelTimer(tag);
        if (resContainer_.Remove(tag, out var entry) && entry.assetBundle is { } bundle) released[tag] = (new WeakReference<Bundle>(bundle), bundle.Again);
        ResourcesLoaderAsync.PreloadingComplete(tag);
    }

    private void CancelTimer(string tag)
    {
        if (resUnloader_.Remove(tag, out var timer)) timer.Cancel();
    }
}
