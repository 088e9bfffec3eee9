using R3;

namespace GameLib.Net;

/// <summary>
/// Keeps the game's copy of what the player has in step with the server's. That holds for money, things, missions, quests, paths, VIP and records alike.
/// The server numbers the changes of a player's record, and says with each answer how many there are, and which of them the answer tells of.
/// <para>A page that an answer brings takes the place of the one at hand, unless it is older.</para>
/// <para>A change is made when an answer tells of it, never before. It keeps the answer's number until then, and isn't made when the page at hand has it already.</para>
/// <para>Changes stay on top of a page until a newer one contains them.</para>
/// <para>What nobody has told leaves a gap in the numbers. Then the pages from before it are asked for again, each once.</para>
/// </summary>
public sealed class RecordBook
{
    private readonly List<RecordPage> pages = [];
    private readonly Subject<RecordPage> turned = new();

    /// <summary>The game has been told of all changes up to the first number, and of so many later ones.</summary>
    private long known, told;

    /// <summary>Older pages lack something that nobody has told.</summary>
    private long gap;

    public static RecordBook Instance => World.Current.Single<RecordBook>();

    /// <summary>Each page that has come, once it is in its place.</summary>
    public Observable<RecordPage> Turned => turned;

    /// <summary>How many changes there are, as far as the game has heard.</summary>
    public long Number { get; private set; }

    /// <summary>Whether all pages have all changes that there are, as far as the game has heard.</summary>
    public bool IsComplete => told == Number - known && pages.TrueForAll(page => page.IsUpToDate(gap));

    /// <summary>What is being heard; without numbers outside of answers.</summary>
    public Stamp Stamp { get; private set; }

    /// <summary>Notes what is told, and runs what follows from it.</summary>
    public void Hear(Stamp stamp, Action follow)
    {
        if (Number == 0) known = stamp.Number;
        else if (stamp.Since >= known) told += stamp.Number - stamp.Since;
        Number = Math.Max(Number, stamp.Number);
        Follow(stamp, follow);
    }

    /// <summary>Runs what follows from something that was told a while ago.</summary>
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

    /// <summary>Nothing is on its way any more: whatever the game hasn't heard by now, nobody will tell.</summary>
    public void Settle()
    {
        if (told < Number - known) gap = Number;
        (known, told) = (Number, 0);
        foreach (var page in pages.ToArray()) page.Settle(gap);
    }

    /// <summary>No page at hand is to be relied on any more.</summary>
    public void Doubt()
    {
        gap = Number;
        foreach (var page in pages) page.Doubt();
    }

    /// <summary>Another player signs in, whose changes have numbers of their own.</summary>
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
