using System.Diagnostics;
using System.Numerics;

namespace GameLib;

/// <summary>From an open window to the first scene: the player's own data, the bundles, sound, and then the game.</summary>
public static class GameStart
{
    private static readonly string[] firstPictures = ["img_ui", BoardArt.BundleName, FxArt.BundleName, "img_icon"];

    /// <summary>In seconds; a play that has not begun by then never will.</summary>
    private const float patience = 30;

    /// <summary>What an empty scene looks like.</summary>
    public static Vector4 Ground { get; } = Colour.Parse("#1B1238");

    public static void Begin(GameWindow window)
    {
        var world = window.World;
        UseDataFolder(world, DataFolder.Path);
        GameScenes.Define(world.Scenes);
        AssetBundleHelper.FirstAssetBundleInfoSave();
        ANetManager.Instance.gateway = Environment.GetEnvironmentVariable(HomeServer.Variable) is { Length: > 0 } chosen
            ? chosen.TrimEnd('/')
            : world.Single<HomeServer>().Address;
        _ = LogReporter.instance;
        new SceneObject("Camera").Add(new Camera { Background = Ground });
        CommonModulesInstance.instance.Start(Open(window));
    }

    private static bool IsPlayReady => PuzzleWorld.instance.isReady && PuzzleManager.instance.state.CurrentValue >= EPuzzleState.Ready;

    /// <summary>Whether the player has to be told something, or has been sent to the launcher.</summary>
    private static bool IsStuck =>
        CommonUIInstance.instance.systemPopup.Object.IsShown || CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER;

    /// <summary>The window shows itself at once, while other cores unpack what it will show.</summary>
    private static IEnumerator<Wait> Open(GameWindow window)
    {
        var sign = OpeningSign.Show();
        var root = CommonModulesInstance.instance;
        var bundles = ResourcesLoader.instance.resContainer_;
        // They unpack while the scene is put together; the first frame that shows them waits for the rest.
        var files = firstPictures.Select(name => root.Start(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(
            name, false, BundlePriority.Kept, () => bundles[name].assetBundle?.Prepare()))).ToArray();
        var fonts = Task.Run(static () => new Fonts());
        // The reader of levels is made with the first text that it reads.
        _ = Task.Run(static () => PuzzleLevelText.Parse("{}"));
        foreach (var file in files) yield return Wait.For(file);
        yield return Wait.For(fonts);
        window.World.Register(fonts.Result);
        // Not earlier: the first picture needs all cores.
        window.World.Find<HomeServer>()?.Start(DataFolder.Path, window.World.Single<BundleFolders>().Installed);

        // The sign stands in for a loading screen.
        root.RefreshSceneType(ESCENE_TYPE.INGAME);
        root.LoadScene(root.GetSceneName(ESCENE_TYPE.INGAME));
        yield return Wait.Frames(2);
        if (window.World.Single<Skin>().Picture("icon_window") is { } icon) window.SetIcon(icon);
        SoundManager.instance.InitVolume();
        SoundManager.LoadEffects();
        var end = window.World.Clock.RealTime + patience;
        yield return Wait.Until(() => IsPlayReady || IsStuck || window.World.Clock.RealTime > end);
        if (!IsPlayReady && !IsStuck) AssetBundleHelper.Refuse(ResourcesLoader.TableBundle, "The first play did not begin.");
        // The device gets all pictures in this frame, unseen.
        yield return Wait.Frame;
        sign.Lift();
        yield return Wait.Until(static () => PuzzleManager.instance.state.CurrentValue >= EPuzzleState.Play);
        Log.Info($"The first play began after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s.");
        // What other places need can wait until the player has something to do.
        SoundManager.InitLoadBgm(null);
        // Unpacked ahead, so that the first loading screen comes at once.
        yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(LoadingPictures.BundleName, false, BundlePriority.Timed));
        _ = bundles.GetValueOrDefault(LoadingPictures.BundleName).assetBundle?.Prepare();
    }

    /// <summary>Keeps settings and downloads from now on in a folder of the player's.</summary>
    private static void UseDataFolder(World world, string folder)
    {
        var store = new LocalStore(Path.Combine(folder, "settings.json"));
        world.Register(store);
        world.Stepped += store.SaveChanges;
        var accounts = world.Single<AccountStore>().Values = new LocalStore(Path.Combine(folder, "account.json"), isPrivate: true);
        world.Stepped += accounts.SaveChanges;
        world.Single<BundleFolders>().Downloaded = Path.Combine(folder, "bundles");
    }
}
