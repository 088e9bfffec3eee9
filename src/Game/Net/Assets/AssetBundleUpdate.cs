/*
 * Compares the server's bundle list with the local bundles and replaces those that differ before
 * the game goes on. CheckAssetBundleUpdate starts two routines: ShowView reveals the view after a
 * delay, while Run fetches the list, has FindStale pick the outdated bundles, takes what can be
 * prepared locally and has Fetch download the rest one by one. The routines share the view and the
 * download address, which must be set before they start. The callback runs only when no stale
 * bundle is left; the other ways out end in a message that closes the game.
 */
using System.Text;
using System.Text.Json;
using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// Brings the bundles up to date with the asset server before the game opens any: it shows what it does, asks before it
/// downloads, and lets the player try again as often as it takes.
/// </summary>
public sealed class AssetBundleUpdate : UiPart
{
    /// <summary>
    /// A float, so that sizes keep their fraction: 1,572,864 bytes become 1.5.
    /// </summary>
    private const float Megabyte = 1024 * 1024;

    /// <summary>In bytes, far more than any list needs.</summary>
    private const ulong LongestList = 16 << 20;

    /// <summary>How long the player waits before it is shown why.</summary>
    private const float DelaySeconds = 1;

    private const string DamagedGame = "INTERNAL_SYS_INSTALLED_BUNDLE_OPEN_FAIL";

    /// <summary>
    /// Set by Build, which must have run before CheckAssetBundleUpdate is called.
    /// </summary>
    private UpdateView view = null!;
    private string DOWNLOAD_URI = "";

    private static bool IsFromHere => World.Current.Single<OwnServer>().IsPlayedOn;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>Brings all bundles up to date, then runs the callback.</summary>
    public void CheckAssetBundleUpdate(Action _callback)
    {
        DOWNLOAD_URI = $"{ANetManager.Instance.playerSession.assetUrl}/android/";
        Object.IsShown = true;
        view.Hidden();
        Start(ShowView());
        Start(Run(_callback));
    }

    protected override void Build() => view = this.AddPart(new UpdateView()).Fill();

    private static void Quit() => World.Current.Single<Display>().Close();

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);

    /// <summary>Shows what is going on if that takes long. It would only flash up otherwise.</summary>
    private IEnumerator<Wait> ShowView()
    {
        yield return Wait.Seconds(DelaySeconds);
        view.Shown(true);
    }

    private IEnumerator<Wait> Run(Action callback)
    {
        view.IsBarShown = false;
        view.State = Text("INTERNAL_SYS_UPDATE_CHECKING");
        AssetBundleHelper.FirstAssetBundleInfoSave();

        // Asks for the list until it arrives or fails for good. An HTTP error counts as final
        // because the server did answer; other errors are retried each second, but only while the
        // game's own server is merely slow. After 60 seconds the player gets a message, and
        // closing it starts another 60.
        Download asked;
        var began = World.Clock.RealTime;
        while (true)
        {
            asked = new Download(DOWNLOAD_URI, AssetBundleHelper.VersionList, LongestList);
            yield return Wait.Until(() => asked.IsDone);
            if (asked.Error == null || asked.IsHttpError || !World.Single<OwnServer>().IsBusy) break;
            asked.Dispose();
            yield return Wait.RealSeconds(1);
            if (World.Clock.RealTime - began < OwnServer.TimeoutSeconds) continue;
            var isRead = false;
            Popup.SetPopup(Text(OwnServer.Unreachable), () => isRead = true);
            yield return Wait.Until(() => isRead);
            began = World.Clock.RealTime;
        }
        // The loop disposes of failed attempts that it repeats; the last one is kept until the
        // routine ends, since its data and error are read below.
        using var list = asked;
        var (stale, all) = (new List<FAssetBundleInfo>(), new FAssetBundleList(0, 0));
        // FindStale runs only if the download succeeded, as it reads the downloaded data.
        if ((list.Error ?? FindStale(list, stale, out all)) is { } error)
        {
            Popup.SetPopup(IsFromHere
                ? Text(DamagedGame)
                : Text("INTERNAL_SYS_NETWORK_ERROR").With(Explain(AssetBundleHelper.VersionList, error), !list.IsHttpError, list.IsHttpError), Quit);
            yield break;
        }
        // A newer format matters only if something must be downloaded. With nothing stale, the
        // game goes on with the bundles it has.
        if (stale.Count > 0 && all.Format > Bundle.Format)
        {
            Popup.SetPopup(Text("INTERNAL_SYS_SERVER_TOO_NEW"), Quit);
            yield break;
        }
        var folders = World.Single<BundleFolders>();
        // Goes through a copy, because bundles that could be taken without a download are removed
        // from the list meanwhile. One that can't be prepared or taken stays in it and is
        // downloaded below.
        foreach (var info in stale.ToArray())
        {
            var preparing = Task.Run(() => AssetBundleHelper.TryPrepare(folders, info));
            yield return Wait.For(preparing);
            if (!preparing.Result || Take(info) != null) continue;
            stale.Remove(info);
            ResourcesLoader.ForceUnloadAllAssetBundle();
        }
        if (stale.Count > 0)
        {
            view.Shown(true);
            view.State = Text("INTERNAL_SYS_UPDATE_WAITING");
            var total = stale.Aggregate(0ul, static (sum, info) => sum + info.size);
            // Bundles from the game's own server need no consent. Otherwise the routine waits here
            // until the player agrees; after a refusal it never goes on, and the message that
            // follows closes the game.
            var isAgreed = IsFromHere;
            if (!isAgreed) Popup.SetPopup(Text("INTERNAL_SYS_RECOMMEND_UPDATE").With(total / Megabyte), () => isAgreed = Agree(), Refuse);
            yield return Wait.Until(() => isAgreed);
            view.IsBarShown = true;
            (view.FileShare, view.CountShare) = (0, 0);
            for (var i = 0; i < stale.Count; i++)
            {
                yield return Wait.For(Fetch(stale[i]));
                // With four stale bundles this goes 0.25, 0.5, 0.75, 1.
                view.CountShare = (i + 1f) / stale.Count;
            }
            ResourcesLoader.ForceUnloadAllAssetBundle();
        }
        callback();
        Object.IsShown = false;
    }

    /// <summary>Downloads one bundle, as often as the player wants to try.</summary>
    private IEnumerator<Wait> Fetch(FAssetBundleInfo info)
    {
        while (true)
        {
            view.State = $"Downloading... {info.filename}";
            using var download = new Download(DOWNLOAD_URI, info.filename, info.size);
            while (!download.IsDone)
            {
                view.FileShare = download.Progress;
                yield return Wait.Frame;
            }
            var error = download.Error;
            if (error == null)
            {
                var folder = GameConfiguration.GetBundlePath();
                // Works on another thread so that frames go on. The download must not be disposed
                // of before this ends, as its data is read there; the wait below ensures that.
                var preparing = Task.Run(() => AssetBundleHelper.Prepare(folder, info.filename, download.Data, info.crc, info.size));
                yield return Wait.For(preparing);
                // A task wraps its exception, so the inner one is the real cause. The bundle is
                // taken only if preparing it succeeded.
                error = preparing.Exception?.InnerException ?? Take(info);
            }
            if (error == null) break;

            var isAgreed = false;
            if (IsFromHere)
            {
                // Nothing sets isAgreed here, so there is no retry: this server has the same files
                // as the game and would send the same bundle again.
                Popup.SetPopup(Text(DamagedGame), Quit);
            }
            else
            {
                Popup.SetChoice(Text("INTERNAL_SYS_UPDATE_ERROR_RESTART_QUESTION").With(info.filename, Explain(info.filename, error)),
                    (Text("INTERNAL_SYS_UPDATE_QUIT"), Quit), (Text("INTERNAL_SYS_UPDATE_RETRY"), () => isAgreed = true), Quit);
            }
            yield return Wait.Until(() => isAgreed);
        }
        view.FileShare = 1;
    }

    /// <summary>
    /// Collects what must be downloaded. If the server's contents are older than the game's, the installed bundles are used instead.
    /// Returns the error if the list can't be read.
    /// </summary>
    private static Exception? FindStale(Download list, List<FAssetBundleInfo> stale, out FAssetBundleList all)
    {
        // Gives the caller a value even if the text can't be parsed.
        all = new FAssetBundleList(0, 0);
        try
        {
            var text = Encoding.UTF8.GetString(list.Data);
            var bundles = JsonHelper.FromJsonArrayList<FAssetBundleInfo>(text);
            all = JsonHelper.FromJson<FAssetBundleList>(text)!;
            var installed = World.Current.Single<InstalledBundles>();
            // Either a lower version or a lower format makes the server older. With version 4
            // there and 5 installed, the installed list is checked instead.
            var isOlder = all.Version < installed.Version || all.Format < Bundle.Format;
            foreach (var info in isOlder ? installed.All : bundles)
            {
                // The order of the conditions matters. TryReturnTo must run for outdated bundles
                // even if the server is older, so that they go back to the installed state; only
                // the last condition then keeps them from being downloaded.
                if (!BundleName.IsValid(info.filename)) Log.Error($"The server names a bundle \"{info.filename}\", which is left alone.");
                else if (AssetBundleHelper.IsOldAssetBundle(info.filename, info.crc, info.size) && !AssetBundleHelper.TryReturnTo(info) && !isOlder) stale.Add(info);
            }
            return null;
        }
        catch (JsonException e)
        {
            return e;
        }
    }

    /// <summary>
    /// Returns file errors instead of throwing them, so that Run can leave the bundle for download
    /// and Fetch can offer another try. Other exceptions pass through.
    /// </summary>
    private static Exception? Take(FAssetBundleInfo info)
    {
        try
        {
            AssetBundleHelper.Take(info.filename, info.crc, info.size);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e;
        }
    }

    /// <summary>
    /// The exact message goes to the log, while the player gets the wording of FaultReason.
    /// </summary>
    private static string Explain(string file, Exception fault)
    {
        Log.Warning($"{file} could not be fetched: {fault.Message}");
        return FaultReason.Of(fault);
    }

    private static bool Agree()
    {
        Popup.CloseWindow();
        return true;
    }

    private void Refuse() => Popup.SetPopup(Text("INTERNAL_SYS_NEED_UPDATE_RESTART"), Quit);
}
