namespace GameLib.Foundation;

/// <summary>
/// Where the back key leads from a scene when none of its windows handles it. In a scene without one, the player can only quit the game.
/// </summary>
public sealed class WayOut(Action ask) : SceneMarker<WayOut>
{
    /// <summary>Sets the way out of the scene that is being built.</summary>
    public static void Is(Action ask) => new SceneObject("Way out").Add(new WayOut(ask));

    public static void AskForMain(Action? before = null)
    {
        var from = Ways.instance.Here;
        EscapeManager.instance.AskForMain(from.Then(() =>
        {
            before?.Invoke();
            CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, from);
        }));
    }

    public void Ask() => ask();
}
