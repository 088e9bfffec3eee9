using R3;

namespace GameLib.Foundation;

/// <summary>
/// The player's stay at a place, from its opening until the way on. What belongs to it ends with it, however long the place's own pictures
/// are still to be seen.
/// </summary>
public class Stay
{
    private readonly CompositeDisposable belongings = [];

    public bool IsOver => belongings.IsDisposed;

    public void Own(IDisposable belonging) => belongings.Add(belonging);

    /// <summary>Something to be done later, by whoever ends: a request, a notice, a film. It is done only here.</summary>
    public Action Then(Action next) => () =>
    {
        if (!IsOver) next();
    };

    /// <summary>Runs an action once, when the player leaves. The scene is known by then to which the way leads.</summary>
    public void WhenLeft(Action left) => Own(Disposable.Create(left));

    /// <summary>Something that must not be lost, such as the news of a gain: it is done when it is called, at the latest when the player leaves, and only once.</summary>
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

    /// <summary>Begins a page of the place. It ends with the place, or when the next one is turned to.</summary>
    public Stay Turn(Stay? last = null)
    {
        last?.End();
        var page = new Stay();
        Own(Disposable.Create(page.End));
        return page;
    }

    internal void End() => belongings.Dispose();
}
