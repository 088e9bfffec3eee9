namespace GameLib.Net;

/// <summary>A part of the player's record that answers bring as a whole, such as the money or the missions of the day. See <see cref="RecordBook"/> for the rule.</summary>
public sealed class RecordPage
{
    /// <summary>What was changed since the page at hand, as long as an older one may still be on its way.</summary>
    private readonly List<(Stamp Stamp, Action Make)> changes = [];

    private Action? ask;

    /// <summary>An older page than this lacks something, and the last one that was asked for.</summary>
    private long needed, askedFor;

    /// <summary>How many changes of the record the page at hand has seen; 0 before there is one.</summary>
    public long Number { get; private set; }

    /// <summary>Takes over the page that is being heard.</summary>
    /// <param name="replace">Puts it in the place of the one at hand. It doesn't run for an older one.</param>
    /// <param name="again">Asks for the page once more. Without it, it is asked for as before.</param>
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

    /// <summary>Makes a change that is being heard, unless the page has it already. It may be made again, so it must change nothing but this page.</summary>
    public void Change(Action make)
    {
        var stamp = RecordBook.Instance.Stamp;
        if (stamp.Number != 0 && (!stamp.IsChange || stamp.Number <= Number)) return;
        make();
        if (stamp.Number != 0) changes.Add((stamp, make));
    }

    /// <summary>What is being heard has changed the page, but doesn't tell how.</summary>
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
