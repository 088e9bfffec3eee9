namespace GameLib;

/// <summary>A window that every screen can open, and that can be closed at once in any state.</summary>
public abstract class SharedWindow : UiPart
{
    public virtual void ForceExit()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    /// <summary>Called when the scene in which it was opened is about to be unloaded.</summary>
    public virtual void SceneLeft() { }
}
