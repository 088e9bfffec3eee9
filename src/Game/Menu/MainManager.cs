using GameLib.Foundation;
using R3;

namespace GameLib.Menu;

/// <summary>Knows whether the main menu takes input, and when its first screen can be seen.</summary>
public sealed class MainManager
{
    /// <summary>Ends the loading screen; null once the first screen is ready.</summary>
    public Action? loadComplete { private get; set; }

    public static MainManager Instance => World.Current.Single<MainManager>();

    /// <summary>The menu ignores touches unless this is <see cref="ESceneStete.Idle"/>. Shared windows always take them.</summary>
    public static ReadOnlyReactiveProperty<ESceneStete> sceneStete => Ways.instance.State;

    /// <summary>Every screen calls this when it can be seen; only the first call has an effect.</summary>
    public static void LoadComplete()
    {
        var complete = Instance.loadComplete;
        Instance.loadComplete = null;
        complete?.Invoke();
    }
}
