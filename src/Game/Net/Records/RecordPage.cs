namespace GameLib.Net;

/// <summary>A part of the player's record that answers bring as a whole, such as the money or the missions of the day. See <see cref="RecordBook"/> for the rule.</summary>
public sealed class RecordPage
{
    /// <summary>The changes made on top of this page. They are kept while a page that lacks them may still arrive.</summary>
    private readonly List<(Stamp Stamp, Action Make)> changes = [];

    private Action? ask;

    /// <summary>The number that the page must reach to contain all changes that <see cref="Miss"/> has noted.</summary>
    private long needed;

    /// <summary>The number that the page had to reach when it was last requested.</summary>
    private long askedFor;

    /// <summary>The number of the last change that this page contains; 0 before there is a page.</summary>
    public long Number { get; private set; }

    /// <summary>Takes over the page that the answer being handled brings.</summary>
    /// <param name="replace">Puts it in the place of the present one. It doesn't run for an older page.</param>
    /// <param name="again">Requests the page once more. Null leaves the request as it was given before.</param>
    public void Take(Action replace, Action? again = null)
    {
        var book = RecordBook.Instance;
        ask = again ?? ask;
        var number = book.Stamp.Number;
        if (number != 0 && number < Number) return;
        Number = number;
        changes.RemoveAll(change => number == 0 || change.Stamp.Number <= number);
        replace();
        foreach (var (stamp, make) in changes) book.Follow(stamp, make);
        book.Turn(this);
    }

    /// <summary>
    /// Makes a change that the answer being handled brings, unless the page contains it already. The action may run again later, so it must
    /// change nothing but this page.
    /// </summary>
    public void Change(Action make)
    {
        var stamp = RecordBook.Instance.Stamp;
        if (stamp.Number != 0 && (!stamp.IsChange || stamp.Number <= Number)) return;
        make();
        if (stamp.Number != 0) changes.Add((stamp, make));
    }

    /// <summary>Notes that the answer being handled has changed the page without telling how. The page is then requested again.</summary>
    public void Miss() => needed = Math.Max(needed, RecordBook.Instance.Stamp.Number);

    internal bool IsUpToDate(long gap) => Number >= Math.Max(gap, needed);

    internal void Settle(long gap)
    {
        changes.Clear();
        var wanted = Math.Max(gap, needed);
        if (Number >= wanted || askedFor >= wanted) return;
        askedFor = wanted;
        ask?.Invoke();
    }

    internal void Doubt() => Number = askedFor = 0;

    internal void Forget()
    {
        changes.Clear();
        ask = null;
        needed = 0;
        askedFor = 0;
        Number = 0;
    }
}
