namespace GameLib.Foundation;

/// <summary>The way back to the launcher, and a loading screen for the system's own use.</summary>
public sealed class GameMasterInstance : PersistentComponent<GameMasterInstance>
{
    /// <summary>Clears the player, the connections and all running plays. <c>Wiring</c> sets it.</summary>
    public static Action? forget { get; set; }

    public SceneObject systemLoadingCanvas { get; private set; } = null!;

    public GameMasterLoading loading { get; private set; } = null!;

    /// <summary>
    /// Goes back to the launcher and clears the player, the connections and all running plays. It works at any moment, also in the middle of a
    /// change of scene.
    /// </summary>
    public static void ReturnToLauncher(Action? _pre_action = null)
    {
        var root = CommonModulesInstance.instance;
        try
        {
            _pre_action?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error("The way back to the launcher goes on without its first step", e);
        }
        root.AbandonSwitch();
        instance.systemLoadingCanvas.IsShown = false;
        forget?.Invoke();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
    }

    public void Loading(Action? _callback)
    {
        systemLoadingCanvas.IsShown = true;
        loading.Load(_callback);
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        systemLoadingCanvas = new SceneObject("System loading", Object, shown: false);
        loading = systemLoadingCanvas.Add(new Canvas { Order = CommonUIInstance.CanvasOrder + 1 }).AddPart(new GameMasterLoading()).Fill().Hidden();
    }
}
