using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>
/// The programme of all that is celebrated. Whatever is due is added to it, at any time; one number is shown at a time, and only where it can
/// be seen.
/// </summary>
public sealed class Celebrations : PersistentComponent<Celebrations>, IUpdated
{
    private readonly List<Number> due = [];

    /// <summary>Wait until nothing more is due.</summary>
    private readonly Queue<Action> after = new();

    private Number? present;

    /// <summary>Whether nothing is shown, and nothing is due that could be shown here.</summary>
    public bool IsOver => present == null && Next == null;

    /// <summary>How many films are to be seen.</summary>
    internal int Films { get; set; }

    /// <summary>What is due here before all else. The way on doesn't wait for fashion points. It is asked for in each frame, and makes no garbage.</summary>
    private Number? Next
    {
        get
        {
            Number? next = null;
            foreach (var number in due)
            {
                if ((next == null || number.Kind < next.Kind) && IsForHere(number) && !(number.Kind == Celebration.FashionPoints && after.Count > 0))
                    next = number;
            }
            return next;
        }
    }

    /// <summary>Adds a number to the programme.</summary>
    /// <param name="kind">What it is about, which decides about its turn.</param>
    /// <param name="show">Shows it, and gets what to call when the player has seen it.</param>
    /// <param name="then">Runs then, before the next number.</param>
    public static void Add(Celebration kind, Action<Action> show, Action? then = null) => Add(new Number(kind, show, then, Ways.instance.Here));

    /// <summary>Has the server asked, in its turn, whether there is something to celebrate. Nobody needs to see that.</summary>
    public static void Ask(Celebration kind, Action<Action> ask) => Add(new Number(kind, ask, null, Ways.instance.Here, IsSeen: false));

    /// <summary>For what leads on, or plays a film: runs it when all is celebrated, which may be at once.</summary>
    public static void WhenOver(Action then)
    {
        instance.after.Enqueue(then);
        instance.Hurry();
    }

    /// <summary>The window of the present number had to give way to something else. The number is shown again, unless it only passed by.</summary>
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

    private static void Add(Number number)
    {
        instance.due.Add(number);
        if (number.Kind < Celebration.FashionPoints) instance.Hurry();
        else instance.GoOn();
    }

    /// <summary>Fashion points don't hold up what comes while they pass by.</summary>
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

    private void Show(Number number)
    {
        due.Remove(number);
        // Each time it is shown it counts as another one, so that what was postponed can't end it.
        var shown = present = number with { };
        shown.Show(() =>
        {
            if (!ReferenceEquals(present, shown)) return;
            present = null;
            shown.Then?.Invoke();
            GoOn();
        });
    }

    /// <summary>A play isn't disturbed by what is due from elsewhere, nor a lesson by collections and missed matches.</summary>
    private static bool IsForHere(Number number) =>
        (number.Place == Ways.instance.Here || Ways.instance.Scene is ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY)
        && !(number.Kind >= Celebration.Collection && TutorialManager.isTutorialProgress);

    private bool IsScreenFree
    {
        get
        {
            var (ways, ui) = (Ways.instance, CommonUIInstance.instance);
            return Films == 0 && !ways.IsUnderWay && ways.Scene is not (ESCENE_TYPE.PVP_LOADING or ESCENE_TYPE.BATTLE_ROYAL_LOADING)
                && !ui.isSceneLoading && !ui.IsFading && !EscapeManager.isHeld() && ui.OpenWindow is not (UIMainPopup or WebPage);
        }
    }

    private sealed record Number(Celebration Kind, Action<Action> Show, Action? Then, Stay Place, bool IsSeen = true);
}
