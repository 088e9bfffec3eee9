using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.Json.Serialization.Metadata;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using R3;

namespace GameLib.App;

/// <summary>Starts the game once the window is open: the player's data, the bundles, sound, and the first scene.</summary>
public static class GameStart
{
    private static readonly string[] firstPictures = ["img_ui", FxArt.BundleName, "img_icon"];

    /// <summary>
    /// Bundles that take longer than a frame to check for damage, so they are opened before a screen needs them. Their pictures stay on the
    /// disk.
    /// </summary>
    private static readonly string[] largeBundles = ["img_help", "img_story", "img_event_pack", "img_pamphlet", "img_support_pack"];

    /// <summary>The signals that end the game: the system shuts down, somebody presses Ctrl+C, or the terminal is closed.</summary>
    private static readonly PosixSignal[] ends = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];

    /// <summary>After this time the game opens, even if something is still missing.</summary>
    private const float OpeningTimeoutSeconds = 30;

    public static void Begin(GameWindow window)
    {
        CombinedBombAction.CheckPairs(BombTemplates.All.Select(static bomb => bomb.Type));
        var world = window.World;
        var server = Environment.GetEnvironmentVariable(HomeServer.Variable) is { Length: > 0 } chosen ? chosen.TrimEnd('/') : null;
        new SceneObject("Camera").Add(new Camera { Background = Styles.Ground });
        SavedFiles.MakeUsable(DataFolder.Path);
        if (NewerGame.Find(DataFolder.Path, server == null) is { } reason)
        {
            CommonModulesInstance.instance.Start(Refuse(window, reason));
            return;
        }
        UseDataFolder(world, DataFolder.Path, server);
        var mark = new RunMark(DataFolder.Path);
        world.Register(mark);
        GameScenes.Define(world.Scenes);
        AssetBundleHelper.FirstAssetBundleInfoSave();
        ANetManager.Instance.gateway = server ?? world.Single<HomeServer>().Address;
        world.Single<Gateway>().Await(Task.FromResult(ANetManager.Instance.gateway));
        _ = LogReporter.instance;
        // Logged here and not in Ways itself, since Rehearsal opens screens in the background with Ways of its own, without a player.
        Ways.instance.State.Where(static state => state == ESceneStete.Idle).Skip(1).Subscribe(Ways.instance, static (_, ways) => Log.Info($"Now at {ways.Scene} {ways.Screen}"));
        window.Exiting += static (_, _) => TakeLeave();
        world.Single<Display>().SessionEnding += () =>
        {
            TakeLeave();
            world.Single<LocalStore>().Save();
            mark.Dispose();
        };
        CommonModulesInstance.instance.Start(Open(window));
        world.Register(ends.Select(end => PosixSignalRegistration.Create(end, Close)).ToArray());

        // Closes the game as if its window was closed. Otherwise it would end on the spot, and the next start would take that for a crash.
        void Close(PosixSignalContext signal)
        {
            // If the game is over but a last message is still open, the signal may end the process.
            signal.Cancel = !world.IsDisposed;
            world.Post(window.Exit);
        }
    }

    /// <summary>Waits until the stage behind the logo is loaded, or an error must be shown.</summary>
    private static Wait UntilReady()
    {
        var world = World.Current;
        var end = world.Clock.RealTime + OpeningTimeoutSeconds;
        return Wait.Until(() => world.Scenes.Active.Find("World")?.Get<StagePlace>() is { IsReady: true }
            || CommonUIInstance.instance.systemPopup.Object.IsShown || world.Clock.RealTime > end);
    }

    /// <summary>Shows the logo at once, while other threads unpack the first pictures.</summary>
    private static IEnumerator<Wait> Open(GameWindow window)
    {
        var sign = OpeningSign.Show();
        var root = CommonModulesInstance.instance;
        var bundles = ResourcesLoader.instance.resContainer_;
        yield return Wait.For(root.Start(LoadFirst(window)));
        // Starting the server earlier would delay the first picture.
        window.World.Find<HomeServer>()?.Start(DataFolder.Path, window.World.Single<BundleFolders>().Installed);

        // The logo takes the place of a loading screen.
        root.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        root.LoadScene(root.GetSceneName(ESCENE_TYPE.LAUNCHER));
        yield return Wait.Frames(2);
        if (window.World.Single<Skin>().Picture("icon_window") is { } icon) window.SetIcon(icon);
        yield return UntilReady();
        // One frame behind the logo uploads all pictures to the graphics card.
        yield return Wait.Frame;
        sign.Lift();
        Log.Info($"The launcher opened after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s.");
        if (window.World.Find<HomeServer>() is { } home) root.Start(TellOfLoss(home));
        SoundManager.LoadEffects();
        // Unpacked ahead, so that the first loading screen opens without delay.
        yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(LoadingPictures.BundleName, false, BundlePriority.Timed));
        _ = bundles.GetValueOrDefault(LoadingPictures.BundleName).assetBundle?.Prepare();
        Rehearsal.Begin(window.World.Single<BundleFolders>());
        foreach (var name in largeBundles) yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(name, false, BundlePriority.Timed));
    }

    /// <summary>Loads what the first texts and windows need.</summary>
    private static IEnumerator<Wait> LoadFirst(GameWindow window)
    {
        var root = CommonModulesInstance.instance;
        var bundles = ResourcesLoader.instance.resContainer_;
        // The pictures are unpacked while the scene is built; the first frame that shows them waits for the rest.
        var files = firstPictures.Select(name => root.Start(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(
            name, false, BundlePriority.Kept, () => bundles[name].assetBundle?.Prepare()))).ToArray();
        var tables = root.Start(ReadTables());
        var fonts = Task.Run(static () => new Fonts());
        foreach (var file in files) yield return Wait.For(file);
        yield return Wait.For(tables);
        yield return Wait.For(fonts);
        window.World.Register(fonts.Result);
    }

    /// <summary>Shows nothing but a stage and the reason why the game can't go on. Anything more would write to the player's files.</summary>
    private static IEnumerator<Wait> Refuse(GameWindow window, string reason)
    {
        var sign = OpeningSign.Show();
        yield return Wait.For(CommonModulesInstance.instance.Start(LoadFirst(window)));
        window.World.Scenes.Define(nameof(Refuse), static () => new SceneObject("World").Add<StagePlace>().Show(EPuzzleWorldType.ShowStage));
        window.World.Scenes.Open(nameof(Refuse));
        yield return UntilReady();
        CommonUIInstance.instance.systemPopup.Set(reason, window.World.Single<Display>().Close);
        sign.Lift();
    }

    /// <summary>
    /// Reads the tables for the launcher's words, dancers and song in the background, since that takes as long as a frame. If it fails, a
    /// table is read again when it is needed.
    /// </summary>
    private static IEnumerator<Wait> ReadTables()
    {
        yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(ResourcesLoader.TableBundle, false, BundlePriority.Kept));
        if (ResourcesLoader.instance.resContainer_.GetValueOrDefault(ResourcesLoader.TableBundle).assetBundle is not { } bundle) yield break;
        var (root, readers) = (CommonModulesInstance.instance, TableReaders.Default);
        Routine[] all =
        [
            root.Start(Read(LanguageDataTable.Name, readers.LanguageDataTable)),
            root.Start(Read(AvatarDataTable.Name, readers.AvatarDataTable)),
            root.Start(Read(BgmDataTable.Name, readers.BgmDataTable)),
        ];
        foreach (var one in all) yield return Wait.For(one);

        IEnumerator<Wait> Read<TTable>(string name, JsonTypeInfo<TTable> reader) where TTable : DataTable<TTable>, IDataTable<TTable>, new()
        {
            var reading = Task.Run(() => bundle.Load(name, reader));
            yield return Wait.For(reading);
            if (reading is { IsCompletedSuccessfully: true, Result: { } table }) DataTable<TTable>.Use(table);
        }
    }

    private static IEnumerator<Wait> TellOfLoss(HomeServer home)
    {
        yield return Wait.Until(() => home.IsDecided);
        if (home.News is { } news) CommonUIInstance.instance.popup.SetPopup(news);
    }

    /// <summary>
    /// Closes and leaves whatever the player has open, while everything that must hear of it still exists: afterwards the world is disposed
    /// piece by piece, together with the game's own server.
    /// </summary>
    internal static void TakeLeave() => ANetManager.Instance.Finish(
        static () => World.Current.Find<PuzzlePresenterController>()?.TakeLeave(),
        // A player who closes the window can't be asked any more whether to save changes.
        static () => CanvasMain.instance?.keepsChanges?.Invoke(),
        static () => CommonUIInstance.instance.ForceUIExitAll(),
        static () => CommonModulesInstance.instance.netRoomConnector.Disconnect(),
        static () => CommonModulesInstance.instance.netDuelConnector.Disconnect());

    /// <summary>Keeps settings and downloads in the player's data folder.</summary>
    internal static void UseDataFolder(World world, string folder, string? server)
    {
        var store = new LocalStore(Path.Combine(folder, SavedFiles.Settings));
        world.Register(store);
        world.Stepped += store.SaveChanges;
        var accounts = world.Single<AccountStore>().Values = new LocalStore(world.Single<AccountFiles>().Open(server, folder), isPrivate: true);
        world.Stepped += accounts.SaveChanges;
        var folders = world.Single<BundleFolders>();
        folders.Downloaded = Path.Combine(folder, SavedFiles.Downloads);
        folders.DownloadedFromAll = null;
        folders.Marks = store;
        if (server == null) return;
        // Each friend's server has prices and garments of its own.
        var name = AccountFiles.NameOf(server);
        folders.DownloadedFromAll = folders.Downloaded;
        (folders.Downloaded, folders.Marks) = (Path.Combine(folders.Downloaded, name), new LocalStore(Path.Combine(folder, $"{SavedFiles.Settings}@{name}")));
    }
}
