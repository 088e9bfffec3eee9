using System.Diagnostics;
using System.Numerics;

namespace GameLib;

/// <summary>From an open window to the first scene: the player's own data, the bundles, sound, and then the game.</summary>
public static class GameStart
{
    private static readonly string[] firstPictures = ["img_ui", FxArt.BundleName, "img_icon"];

    /// <summary>In seconds; what can't be seen by then never will.</summary>
    private const float patience = 30;

    public static void Begin(GameWindow window)
    {
        var world = window.World;
        UseDataFolder(world, DataFolder.Path);
        GameScenes.Define(world.Scenes);
        AssetBundleHelper.FirstAssetBundleInfoSave();
        ANetManager.Instance.gateway = Environment.GetEnvironmentVariable(HomeServer.Variable) is { Length: > 0 } chosen
            ? chosen.TrimEnd('/')
            : world.Single<HomeServer>().Address;
        world.Single<Gateway>().Await(Task.FromResult(ANetManager.Instance.gateway));
        _ = LogReporter.instance;
        new SceneObject("Camera").Add(new Camera { Background = Styles.Ground });
        CommonModulesInstance.instance.Start(Open(window));
    }

    /// <summary>Whether the stage behind the sign can be seen, or there is something that the player must be told.</summary>
    private static bool IsReady =>
        World.Current.Scenes.Active.Find("World")?.Get<StagePlace>() is { IsReady: true } || CommonUIInstance.instance.systemPopup.Object.IsShown;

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
        foreach (var file in files) yield return Wait.For(file);
        yield return Wait.For(fonts);
        window.World.Register(fonts.Result);
        // Starting it earlier would delay the first picture.
        window.World.Find<HomeServer>()?.Start(DataFolder.Path, window.World.Single<BundleFolders>().Installed);

        // The sign stands in for a loading screen.
        root.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        root.LoadScene(root.GetSceneName(ESCENE_TYPE.LAUNCHER));
        yield return Wait.Frames(2);
        if (window.World.Single<Skin>().Picture("icon_window") is { } icon) window.SetIcon(icon);
        var end = window.World.Clock.RealTime + patience;
        yield return Wait.Until(() => IsReady || window.World.Clock.RealTime > end);
        // The device gets all pictures in this frame, unseen.
        yield return Wait.Frame;
        sign.Lift();
        Log.Info($"The launcher opened after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s.");
        SoundManager.LoadEffects();
        // Unpacked ahead, so that the first loading screen comes at once.
        yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(LoadingPictures.BundleName, false, BundlePriority.Timed));
        _ = bundles.GetValueOrDefault(LoadingPictures.BundleName).assetBundle?.Prepare();
        Rehearsal.Begin(window.World.Single<BundleFolders>());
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
