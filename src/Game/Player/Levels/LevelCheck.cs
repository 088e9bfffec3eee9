using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// Checks whether points have reached a new level, has the server grant it, and calls back when the player has seen it. Calls made meanwhile
/// share the same request.
/// </summary>
internal sealed class LevelCheck(LevelCheck.Kind kind)
{
    /// <summary>The differences between player levels and fashion levels.</summary>
    /// <param name="Points">The player's points.</param>
    /// <param name="LevelOf">The level of so many points.</param>
    /// <param name="Seen">The level that the player has been shown, and its writer.</param>
    /// <param name="See">Notes a level as shown.</param>
    /// <param name="Ask">Asks the server; the answer is a level and rewards, or null.</param>
    /// <param name="Celebrate">Shows a new level with its rewards, and then goes on.</param>
    internal sealed record Kind(
        Func<int> Points, Func<int, int> LevelOf, Func<int> Seen, Action<int> See,
        Action<Action<(int Level, List<SObtain> Obtains)?>> Ask, Action<List<SObtain>, Action> Celebrate);

    private readonly List<Action> callbacks = [];
    private bool isSettled;
    private int generation;

    public bool IsRunning { get; private set; }

    /// <summary>Calls back at once when nothing has changed.</summary>
    public void Run(Action? callback)
    {
        if (callback != null) callbacks.Add(callback);
        if (IsRunning) return;
        if (isSettled && kind.LevelOf(kind.Points()) == kind.Seen())
        {
            End();
            return;
        }
        IsRunning = true;
        var current = generation;
        kind.Ask(answer =>
        {
            if (current != generation) return;
            if (answer is { } settled) Take(settled.Level, settled.Obtains);
            else End();
        });
    }

    public void Forget()
    {
        generation++;
        (isSettled, IsRunning) = (false, false);
        callbacks.Clear();
    }

    private void Take(int level, List<SObtain> obtains)
    {
        isSettled = true;
        var before = kind.Seen();
        kind.See(level);
        Possessions.Instance.Book(obtains);
        // The first answer after signing in only tells the present level, which isn't celebrated unless it brings rewards.
        if (obtains.Count == 0 && (before == 0 || level <= before))
        {
            End();
            return;
        }
        var current = generation;
        kind.Celebrate(obtains, () =>
        {
            if (current == generation) End();
        });
    }

    private void End()
    {
        IsRunning = false;
        Action[] waiting = [.. callbacks];
        callbacks.Clear();
        foreach (var callback in waiting) callback();
    }
}
