namespace GameLib.Foundation;

/// <summary>
/// A window that every screen can open, and that can be closed at once in any state. It takes input even while the screen below takes none,
/// as in a play that is being prepared.
/// </summary>
public abstract class SharedWindow : UiPart, IAnswersAlways
{
    /// <summary>Whether it disappears by itself and blocks no touches, so that nothing waits for it.</summary>
    public virtual bool PassesBy => false;

    public virtual void ForceExit()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    /// <summary>Called when the scene in which it was opened is about to be unloaded.</summary>
    public virtual void SceneLeft() { }
}
