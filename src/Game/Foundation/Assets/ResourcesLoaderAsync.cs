namespace GameLib.Foundation;

/// <summary>
/// Opens bundles and reads what is in them in the background, so that no frame waits for a file. Callers that ask for the same bundle share
/// one opening. It fills the same cache as <see cref="ResourcesLoader"/>.
/// </summary>
public sealed class ResourcesLoaderAsync : PersistentComponent<ResourcesLoaderAsync>
{
    private const string Source = "ReousrcesLoaderAsync.LoadAsyncAsset";

    /// <summary>How many callers wait for each bundle that is not open yet.</summary>
    private readonly Dictionary<string, int> resLoadAsyncRefCount_ = [];

    /// <summary>False while a bundle is being opened, true once it is there.</summary>
    private readonly Dictionary<string, bool> resLoadAsyncIsDone_ = [];

    /// <summary>Openings under way, including those that nobody waits for any more.</summary>
    private readonly Dictionary<string, Task<Bundle>> resLoadAsyncBundleCreateReq_ = [];

    private static Dictionary<string, SAssetBundlePriority> Cache => ResourcesLoader.instance.resContainer_;

    /// <summary>Hands over an asset as soon as it is there.</summary>
    /// <param name="_is_unload">Whether the bundle is released some minutes after its last use.</param>
    /// <param name="_failed">Runs in place of the callback when there is no such asset.</param>
    public static void LoadAsset<T>(
        string _asset_tag, string _asset_name, bool _is_unload, int _priority, Action<T> _callback, Action? _failed = null) where T : class =>
        instance.Start(LoadAsyncAsset(_asset_tag, _asset_name, _is_unload, _priority, _callback, _failed));

    /// <summary>Loads an asset in the background, as steps of a routine that the caller runs.</summary>
    public static IEnumerator<Wait> LoadAsyncAsset<T>(
        string _asset_tag, string _asset_name, bool _is_unload, int _priority, Action<T> _callback, Action? _failed = null) where T : class
    {
        if (_asset_tag.Length == 0)
        {
            Log.Error($"로드하려는 _asset_tag 값이 Null or Empty 라서 로드 할 수 없습니다. :: {_asset_name}");
            _failed?.Invoke();
            yield break;
        }
        yield return Wait.For(LoadAsyncDependencies(_asset_tag, _is_unload, _priority));
        do
        {
            yield return Wait.For(LoadAsyncAssetBundleFile(_asset_tag, _is_unload, _priority));
        }
        while (instance.WasGivenUp(_asset_tag));

        // A change of scene may have released the bundle meanwhile. If possible, this takes it back.
        _ = ResourcesLoader.instance.IsCached(_asset_tag, _priority);
        if (!Cache.TryGetValue(_asset_tag, out var entry) || entry.assetBundle == null)
        {
            _failed?.Invoke();
            yield break;
        }
        var reading = Task.Run(() => Read<T>(entry.assetBundle, _asset_name));
        yield return Wait.For(reading);
        if (reading.IsCompletedSuccessfully && reading.Result is { } asset)
        {
            _callback(asset);
            if (_is_unload) ResourcesLoader.SetUnloadTimer(_asset_tag);
            yield break;
        }
        Log.Error($"{$"[리소스 로드] 존재 하지 않는 에셋 입니다. ({_asset_tag})"}\n{Source}");
        _failed?.Invoke();
    }

    /// <summary>Opens one bundle without those it depends on. The callback runs unless the bundle can't be opened.</summary>
    public static IEnumerator<Wait> LoadAsyncAssetBundleFile(string _asset_tag, bool _is_unload, int _priority, Action? _callback = null)
    {
        var loader = instance;
        if (ResourcesLoader.instance.assetPath_.Length == 0) ResourcesLoader.InitLoad();
        if (!ResourcesLoader.instance.IsCached(_asset_tag, _priority))
        {
            loader.AddLoadAsyncRefCount(_asset_tag);
            if (loader.IsOpening(_asset_tag)) yield return Wait.Until(() => !loader.IsOpening(_asset_tag));
            else yield return Wait.For(loader.OpenFile(_asset_tag, _is_unload, _priority));
        }
        ResourcesLoader.instance.RaisePriority(_asset_tag, _priority);
        if (Cache.ContainsKey(_asset_tag) || loader.WasGivenUp(_asset_tag)) _callback?.Invoke();
    }

    public static IEnumerator<Wait> LoadAsyncDependencies(string _asset_tag, bool _is_unload, int _priority)
    {
        if (ResourcesLoader.instance.assetPath_.Length == 0) ResourcesLoader.InitLoad();
        // The list includes indirect dependencies.
        foreach (var needed in ResourcesLoader.instance.manifest_?.GetAllDependencies(_asset_tag) ?? [])
        {
            if (needed != _asset_tag)
                yield return Wait.For(LoadAsyncAssetBundleFile(needed, _is_unload, _priority));
        }
    }

    public static void PreloadingComplete(string _asset_tag) => instance.resLoadAsyncIsDone_.Remove(_asset_tag);

    public void AddLoadAsyncRefCount(string _asset_tag)
    {
        if (!Cache.ContainsKey(_asset_tag))
            resLoadAsyncRefCount_[_asset_tag] = Math.Max(0, resLoadAsyncRefCount_.GetValueOrDefault(_asset_tag)) + 1;
    }

    /// <summary>Called when a caller no longer wants a bundle. An asset that is already being read may still arrive.</summary>
    public void RemoveLoadAsyncRefCount(string _asset_tag)
    {
        if (Cache.ContainsKey(_asset_tag)) resLoadAsyncRefCount_.Remove(_asset_tag);
        else if (resLoadAsyncRefCount_.TryGetValue(_asset_tag, out var count)) resLoadAsyncRefCount_[_asset_tag] = count - 1;
    }

    /// <summary>Unpacks pixels and samples too: that is the part that takes time.</summary>
    private static T? Read<T>(Bundle bundle, string name) where T : class
    {
        var asset = bundle.Load<T>(name);
        (asset as SoundClip)?.Prepare();
        if (asset is Picture picture) picture.Page.Prepare().Wait();
        foreach (var surface in asset switch { Model model => model.Surfaces, Surface one => [one], _ => [] }) surface.Texture?.Page.Prepare().Wait();
        return asset;
    }

    private bool IsOpening(string tag) => resLoadAsyncIsDone_.TryGetValue(tag, out var isDone) && !isDone;

    /// <summary>Whether the opening of a bundle was abandoned because nobody seemed to wait for it. Callers that still do start it again.</summary>
    private bool WasGivenUp(string tag) => !Cache.ContainsKey(tag) && resLoadAsyncBundleCreateReq_.ContainsKey(tag);

    private IEnumerator<Wait> OpenFile(string tag, bool isUnload, int priority)
    {
        resLoadAsyncIsDone_[tag] = false;
        try
        {
            if (!resLoadAsyncBundleCreateReq_.TryGetValue(tag, out var opening))
                resLoadAsyncBundleCreateReq_[tag] = opening = AssetBundleHelper.LoadAsync(ResourcesLoader.instance.assetPath_, tag);
            while (!World.HasEnded(opening) && resLoadAsyncRefCount_.GetValueOrDefault(tag) > 0) yield return Wait.Frame;
            if (opening.IsCompleted) Take(tag, opening, isUnload, priority);
        }
        finally
        {
            // Also runs when the routine's owner was destroyed, so that others don't wait for ever.
            if (IsOpening(tag)) resLoadAsyncIsDone_.Remove(tag);
            resLoadAsyncRefCount_.Remove(tag);
        }
    }

    private void Take(string tag, Task<Bundle> opening, bool isUnload, int priority)
    {
        resLoadAsyncBundleCreateReq_.Remove(tag);
        // Another load may have finished first, or met the same damage and turned to the installed bundle.
        if (!Cache.ContainsKey(tag))
        {
            if ((opening.IsCompletedSuccessfully ? opening.Result : InPlaceOf(tag, opening.Exception?.InnerException)) is not { } bundle) return;
            Cache[tag] = new SAssetBundlePriority(priority, bundle);
        }
        resLoadAsyncIsDone_[tag] = true;
        if (isUnload) ResourcesLoader.SetUnloadTimer(tag);
    }

    private static Bundle? InPlaceOf(string tag, Exception? failure)
    {
        // A missing file may belong to a newer game; only a damaged one is reported to the player.
        if (failure?.InnerException is not BundleException) AssetBundleHelper.Discard(tag);
        else if (AssetBundleHelper.Refuse(tag, failure.Message) is { } installed) return installed;
        Log.Error($"{$"[리소스 로드] 로드 된 번들 파일이 Null 입니다. 번들 파일을 다시 다운받아야 합니다. ({tag}) {failure?.Message}"}\n{Source}");
        return null;
    }
}
