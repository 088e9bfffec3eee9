using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Checks whether points have reached a new level, has the server grant it, and celebrates it.</summary>
internal sealed class LevelCheck(LevelCheck.Kind kind)
{
    /// <summary>The differences between player levels and fashion levels.</summary>
    /// <param name="Turn">The kind of celebration for a new level.</param>
    /// <param name="Points">The player's points.</param>
    /// <param name="LevelOf">The level for a number of points.</param>
    /// <param name="Seen">The last level that the player has been shown.</param>
    /// <param name="See">Notes a level as shown.</param>
    /// <param name="Ask">Asks the server; the answer is a level and rewards, or null.</param>
    internal sealed record Kind(
        Celebration Turn, Func<int> Points, Func<int, int> LevelOf, Func<int> Seen, Action<int> See, Action<Action<(int Level, List<SObtain> Obtains)?>> Ask);

    private bool isSettled;

    private bool IsUpToDate => isSettled && kind.LevelOf(kind.Points()) == kind.Seen();

    public void Run()
    {
        if (!IsUpToDate) Celebrations.Ask(kind.Turn, Ask);
    }

    public void Forget() => isSettled = false;

    private void Ask(Action done)
    {
        // An earlier check may have found the new level meanwhile.
        if (IsUpToDate)
        {
            done();
        }
        else
        {
            kind.Ask(answer =>
            {
                if (answer != null) Take(answer.Value.Level, answer.Value.Obtains);
                done();
            });
        }
    }

    private void Take(int level, List<SObtain> obtains)
    {
        isSettled = true;
        var before = kind.Seen();
        kind.See(level);
        Possessions.Instance.Book(obtains);
        // The first answer after signing in only tells the present level, which isn't celebrated unless it brings rewards.
        if (obtains.Count > 0 || before != 0 && level > before) LevelUpShow.Play(kind.Turn, obtains);
    }
}
