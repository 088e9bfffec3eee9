namespace GameLib;

/// <summary>The screens of the main menu.</summary>
public sealed class CanvasMain : SingleComponent<CanvasMain>
{
    /// <summary>The scene of the open screen; empty on the front page.</summary>
    public string loadSceneName { get; set; } = "";

    /// <summary>Closes the open screen.</summary>
    public void UnloadMenu() { }
}
