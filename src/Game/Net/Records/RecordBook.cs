using R3;

namespace GameLib.Net;

/// <summary>
/// Keeps the game's copy of what the player has in step with the server's: money, things, missions, quests, paths, VIP and records. The
/// server numbers the changes of a player's record, and each answer says how many there are and which of them it contains. A page that an
/// answer brings replaces the present one, unless it is older. A single change is made when its answer is handled, unless the page contains
/// it already, and again on top of any page that arrives later without it. If no answer contains a change, the pages that lack it are
/// requested again, each once.
/// </summary>
public sealed class RecordBook
{
    private readonly List<RecordPage> pages = [];
    private readonly Subject<RecordPage> turned = new();

    /// <summary>The game has been told of all changes up to this number.</summary>
    private long known;

    /// <summary>How many changes after <see cref="known"/> the game has been told of.</summary>
    private long told;

    /// <summary>Pages with a lower number lack a change that no answer has told of.</summary>
    private long gap;

    public static RecordBook Instance => World.Current.Single<RecordBook>();

    /// <summary>Publishes each page that has arrived, once it has replaced the last one.</summary>
    public Observable<RecordPage> Turned => turned;

    /// <summary>How many changes there are, as far as the game has heard.</summary>
    public long Number { get; private set; }

    /// <summary>Whether all pages have all changes that there are, as far as the game has heard.</summary>
    public bool IsComplete => told == Number - known && pages.TrueForAll(page => page.IsUpToDate(gap));

    /// <summary>Which changes the answer or packet being handled tells of; without numbers at other times.</summary>
    public Stamp Stamp { get; private set; }

    /// <summary>Notes which changes an answer or packet tells of, and runs the action that handles it.</summary>
    public void Hear(Stamp stamp, Action follow)
    {
        if (Number == 0) known = stamp.Number;
        else if (stamp.Since >= known) told += stamp.Number - stamp.Since;
        Number = Math.Max(Number, stamp.Number);
        Follow(stamp, follow);
    }

    /// <summary>Runs an action as part of the answer or packet that it belongs to, which may have come a while ago.</summary>
    public void Follow(Stamp stamp, Action follow)
    {
        var former = Stamp;
        Stamp = stamp;
        try
        {
            follow();
        }
        finally
        {
            Stamp = former;
        }
    }

    /// <summary>
    /// Called when no answer is awaited any more. Changes that the game hasn't heard of by now won't come by themselves, so the pages that
    /// lack them are requested again.
    /// </summary>
    public void Settle()
    {
        if (told < Number - known) gap = Number;
        (known, told) = (Number, 0);
        foreach (var page in pages.ToArray()) page.Settle(gap);
    }

    /// <summary>Marks all pages as unreliable, so that they are requested again.</summary>
    public void Doubt()
    {
        gap = Number;
        foreach (var page in pages) page.Doubt();
    }

    /// <summary>Clears everything when another player signs in, whose changes have numbers of their own.</summary>
    public void Forget()
    {
        foreach (var page in pages) page.Forget();
        pages.Clear();
        known = 0;
        told = 0;
        gap = 0;
        Number = 0;
    }

    internal void Turn(RecordPage page)
    {
        if (!pages.Contains(page)) pages.Add(page);
        turned.OnNext(page);
    }
}
