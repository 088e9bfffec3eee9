using R3;

namespace GameLib;

/// <summary>Builds the main menu. There is no menu yet, so it is ready at once.</summary>
public sealed class MainManager
{
    private readonly ReactiveProperty<ESceneStete> currentState = new(ESceneStete.Idle);

    public static ReactiveProperty<ESceneStete> sceneStete => World.Current.Single<MainManager>().currentState;

    /// <summary>Runs the callback when the first screen can be seen.</summary>
    public static void LoadMain(Action callback)
    {
        CommonUIInstance.instance.SetFadeColor(Colour.Black);
        callback();
        CommonUIInstance.instance.SetFadeInOut(false);
    }
}
