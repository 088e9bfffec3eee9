namespace GameLib.Foundation;

/// <summary>
/// Knows the bundle files, with the checksum and size of each. A download is used only once it has been unpacked without a fault. If it
/// can't be opened or read later, it is discarded, and the installed bundle is used until the next update.
/// </summary>
public static class AssetBundleHelper
{
    public const string VersionList = "version.json";

    private const string ASSET_BUNDLE_CRC = "asset_{0}_crc";
    private const string ASSET_BUNDLE_SIZE = "asset_{0}_size";
    private const string FIRST_ASSET_BUNDLE_INFO_SAVE = "first_asset_bundle_info_save_ver_{0}";
    private const int Attempts = 3;

    /// <summary>Suffix of a file that is still being written.</summary>
    private const string Next = ".new";

    private static BundleFolders Folders => World.Current.Single<BundleFolders>();

    private static LocalStore Store => Folders.Marks;

    public static uint GetCRC(string _file_name) => (uint)Store.GetInt(Key(ASSET_BUNDLE_CRC, _file_name));

    /// <summary>The size in bytes, modulo 4 GB.</summary>
    public static uint GetSize(string _file_name) => (uint)Store.GetInt(Key(ASSET_BUNDLE_SIZE, _file_name));

    /// <summary>Whether the file that would be opened differs from the given one, or has been cut or removed since.</summary>
    public static bool IsOldAssetBundle(string _file_name, uint _new_crc, ulong _new_size) =>
        GetCRC(_file_name) != _new_crc || GetSize(_file_name) != (uint)_new_size
        || !HasFile(Find(Folders.Downloaded, _file_name), _new_size);

    /// <summary>Takes over a downloaded bundle.</summary>
    /// <exception cref="BundleException">It is damaged, or not the one that was promised. Nothing has changed.</exception>
    public static void Save(string _file_name, byte[] _bundle_data, uint _new_crc, ulong _new_size)
    {
        Prepare(Folders.Downloaded, _file_name, _bundle_data, _new_crc, _new_size);
        Take(_file_name, _new_crc, _new_size);
    }

    /// <summary>
    /// Makes sure that a download is whole, and writes it beside the file that it will replace. It takes a while and may
    /// run on any thread.
    /// </summary>
    /// <exception cref="BundleException">It is not whole.</exception>
    internal static void Prepare(string folder, string name, byte[] data, uint crc, ulong size)
    {
        if (!BundleName.IsValid(name)) throw new BundleException($"\"{name}\" is no name for a bundle");
        if (size != 0 && (ulong)data.LongLength != size) throw new BundleException($"{data.LongLength} bytes in place of {size}");
        Bundle.Read(data, crc).Verify();
        Directory.CreateDirectory(folder);
        using var file = new FileStream(Path.Combine(folder, name + Next), FileMode.Create);
        file.Write(data);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Looks for a wanted bundle among the downloads from other servers, and prepares it like a new download. Returns whether there was one.</summary>
    internal static bool TryPrepare(BundleFolders folders, FAssetBundleInfo wanted)
    {
        if (!Directory.Exists(folders.DownloadedFromAll)) return false;
        var readable = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (var path in Directory.GetFiles(folders.DownloadedFromAll, wanted.filename, readable).Where(path => HasFile(path, wanted.size)))
        {
            try
            {
                Prepare(folders.Downloaded, wanted.filename, File.ReadAllBytes(path), wanted.crc, wanted.size);
                return true;
            }
            catch (Exception e) when (e is BundleException or IOException or UnauthorizedAccessException)
            {
                // It is another version or can't be read. The next one may do.
            }
        }
        return false;
    }

    internal static void Take(string name, uint crc, ulong size)
    {
        // If the program is killed midway, no file may be left with the checksum of another.
        Forget(name);
        var path = Path.Combine(Folders.Downloaded, name);
        NewFile.Replace(path, path + Next);
        Remember(name, crc, size);
        Store.Save();
    }

    /// <summary>With each new build, makes its installed bundles the current ones, in place of older downloads.</summary>
    public static void FirstAssetBundleInfoSave()
    {
        var installed = new InstalledBundles();
        World.Current.Register(installed);
        var mark = Key(FIRST_ASSET_BUNDLE_INFO_SAVE, CommonModulesInstance.instance.gameInfo.buildNumber);
        // During development bundles change under the same build number; this mark tells them apart.
        var done = (int)installed.Mark | 1;
        var isNew = Store.GetInt(mark) != done;
        foreach (var info in installed.All)
        {
            if (!isNew && !IsMended(info)) continue;
            Delete(info.filename);
            Remember(info.filename, info.crc, info.size);
        }
        Store.Set(mark, done);
        Store.Save();
    }

    /// <summary>Puts an installed bundle back into use if it is the wanted one, in place of a download of another version.</summary>
    internal static bool TryReturnTo(FAssetBundleInfo wanted)
    {
        if (World.Current.Single<InstalledBundles>().GetCRC(wanted.filename) != wanted.crc || !IsWhole(wanted)) return false;
        Delete(wanted.filename);
        Remember(wanted.filename, wanted.crc, wanted.size);
        Store.Save();
        ResourcesLoader.ForceUnloadAllAssetBundle();
        return true;
    }

    /// <summary>Whether an installed bundle that was once discarded as damaged has been repaired since.</summary>
    private static bool IsMended(FAssetBundleInfo info) =>
        !Store.Has(Key(ASSET_BUNDLE_SIZE, info.filename)) && !File.Exists(Path.Combine(Folders.Downloaded, info.filename)) && IsWhole(info);

    private static bool IsWhole(FAssetBundleInfo info)
    {
        try
        {
            return Bundle.Open(Path.Combine(Folders.Installed, info.filename), info.crc).Crc == info.crc;
        }
        catch (BundleException)
        {
            return false;
        }
    }

    /// <summary>Opens a bundle. When it won't open, the player is told, and the installed one takes the place of a download.</summary>
    public static Bundle? Load(string _asset_path, string _file_name)
    {
        if (!BundleName.IsValid(_file_name)) return null;
        BundleException? failure = null;
        for (var i = 0; i < Attempts; i++)
        {
            try
            {
                var path = Find(_asset_path, _file_name);
                return Open(path, GetCRC(_file_name, path), Folders.AreSeen, IsInstalled(_file_name, path));
            }
            catch (BundleException e)
            {
                failure = e;
            }
        }
        return Refuse(_file_name, failure!.Message);
    }

    /// <summary>Gives up a bundle that can't be used, and tells the player. Returns the installed one in place of a download.</summary>
    public static Bundle? Refuse(string _file_name, string _reason)
    {
        Log.Error(_reason);
        var download = Path.Combine(Folders.Downloaded, _file_name);
        var isDownload = Find(Folders.Downloaded, _file_name) == download;
        Discard(_file_name);
        if (World.Current.Find<CommonUIInstance>() is { } ui)
        {
            // While the interface is being built, it opens bundles itself, but can't show messages yet.
            if (ui.systemPopup == null) ui.Object.After(0, () => TellOfDamage(isDownload));
            else TellOfDamage(isDownload);
        }
        return isDownload && !File.Exists(download) ? OpenInstalled(_file_name) : null;
    }

    /// <summary>Opens a bundle in the background. The task fails with a <see cref="BundleException"/>.</summary>
    public static Task<Bundle> LoadAsync(string _asset_path, string _file_name)
    {
        if (!BundleName.IsValid(_file_name))
            return Task.FromException<Bundle>(new BundleException($"\"{_file_name}\" is no name for a bundle"));
        var path = Find(_asset_path, _file_name);
        var crc = GetCRC(_file_name, path);
        var (isSeen, isLasting) = (Folders.AreSeen, IsInstalled(_file_name, path));
        return Task.Run(() => Open(path, crc, isSeen, isLasting));
    }

    private static Bundle Open(string path, uint crc, bool isSeen, bool isLasting)
    {
        var bundle = Bundle.Open(path, crc, isLasting);
        return isSeen ? bundle : bundle.Unseen();
    }

    private static Bundle? OpenInstalled(string name)
    {
        var path = Path.Combine(Folders.Installed, name);
        try
        {
            return Open(path, GetCRC(name, path), Folders.AreSeen, isLasting: true);
        }
        catch (BundleException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>Whether it came with the game. Updates replace downloads only.</summary>
    private static bool IsInstalled(string name, string path) => path == Path.Combine(Folders.Installed, name);

    /// <summary>Gives up a damaged download, so that the next update fetches it again.</summary>
    internal static void Discard(string name)
    {
        Delete(name);
        // The checksum is kept: if the file couldn't be deleted, it must not pass the next check.
        Store.Delete(Key(ASSET_BUNDLE_SIZE, name));
        Store.Save();
    }

    private static void TellOfDamage(bool isDownload)
    {
        var popup = CommonUIInstance.instance.systemPopup;
        if (popup.Object.IsShown) return;
        // The launcher fetches a damaged download again. An installed bundle can't be repaired while the game runs, only by the next start or an
        // update.
        if (isDownload) popup.Set(Text("INTERNAL_SYS_BUNDLE_OPEN_FAIL"), static () => GameMasterInstance.ReturnToLauncher(ReleaseAll));
        else popup.Set(Text("INTERNAL_SYS_INSTALLED_BUNDLE_OPEN_FAIL"), World.Current.Single<Display>().Close);
    }

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);

    private static void ReleaseAll()
    {
        World.Current.Tweens.CancelAll();
        ResourcesLoader.ForceUnloadAllAssetBundle();
    }

    /// <summary>The checksum that a file must have. An installed bundle keeps its own, even if another version has been downloaded.</summary>
    private static uint GetCRC(string name, string path) =>
        IsInstalled(name, path) ? World.Current.Single<InstalledBundles>().GetCRC(name) : GetCRC(name);

    private static string Key(string pattern, string name) => pattern.Replace("{0}", name);

    private static string Find(string folder, string name)
    {
        var downloaded = Path.Combine(folder, name);
        return File.Exists(downloaded) ? downloaded : Path.Combine(Folders.Installed, name);
    }

    private static bool HasFile(string path, ulong size) =>
        new FileInfo(path) is { Exists: true } file && (size == 0 || (ulong)file.Length == size);

    private static void Remember(string name, uint crc, ulong size)
    {
        Store.Set(Key(ASSET_BUNDLE_CRC, name), (int)crc);
        Store.Set(Key(ASSET_BUNDLE_SIZE, name), (int)(uint)size);
    }

    private static void Forget(string name)
    {
        Store.Delete(Key(ASSET_BUNDLE_CRC, name));
        Store.Delete(Key(ASSET_BUNDLE_SIZE, name));
        Store.Save();
    }

    private static void Delete(string name)
    {
        if (!BundleName.IsValid(name)) return;
        var path = Path.Combine(Folders.Downloaded, name);
        try
        {
            if (File.Exists(path)) File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The old download {name} could not be removed: {e.Message}");
        }
    }
}
