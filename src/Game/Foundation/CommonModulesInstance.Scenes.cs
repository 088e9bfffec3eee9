using R3;

namespace GameLib.Foundation;

/// <summary>The ways from scene to scene, behind a loading screen or a fade.</summary>
public sealed partial class CommonModulesInstance
{
    public ESCENE_TYPE previousSceneType => Ways.FormerScene;

    public ESCENE_TYPE sceneType => Ways.Scene;

    /// <summary>True from the beginning of a change of scene until its loading screen has gone.</summary>
    public bool isSceneLoadBlocking_ => Ways.Cover != null;

    private static Ways Ways => Ways.instance;

    /// <summary>Changes to another scene. Does nothing while a change is under way.</summary>
    /// <param name="_scene_type">The scene.</param>
    /// <param name="from">The player's stay that this ends; null for the present one.</param>
    public static void OpenScene(ESCENE_TYPE _scene_type, Stay? from = null)
    {
        var root = instance;
        if (root.isSceneLoadBlocking_ || Ways.SetOut(from) is not { } way) return;
        root.Try(() =>
        {
            Ways.CoverUp();
            root.Leave(way, _scene_type);
            SoundManager.VolumeFade(true);
            CommonUIInstance.instance.SetLoading(true, way.Then(() => root.Try(() => root.Enter(way, _scene_type))));
        });
    }

    /// <summary>Goes from a scene that belongs to the menu back to the menu, behind a fade only.</summary>
    public void ReturnToMenu(Stay from)
    {
        if (Ways.SetOut(from) is not { } way) return;
        Leave(way, ESCENE_TYPE.MAIN);
        CommonUIInstance.instance.SetFadeInOut(true, way.Then(() => Load(way, GetSceneName(ESCENE_TYPE.MAIN))));
    }

    /// <summary>Opens a match's loading scene over the present scene, which the loading scene unloads itself.</summary>
    public void OpenMatch(ESCENE_TYPE loading)
    {
        if (Ways.SetOut() is not { } way) return;
        RefreshSceneType(loading);
        way.Follow(World.Scenes.AddInSteps(GetSceneName(loading)));
    }

    public void RefreshSceneType(ESCENE_TYPE _scene_type) => Ways.SetScene(_scene_type);

    /// <summary>Replaces all scenes by the named one, a step a frame.</summary>
    public void LoadScene(string _scene_name)
    {
        if (Ways.SetOut() is { } way) Load(way, _scene_name);
    }

    public void UnloadScene(string _scene_name) => World.Scenes.Unload(_scene_name);

    public void UnloadScene(ESCENE_TYPE _scene_type) => UnloadScene(GetSceneName(_scene_type));

    /// <summary>Called when the scene behind the loading screen is ready to be seen.</summary>
    public void SceneLoadComplete() => CommonUIInstance.instance.SetLoading(false, static () =>
    {
        SoundManager.VolumeFade(false);
        CommonUIInstance.instance.SetTouchBlocking(false);
        Ways.Uncover();
    });

    /// <summary>Gives up a change of scene under way, and takes away all that covers the screen.</summary>
    internal void AbandonSwitch()
    {
        Ways.Abandon();
        World.Clock.Scale = 1;
        CommonUIInstance.instance.Uncover();
    }

    private void Leave(Way way, ESCENE_TYPE type)
    {
        RefreshSceneType(type);
        way.Leave();
        CommonUIInstance.instance.SetTouchBlocking(true);
    }

    private void Enter(Way way, ESCENE_TYPE type)
    {
        // The loading screen covers everything by now, so the fade of the last screen can be lifted.
        CommonUIInstance.instance.SetFadeInOut(false);
        Load(way, GetSceneName(type));
        switch (type)
        {
            case ESCENE_TYPE.LAUNCHER:
                SoundManager.PlayBGM(ESOUND_BGM.Lancher);
                break;
            case ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY:
                SoundManager.PlayBGM(ESOUND_BGM.Main);
                break;
        }
    }

    private void Load(Way way, string scene)
    {
        CommonUIInstance.instance.LeaveScene();
        var progress = Start(Follow(Ways.LoadScene(scene, way)));
        way.Own(Disposable.Create(progress.Stop));
    }

    private IEnumerator<Wait> Follow(SceneLoad load)
    {
        const float share = 50;
        while (!load.IsDone)
        {
            CommonUIInstance.instance.sceneLoading.LoadingProgress((int)MathF.Round(share * load.Progress));
            yield return Wait.Frame;
        }
        if (load.Error != null) Recover(load.Error);
    }

    /// <summary>Runs for every scene, whoever loaded it.</summary>
    private void SceneLoaded(Scene scene) => Try(() =>
    {
        Ways.Loaded(scene);
        if (!sceneEnumDic_.TryGetValue(scene.Name, out var type))
        {
            SceneLoadComplete();
            return;
        }
        // A late callback must not end the loading screen of another change of scene, if this one was given up meanwhile.
        var complete = Ways.Cover?.Then(SceneLoadComplete) ?? SceneLoadComplete;
        if (entries.TryGetValue(type, out var enter))
        {
            EscapeManager.ClearEscape();
            if (type == ESCENE_TYPE.MAIN) TrashAssetUnload();
            enter(complete);
        }
        else if (type is ESCENE_TYPE.LAUNCHER or ESCENE_TYPE.INGAME)
        {
            SceneLoadComplete();
        }
        else if (type == ESCENE_TYPE.PUZZLE_ENTRY)
        {
            CommonUIInstance.instance.WhenComplete(complete);
        }
    });

    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Recover(e);
        }
    }

    private void Recover(Exception e)
    {
        Log.Error($"{GetSceneName(sceneType)} could not be opened", e);
        if (sceneType != ESCENE_TYPE.LAUNCHER)
        {
            GameMasterInstance.ReturnToLauncher();
            if (e is BundleException { Bundle: { } bundle }) AssetBundleHelper.Refuse(bundle, e.Message);
            return;
        }
        // The launcher itself failed to load: the player decides when to try again.
        AbandonSwitch();
        CommonUIInstance.instance.systemPopup.Set(
            InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_BUNDLE_OPEN_FAIL"), static () => GameMasterInstance.ReturnToLauncher());
    }
}
