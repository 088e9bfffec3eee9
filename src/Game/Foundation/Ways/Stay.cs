using R3;

namespace GameLib.Foundation;

/// <summary>
/// The player's stay at a place of the game, from its opening until the player goes on. Callbacks and subscriptions that belong to it end
/// with it, even if the place can still be seen for a while.
/// </summary>
public class Stay
{
    private readonly CompositeDisposable belongings = [];

    public bool IsOver => belongings.IsDisposed;

    public void Own(IDisposable belonging) => belongings.Add(belonging);

    /// <summary>Wraps a callback that comes later, such as that of a request, a notice or a film. It does nothing once the player has left.</summary>
    public Action Then(Action next) => () =>
    {
        if (!IsOver) next();
    };

    /// <summary>Runs an action once, when the player leaves. By then it is known which scene comes next.</summary>
    public void WhenLeft(Action left) => Own(Disposable.Create(left));

    /// <summary>
    /// Wraps an action that must not be lost, such as telling the player of a gain. It runs once: when it is called, or if it never was,
    /// when the player leaves this place.
    /// </summary>
    public Action Surely(Action act)
    {
        var isDone = false;
        WhenLeft(Do);
        return Do;

        void Do()
        {
            if (isDone) return;
            isDone = true;
            act();
        }
    }

    /// <summary>Begins a stay at one page of this place, and ends that at the previous page. The new stay also ends when the player leaves the place.</summary>
    public Stay Turn(Stay? last = null)
    {
        last?.End();
        var page = new Stay();
        Own(Disposable.Create(page.End));
        return page;
    }

    internal void End() => belongings.Dispose();
}
