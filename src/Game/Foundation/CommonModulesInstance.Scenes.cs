namespace GameLib.Foundation;

public sealed partial class CommonModulesInstance
{
    private Routine? sceneSwitch;
    private SceneLoad? sceneLoad;

    /// <summary>Counts the changes of scene, so that a late callback of an abandoned one is ignored.</summary>
    private int switchNumber;

    /// <summary>True from the beginning of a change of scene until its loading screen has gone.</summary>
    public bool isSceneLoadBlocking_ { get; private set; }

    /// <summary>Leaves for another scene. While one is already on its way nothing happens.</summary>
    public static void OpenScene(ESCENE_TYPE _scene_type)
    {
        var root = instance;
        if (root.isSceneLoadBlocking_) return;
        root.isSceneLoadBlocking_ = true;
        root.switchNumber++;
        root.Try(() =>
        {
            root.RefreshSceneType(_scene_type);
            CommonUIInstance.instance.SetTouchBlocking(true);
            SoundManager.VolumeFade(true);
            CommonUIInstance.instance.SetLoading(true, () => root.Try(() => root.Enter(_scene_type)));
        });
    }

    /// <summary>Replaces all scenes by the named one, a step a frame.</summary>
    public void LoadScene(string _scene_name)
    {
        CommonUIInstance.instance.LeaveScene();
        sceneLoad = World.Scenes.OpenInSteps(_scene_name);
        sceneSwitch = Start(FollowLoad(sceneLoad));
    }

    public void UnloadScene(string _scene_name) => World.Scenes.Unload(_scene_name);

    public void UnloadScene(ESCENE_TYPE _scene_type) => UnloadScene(GetSceneName(_scene_type));

    /// <summary>Says that what is behind the loading screen can be seen.</summary>
    public void SceneLoadComplete() => CommonUIInstance.instance.SetLoading(false, () =>
    {
        SoundManager.VolumeFade(false);
        isSceneLoadBlocking_ = false;
        CommonUIInstance.instance.SetTouchBlocking(false);
    });

    /// <summary>Gives up a change of scene under way, and takes away all that covers the screen.</summary>
    internal void AbandonSwitch()
    {
        switchNumber++;
        sceneSwitch?.Stop();
        sceneLoad?.Abandon();
        (sceneSwitch, sceneLoad, isSceneLoadBlocking_) = (null, null, false);
        World.Clock.Scale = 1;
        CommonUIInstance.instance.Uncover();
    }

    private void Enter(ESCENE_TYPE type)
    {
        // A match may have begun to load while the screen was being covered.
        if (sceneType != type) RefreshSceneType(type);
        LoadScene(GetSceneName(type));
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

    private IEnumerator<Wait> FollowLoad(SceneLoad load)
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
        var number = switchNumber;
        if (!sceneEnumDic_.TryGetValue(scene.Name, out var type))
        {
            SceneLoadComplete();
            return;
        }
        if (entries.TryGetValue(type, out var enter))
        {
            EscapeManager.ClearEscape();
            if (type == ESCENE_TYPE.MAIN) TrashAssetUnload();
            enter(CompleteThis);
        }
        else if (type is ESCENE_TYPE.LAUNCHER or ESCENE_TYPE.INGAME) SceneLoadComplete();
        else if (type == ESCENE_TYPE.PUZZLE_ENTRY) CommonUIInstance.instance.WhenComplete(CompleteThis);

        void CompleteThis()
        {
            if (number == switchNumber) SceneLoadComplete();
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
