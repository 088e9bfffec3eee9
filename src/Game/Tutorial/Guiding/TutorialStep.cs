using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Tutorial;

/// <summary>
/// A lesson: a row of things to look at, to touch and to try. However it ends, everything that it held back is free again.
/// The steps that guide through a play are in TutorialStep.Play.
/// </summary>
public abstract partial class TutorialStep : Component
{
    /// <summary>After this many seconds without the next thing, the way there is shown again: the player may have gone back, or a touch was lost.</summary>
    private const double SecondThought = 2.5;

    /// <summary>How often the way is shown again before the lesson gives up.</summary>
    private const int MostReminders = 5;

    private readonly List<TutorialLight> lights = [];
    private Routine? tutorialCoroutine;

    /// <summary>The buttons that the lesson has led through.</summary>
    private readonly List<Func<Button?>> way = [];

    /// <summary>How often the way was shown again since the last new thing.</summary>
    private int reminders;

    public abstract int tutorialID { get; }

    internal bool IsAtWork => tutorialCoroutine is { IsRunning: true };

    /// <summary>The lines of the lesson, in order.</summary>
    protected List<STutorial> tutorials { get; private set; } = [];

    /// <summary>The line that comes next.</summary>
    protected int count { get; set; }

    protected static CommonUIInstance Ui => CommonUIInstance.instance;

    protected static PlayerInfo Player => PlayerInfo.Instance;

    private static TutorialGuide Manager => TutorialGuide.instance!;

    public virtual void Set()
    {
        tutorials = TutorialDataTable.GetTutorial(tutorialID);
        count = 0;
        tutorialCoroutine = Start(Step());
    }

    public void End() => Object.Destroy();

    /// <summary>Called when the last step has been done.</summary>
    internal virtual void Followed() { }

    protected abstract IEnumerator<Wait> Step();

    protected override void OnDestroy()
    {
        if (TutorialGuide.instance is { } manager)
        {
            foreach (var light in lights) manager.PointNoMore(light);
            manager.Ended(this);
        }
        StopGuidingPlay();
        Release();
    }

    /// <summary>Called when the lesson has ended, to undo what only this lesson has changed in the game.</summary>
    protected virtual void Release() { }

    /// <summary>Lights up a button, and whatever belongs to it, until it has been touched.</summary>
    protected IEnumerator<Wait> ButtonTouchAndTalk(string button, string? around = null, bool isSilent = false) =>
        Touch(() => ButtonOf(TutorialPlaces.Find(button)), around, isSilent);

    protected IEnumerator<Wait> Touch(Func<Button?> find, string? around = null, bool isSilent = false, Func<bool>? isNeedless = null, bool isSpokenAside = false)
    {
        Rect? Target() => find() is { } button && CanTouch(button) ? TutorialPlaces.PixelsOf(button.Box) : null;
        Rect? Area()
        {
            var target = Target();
            if (target == null || around == null || TutorialPlaces.Find(around) is not { } place) return target;
            return TutorialPlaces.PixelsOf(place.Get<UiBox>()!);
        }
        var light = Point(new TutorialLight
        {
            Area = Area,
            Target = around == null ? null : Target,
            HasFinger = true,
            IsSpokenAside = isSpokenAside,
            Line = isSilent ? default : NextLine(),
        });
        Button? followed = null;
        var isTouched = false;
        while (!isTouched && isNeedless?.Invoke() != true)
        {
            if (find() is { } button && button != followed)
            {
                followed = button;
                button.Clicks.Subscribe(_ => isTouched |= button == followed).AddTo(this);
            }
            yield return ThinkAgain(light);
        }
        PointNoMore(light);
        if (way.Contains(find)) yield break;
        way.Add(find);
        reminders = 0;
    }

    /// <summary>
    /// Has the player begin a play, which ends the lesson with the scene. If the play is refused, the way begins once more at the stage. A
    /// player who is refused again may lack something, and is free to get it.
    /// </summary>
    protected IEnumerator<Wait> BeginPlay(string stage, bool isSilent = false)
    {
        const float accepted = 4;
        yield return Wait.For(ButtonTouchAndTalk("btnPuzzlePlay", "TutorialPlayPivot", isSilent));
        yield return Refused();
        while (TutorialPlaces.Find("btnPuzzlePlay") == null) yield return Wait.For(Touch(() => ButtonOf(TutorialPlaces.Find(stage)), isSilent: true, isNeedless: IsOffered));
        yield return Wait.For(ButtonTouchAndTalk("btnPuzzlePlay", "TutorialPlayPivot", isSilent: true));
        yield return Refused();

        static bool IsOffered() => TutorialPlaces.Find("btnPuzzlePlay") != null;

        static Wait Refused() => Wait.For(WaitForRefusal());

        static IEnumerator<Wait> WaitForRefusal()
        {
            yield return Wait.RealSeconds(accepted);
            yield return Wait.Until(static () => !Ui.IsCovered);
        }
    }

    /// <summary>
    /// Lights something up until the player touches the screen, or, if there is a condition, until that holds. Then the words stand aside,
    /// since a notice at the top may tell what has begun.
    /// </summary>
    protected IEnumerator<Wait> AreaHoleAndTalk(string area, bool isSilent = false, Func<bool>? until = null) =>
        Look(() => TutorialPlaces.Find(area) is { } found && TutorialPlaces.IsUsable(found) ? TutorialPlaces.PixelsOf(found.Get<UiBox>()!) : null, isSilent, until);

    /// <summary>Says something while the whole screen is dark.</summary>
    protected IEnumerator<Wait> NoHoleAndTalk() => Look(TutorialLight.Nowhere);

    protected IEnumerator<Wait> Look(Func<Rect?> area, bool isSilent = false, Func<bool>? until = null)
    {
        var isSeen = false;
        var isWatched = until != null;
        var light = Point(new TutorialLight { Area = area, Touched = () => isSeen = true, GoesOnByItself = isWatched, IsSpokenAside = isWatched, Line = isSilent ? default : NextLine() });
        while (!(until?.Invoke() ?? isSeen)) yield return ThinkAgain(light);
        PointNoMore(light);
        reminders = 0;
    }

    /// <summary>Waits for a frame. If the next thing doesn't come, it leads the player once more to the last button on the way that can be touched.</summary>
    private Wait ThinkAgain(TutorialLight light)
    {
        if (Manager.LostSeconds <= SecondThought || reminders == MostReminders
            || way.FindLast(static find => find() is { } button && CanTouch(button)) is not { } again)
        {
            return Wait.Frame;
        }
        reminders++;
        return Wait.For(Touch(again, isSilent: true, isNeedless: () => light.Area() != null));
    }

    private static bool CanTouch(Button button) => TutorialPlaces.IsUsable(button.Object) && TutorialPlaces.IsOpen(button.Object);

    /// <summary>Waits until something can be used.</summary>
    protected Wait Seen(string name) => Free(() => !Ui.IsCovered && TutorialPlaces.Find(name) is { } found && TutorialPlaces.IsUsable(found));

    /// <summary>Waits for a condition while the player is free. A player who leaves the screen meanwhile has left the lesson, too.</summary>
    protected Wait Free(Func<bool> isDone) => Wait.For(Await(isDone));

    /// <summary>Called when the player has gone elsewhere while the lesson waited.</summary>
    protected virtual void Left() { }

    private IEnumerator<Wait> Await(Func<bool> isDone)
    {
        // From the front page, the player first opens the screen where the lesson goes on.
        if (CanvasMain.instance?.loadSceneName == "") yield return Wait.Until(() => isDone() || !Ui.IsCovered && CanvasMain.instance?.loadSceneName != "");
        var screen = CanvasMain.instance?.loadSceneName;
        yield return Wait.Until(() => isDone() || !Ui.IsCovered && CanvasMain.instance?.loadSceneName != screen);
        // On the same screen, the condition really holds. On another one it may only seem to, since what it checks is gone: the player has left the
        // lesson.
        if (CanvasMain.instance?.loadSceneName == screen) yield break;
        Left();
        End();
        yield return Wait.Until(static () => false);
    }

    protected static void Save(ETutorialNumbering number) => NetHelper.TutorialSave(number, null);

    protected STutorial NextLine() => tutorials.ElementAtOrDefault(count++);

    internal TutorialLight Point(TutorialLight light)
    {
        lights.Add(light);
        Manager.Point(light);
        return light;
    }

    internal void PointNoMore(TutorialLight light)
    {
        lights.Remove(light);
        Manager.PointNoMore(light);
    }

    /// <summary>The name may belong to a button or to what it is in.</summary>
    protected static Button? ButtonOf(SceneObject? named) => named?.Get<Button>() ?? named?.GetBelow<Button>();
}
