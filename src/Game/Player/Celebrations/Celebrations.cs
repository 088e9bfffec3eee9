using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>
/// The queue of everything to celebrate. Celebrations can be added at any time; they are shown one at a time, and only where the player can
/// see them.
/// </summary>
public sealed class Celebrations : PersistentComponent<Celebrations>, IUpdated
{
    private readonly List<Entry> due = [];

    /// <summary>Callbacks that wait until there is nothing left to celebrate.</summary>
    private readonly Queue<Action> after = new();

    private Entry? present;

    /// <summary>Whether nothing is shown, and nothing is due that could be shown here.</summary>
    public bool IsOver => present == null && Next == null;

    /// <summary>How many films are being shown.</summary>
    internal int Films { get; set; }

    /// <summary>
    /// The first celebration that can be shown here. Fashion points are left out while callbacks wait for the end of the celebrations. Read
    /// in each frame, so it must not allocate.
    /// </summary>
    private Entry? Next
    {
        get
        {
            Entry? next = null;
            foreach (var entry in due)
            {
                if ((next == null || entry.Kind < next.Kind) && IsForHere(entry) && !(entry.Kind == Celebration.FashionPoints && after.Count > 0))
                    next = entry;
            }
            return next;
        }
    }

    /// <summary>Adds a celebration.</summary>
    /// <param name="kind">What it is about, which decides when it is shown.</param>
    /// <param name="show">Shows it, and gets a callback to run when the player has seen it.</param>
    /// <param name="then">Runs after that, before the next celebration.</param>
    public static void Add(Celebration kind, Action<Action> show, Action? then = null) => Add(new Entry(kind, show, then, Ways.instance.Here));

    /// <summary>
    /// Queues a request that asks the server whether there is something to celebrate. It doesn't wait for a free screen, as there is
    /// nothing to see.
    /// </summary>
    public static void Ask(Celebration kind, Action<Action> ask) => Add(new Entry(kind, ask, null, Ways.instance.Here, IsSeen: false));

    /// <summary>Runs a callback when there is nothing left to celebrate, which may be at once. Use it before leaving a screen or playing a film.</summary>
    public static void WhenOver(Action then)
    {
        instance.after.Enqueue(then);
        instance.Hurry();
    }

    /// <summary>Called when the window of the present celebration has to close early. It will be shown again, unless it only showed fashion points.</summary>
    public void Postpone()
    {
        if (present is { Kind: not Celebration.FashionPoints }) due.Insert(0, present);
        present = null;
    }

    public void Update() => GoOn();

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        PlayerInfo.Instance.Forgotten += () =>
        {
            present = null;
            due.Clear();
            after.Clear();
        };
    }

    private static void Add(Entry entry)
    {
        instance.due.Add(entry);
        if (entry.Kind < Celebration.FashionPoints) instance.Hurry();
        else instance.GoOn();
    }

    /// <summary>Closes the fashion points if they are shown, so that nothing has to wait for them.</summary>
    private void Hurry()
    {
        if (present is { Kind: Celebration.FashionPoints }) CommonUIInstance.instance.fashionPoint.ForceExit();
        GoOn();
    }

    private void GoOn()
    {
        while (present == null)
        {
            if (Next is not { } next)
            {
                if (!after.TryDequeue(out var then)) return;
                then();
            }
            else if (!next.IsSeen || IsScreenFree)
            {
                Show(next);
            }
            else
            {
                return;
            }
        }
    }

    private void Show(Entry entry)
    {
        due.Remove(entry);
        // A copy, so that a late callback from before a postponement can't end the celebration when it is shown again.
        var shown = present = entry with { };
        shown.Show(() =>
        {
            if (!ReferenceEquals(present, shown)) return;
            present = null;
            shown.Then?.Invoke();
            GoOn();
        });
    }

    /// <summary>
    /// Whether a celebration can be shown now. A play isn't disturbed by those from elsewhere, nor a lesson by collections and missed
    /// matches.
    /// </summary>
    private static bool IsForHere(Entry entry) =>
        (entry.Place == Ways.instance.Here || Ways.instance.Scene is ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY)
        && !(entry.Kind >= Celebration.Collection && TutorialManager.isTutorialProgress);

    private bool IsScreenFree
    {
        get
        {
            var (ways, ui) = (Ways.instance, CommonUIInstance.instance);
            return Films == 0 && !ways.IsUnderWay && ways.Scene is not (ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING)
                && !ui.isSceneLoading && !ui.IsFading && !EscapeManager.isHeld() && ui.OpenWindow is not (UIMainPopup or WebPage);
        }
    }

    private sealed record Entry(Celebration Kind, Action<Action> Show, Action? Then, Stay Place, bool IsSeen = true);
}
