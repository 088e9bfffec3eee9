namespace GameLib.Foundation;

/// <summary>The windows that are closing. Each closes once, and leads where its button said. The back key waits until it has gone.</summary>
public sealed class ClosingWindows
{
    private readonly List<Closing> windows = [];

    public bool IsAny => windows.Exists(static closing => closing.Motion.IsRunning);

    /// <param name="window">The window.</param>
    /// <param name="close">Begins to close it, unless it closes already.</param>
    /// <param name="then">What is to follow, unless something was chosen before.</param>
    public void Close(SceneObject window, Func<Tween> close, Action? then)
    {
        windows.RemoveAll(static closing => !closing.Motion.IsRunning);
        if (windows.Find(closing => closing.Window == window) is not { } closing) windows.Add(closing = new Closing(window, close()));
        if (then == null || closing.LeadsOn) return;
        closing.Motion.OnEnd(then);
        closing.LeadsOn = true;
    }

    /// <summary>Whether something was chosen in a window that comes as soon as it has gone.</summary>
    public bool LeadsOn(SceneObject window) => windows.Exists(closing => closing.Window == window && closing.LeadsOn && closing.Motion.IsRunning);

    private sealed record Closing(SceneObject Window, Tween Motion)
    {
        public bool LeadsOn { get; set; }
    }
}
