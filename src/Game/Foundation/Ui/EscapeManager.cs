using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>
/// Answers the back key. The newest window that asked for it does; without any, the scene's own <see cref="WayOut"/> is
/// taken, or the player is asked whether to leave the game.
/// </summary>
public sealed class EscapeManager : PersistentComponent<EscapeManager>, IUpdated
{
    /// <summary>For how many frames the back key is ignored after a press.</summary>
    private const int RestAfterPress = 5;

    /// <summary>Whether something runs that neither the back key nor an invitation may interrupt. <c>Wiring</c> sets it.</summary>
    public static Func<bool> isHeld { get; set; } = static () => false;

    /// <summary>Whether a lesson runs, which can't be left. <c>Wiring</c> sets it.</summary>
    public static Func<bool> isInLesson { get; set; } = static () => false;

    /// <summary>Runs when the player is asked whether to leave the game. <c>Wiring</c> sets it.</summary>
    public static Action? asked { get; set; }

    private readonly List<SEscapeStack> escapeAction_ = [];
    private EscapeWindow escape = null!;
    private Action? confirm;
    private int restUntil;

    public EscapeWindow Window => escape;

    /// <summary>How many things cover the screen and wait for the back key: windows, an open list of choices, and the question whether to leave.</summary>
    public int Depth => escapeAction_.Count(static entry => !entry.isBeside) + (World.Find<Dropdown>() == null ? 0 : 1) + (escape.Object.IsShown ? 1 : 0);

    /// <summary>Registers a window for the back key. One that is registered already keeps its place and its action.</summary>
    /// <param name="_id">The id of the window's object.</param>
    /// <param name="_action">What the key does there.</param>
    /// <param name="_layer">Given for windows above all screens: the key reaches them before any window on a lower layer, even one that opens later.</param>
    /// <param name="_is_beside">Whether the window lies beside the rest and may stay open, so that nothing has to wait for it.</param>
    public static void PushEscape(int _id, Action? _action, UiLayer _layer = default, bool _is_beside = false)
    {
        var stack = instance.escapeAction_;
        if (!stack.Exists(entry => entry.id == _id)) stack.Insert(stack.FindLastIndex(entry => entry.layer <= _layer) + 1, new SEscapeStack(_id, _action, _layer, _is_beside));
    }

    /// <summary>Registers a window that may stay open after a press of the back key. It answers every press until it removes its entry.</summary>
    public static void HoldEscape(int _id, Action _action) => PushEscape(_id, () =>
    {
        HoldEscape(_id, _action);
        _action();
    });

    // Windows call this also while the world is being destroyed.
    public static void RemoveEscape(int _id)
    {
        if (World.Current.Find<EscapeManager>()?.escapeAction_ is not { } stack) return;
        var at = stack.FindIndex(entry => entry.id == _id);
        if (at >= 0) stack.RemoveAt(at);
    }

    /// <summary>Forgets the windows of a place that is left. What lies over all screens stays.</summary>
    public static void ClearEscape() => instance.escapeAction_.RemoveAll(static entry => entry.layer == default);

    public void Update()
    {
        var frame = World.Clock.Frame;
        if (!World.Input.WasPressed(Key.Escape) || frame <= restUntil || isHeld() || World.Single<ClosingWindows>().IsAny) return;
        // A change of scene or screen can't be interrupted. While the old screen is being covered, the key only answers the message box.
        var ui = CommonUIInstance.instance;
        if (ui.isSceneLoading || ui.IsLeavingScreen && !ui.popup.Object.IsShown) return;
        restUntil = frame + RestAfterPress;
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Press);
        if (IsInTutorial()) return;
        if (escape.Object.IsShown) escape.Hidden();
        else if (World.Find<Dropdown>() is { } choices) choices.Close();
        else EscapePop();
    }

    public void EscapePop()
    {
        while (escapeAction_.Count > 0)
        {
            var top = escapeAction_[^1];
            escapeAction_.RemoveAt(escapeAction_.Count - 1);
            if (top.escapeAction == null) continue;
            top.escapeAction();
            return;
        }
        Escape();
    }

    public void Escape()
    {
        if (IsInTutorial()) return;
        if (WayOut.instance is { } way) way.Ask();
        else AskToQuit();
    }

    /// <summary>Shows the rewards of an attendance day below the question whether to quit.</summary>
    public void SetReward(int _day, SObtain[] _obtains)
    {
        // The player may be asked something else by now.
        if (confirm == Quit) escape.ShowRewards(_day, _obtains);
    }

    public void AskForMain(Action action) => Ask(LanguageDataTable.GetSystemLanguage("SYS_TEXT_GO_TO_MAIN_QUETION"), action);

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        escape = Object.Add(new Canvas { Order = CommonUIInstance.CanvasOrder + 1 }).AddPart(new EscapeWindow()).Fill().Hidden();
        escape.btnConfirm.OnTap(() =>
        {
            confirm?.Invoke();
            CommonUIInstance.instance.ForceUIExitAll();
        });
        escape.btnCancel.OnTap(() => escape.Hidden(), ESOUND_EFFECT.button_Press);
    }

    private static void Quit() => World.Current.Single<Display>().Close();

    private static void Hint(string key) =>
        CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Hint, LanguageDataTable.GetSystemLanguage(key));

    private static bool IsInTutorial()
    {
        if (!isInLesson()) return false;
        Hint("SYS_NOTICE_TUTORIAL_PALYING_NOT_AVAILABLE");
        return true;
    }

    public void AskToQuit()
    {
        // In the launcher the tables may be absent, or about to be replaced.
        var isLauncher = CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER;
        Ask(isLauncher
            ? InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_GAME_QUIT_QUESTION")
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_GAME_QUIT_QUETION"), Quit);
        // Not in the launcher: this may earn today's attendance reward, which records that are still loading there would overwrite.
        if (!isLauncher) asked?.Invoke();
    }

    /// <summary>Asks a question, which disappears when the player leaves the present place.</summary>
    private void Ask(string question, Action action)
    {
        Ways.instance.Here.WhenLeft(() => escape.Hidden());
        confirm = action;
        escape.Ask(question);
    }
}
