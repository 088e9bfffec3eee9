namespace GameLib;

/// <summary>A place that the main menu leads to, with all that the menu knows of it.</summary>
/// <param name="Type">What others call it.</param>
/// <param name="Name">A key of the interface's texts.</param>
public sealed record MenuPlace(EMAIN_UI_TYPE Type, string Name = "")
{
    /// <summary>The scene that opens over the main scene; empty for a panel of the main scene.</summary>
    public string Scene { get; init; } = "";

    /// <summary>Makes what the scene shows. Without it, the scene says that it opens later.</summary>
    public Func<UISceneTween>? Make { get; init; }

    /// <summary>Adds a panel while the main scene is built, and tells how it is opened.</summary>
    public Func<CanvasMain, Action>? AddPanel { get; init; }

    /// <summary>Whether it lies over the open screen, and takes nothing away.</summary>
    public bool IsWindow { get; init; }

    public MenuGate Gate { get; init; }

    /// <summary>Whether something waits there.</summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Whether a red dot points there: never at a closed door.</summary>
    public bool ShowsNews => Gate.IsOpen && (Make != null || AddPanel != null) && HasNews?.Invoke() == true;

    /// <summary>Fetches what the screen can't open without; then runs the first action, or the second when it is refused.</summary>
    public Action<Action, Action>? Fetch { get; init; }

    /// <summary>How high the board with the players' words hangs; null where there is no room for it.</summary>
    public float? BoardHeight { get; init; }

    /// <summary>Builds the scene. It also works alone on the screen.</summary>
    public void Build()
    {
        // It leads back to the menu even before its own entry counts.
        if (CanvasMain.instance == null) WayOut.Is(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN));
        var canvas = CanvasMain.instance == null ? MenuCanvas.Add(Scene) : new SceneObject(Scene).Add(new Canvas());
        canvas.Object.Add(new MenuSceneInitialized());
        if (Fetch == null) Show();
        else Fetch(Show, MenuScreen.GoBack);

        void Show()
        {
            // The player may have left meanwhile.
            if (canvas.IsAlive) canvas.AddPart(Make?.Invoke() ?? new ComingSoon(Name)).Fill();
        }
    }
}
