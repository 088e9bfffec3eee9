namespace GameLib;

/// <summary>A window that every screen can open. It can be put away at once, whatever it is doing.</summary>
public abstract class SharedWindow : UiPart
{
    public virtual void ForceExit()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    /// <summary>The scene that it was opened in is about to go.</summary>
    public virtual void SceneLeft() { }
}
