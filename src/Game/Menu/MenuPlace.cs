using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>A place that the main menu leads to, with all that the menu knows of it.</summary>
/// <param name="Type">The code by which others open the place.</param>
/// <param name="Name">A key of the interface's texts.</param>
public sealed record MenuPlace(EMAIN_UI_TYPE Type, string Name = "")
{
    /// <summary>The scene that opens over the main scene; empty for a panel of the main scene.</summary>
    public string Scene { get; init; } = "";

    /// <summary>Creates the contents of the scene.</summary>
    public Func<UISceneTween>? Make { get; init; }

    /// <summary>Adds a panel while the main scene is built, and returns the action that opens it.</summary>
    public Func<CanvasMain, Action>? AddPanel { get; init; }

    /// <summary>Whether it opens on top of the present screen without closing it.</summary>
    public bool IsWindow { get; init; }

    public MenuGate Gate { get; init; }

    /// <summary>Whether something new waits there.</summary>
    public Func<bool>? HasNews { get; init; }

    /// <summary>Whether the place has a red dot. Locked places never have one.</summary>
    public bool ShowsNews => Gate.IsOpen && HasNews?.Invoke() == true;

    /// <summary>Fetches data that the screen needs before it opens. Runs the first action on success, the second one after an error.</summary>
    public Action<Action, Action>? Fetch { get; init; }

    /// <summary>Whether the contents of the place change every day.</summary>
    public bool ChangesDaily { get; init; }

    /// <summary>The height of the board with players' messages; null on screens without it.</summary>
    public float? BoardHeight { get; init; }

    /// <summary>The width of the board with players' messages where buttons stand beside it; null for its usual one.</summary>
    public float? BoardWidth { get; init; }

    public void Build()
    {
        // If the scene runs without the menu, the back key leads to the menu, even while data is still being fetched.
        if (CanvasMain.instance == null) WayOut.Is(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN));
        var canvas = CanvasMain.instance == null ? MenuCanvas.Add(Scene) : new SceneObject(Scene).Add(new Canvas());
        canvas.Object.Add(new MenuSceneInitialized());
        if (Fetch == null) Show();
        else Fetch(Show, () => MenuScreen.GoBack(canvas.Stay));

        void Show()
        {
            // The player may have left the scene meanwhile.
            if (canvas.IsAlive) canvas.AddPart(Make!()).Fill();
        }
    }
}
