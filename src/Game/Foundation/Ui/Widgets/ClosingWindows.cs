namespace GameLib.Foundation;

/// <summary>
/// The windows that are closing. Each closes only once, and then runs the callback of the first choice made in it. The back key is ignored
/// until then.
/// </summary>
public sealed class ClosingWindows
{
    private readonly List<Closing> windows = [];

    public bool IsAny => windows.Exists(static closing => closing.Motion.IsRunning);

    /// <param name="window">The window.</param>
    /// <param name="close">Begins to close it. It doesn't run if the window is closing already.</param>
    /// <param name="then">Runs when the window has closed, unless an earlier call has given a callback.</param>
    public void Close(SceneObject window, Func<Tween> close, Action? then)
    {
        windows.RemoveAll(static closing => !closing.Motion.IsRunning);
        if (windows.Find(closing => closing.Window == window) is not { } closing) windows.Add(closing = new Closing(window, close()));
        if (then == null || closing.LeadsOn) return;
        closing.Motion.OnEnd(then);
        closing.LeadsOn = true;
    }

    /// <summary>Whether a window is closing and has a callback to run afterwards.</summary>
    public bool LeadsOn(SceneObject window) => windows.Exists(closing => closing.Window == window && closing.LeadsOn && closing.Motion.IsRunning);

    private sealed record Closing(SceneObject Window, Tween Motion)
    {
        public bool LeadsOn { get; set; }
    }
}
