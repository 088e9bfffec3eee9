using R3;

namespace GameLib;

/// <summary>Tells whether the main menu takes input, and when its first screen can be seen.</summary>
public sealed class MainManager
{
    private readonly ReactiveProperty<ESceneStete> currentState = new(ESceneStete.Idle);

    /// <summary>Ends the loading screen; there only until the first screen is ready.</summary>
    public Action? loadComplete { private get; set; }

    public static MainManager Instance => World.Current.Single<MainManager>();

    /// <summary>While it isn't <see cref="ESceneStete.Idle"/>, no touch reaches the menu. Shared windows always answer.</summary>
    public static ReactiveProperty<ESceneStete> sceneStete => Instance.currentState;

    /// <summary>Each screen says so when it can be seen; only the first one is waited for.</summary>
    public static void LoadComplete()
    {
        var complete = Instance.loadComplete;
        Instance.loadComplete = null;
        complete?.Invoke();
    }
}
