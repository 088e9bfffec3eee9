namespace GameLib;

/// <summary>
/// Where the back key leads from a scene when none of its windows wants it. Each scene brings its own; from one without,
/// the player can only leave the game.
/// </summary>
public sealed class WayOut(Action ask) : SceneMarker<WayOut>
{
    /// <summary>Gives the scene that is being built its way out.</summary>
    public static void Is(Action ask) => new SceneObject("Way out").Add(new WayOut(ask));

    /// <summary>Asks whether to go back to the main menu, and goes there.</summary>
    public static void AskForMain(Action? before = null) => EscapeManager.instance.AskForMain(() =>
    {
        before?.Invoke();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
    });

    public void Ask() => ask();
}
