/*
 * Plays the game by itself as one long coroutine and prints what each step costs. OnStart starts
 * Lead, which runs the other coroutines one after another; nearly every step goes through Open,
 * which acts, polls until the screen is there and prints one row. Meanwhile Update feeds the
 * shared FrameWatch, whose figures Open resets and reads. SignUp has to come first, since it makes
 * the player and wins the stages that the later visits rely on. TourGuide reads the printed lines
 * in another process and takes the tour as complete only when it meets the text of End.
 */
using System.Diagnostics;
using System.Globalization;
using static GameLib.Menu.EMAIN_UI_TYPE;

namespace GameLib.Benchmarks;

/// <summary>
/// Leads a new player through all screens, each opened as soon as the game lets them, and tells the longest frame of each opening. After
/// each round it tells the memory.
/// </summary>
internal sealed class Tour : Component, IUpdated
{
    /// <summary>The environment variable with the number of rounds.</summary>
    public const string Rounds = "TOUR_ROUNDS";

    /// <summary>The last line of a tour that has seen everything.</summary>
    public const string End = "The tour is complete.";

    /// <summary>How long an open screen is still watched.</summary>
    private const float LookSeconds = 0.5f;

    /// <summary>How long a slow screen is waited for.</summary>
    private const float TimeoutSeconds = 40;

    /// <summary>
    /// SignUp hands this to the puzzle cheat. It must not be lower than the highest entry of
    /// stages, which is 55.
    /// </summary>
    private const int LastStage = 60;

    /// <summary>A stage in each of the streets.</summary>
    private static readonly int[] stages = [5, 15, 25, 35, 45, 55];

    /// <summary>
    /// VisitMenu opens these in the order of MenuPlaces.All. A place added there joins the tour by
    /// itself unless it is a window or one of the two types named here.
    /// </summary>
    private static readonly EMAIN_UI_TYPE[] places = [.. MenuPlaces.All
        .Where(static place => !place.IsWindow && place.Type is not (MASTER_TOKEN_EXTORT or CONTEST)).Select(static place => place.Type)];

    /// <summary>
    /// FrameWatch takes its FrameTimes from World.Current as soon as it is constructed, so this
    /// component has to be created while the world to be measured is the current one.
    /// </summary>
    private readonly FrameWatch watch = new();

    /// <summary>Whether a tour is under way in any world. The game also rehearses its screens in worlds of their own, which get no tour.</summary>
    public static bool HasBegun { get; private set; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    /// <summary>
    /// Says only that nothing blocks, fades or loads, not which screen is shown. Where that
    /// matters, the callers also ask IsThere for a button of the expected screen.
    /// </summary>
    private static bool IsSettled => !Ui.IsTouchBlocked && !Ui.IsFading && !Ui.isSceneLoading && MainManager.sceneStete.CurrentValue == ESceneStete.Idle;

    /// <summary>
    /// FrameWatch compares each reading with the one before, so this has to run exactly once a
    /// frame; a second call would split a frame's processor time in two.
    /// </summary>
    public void Update() => watch.Follow();

    /// <summary>
    /// Nothing sets it back, so StartupHook, which checks it first, adds no second tour to this
    /// process, even when another world wakes later.
    /// </summary>
    protected override void OnAttach() => HasBegun = true;

    protected override void OnStart() => Start(Lead());

    private IEnumerator<Wait> Lead()
    {
        Say("For each screen, from the click until half a second after it is open:");
        Say("  frame ms  the longest frame, with showing the picture");
        Say("  busy ms   the most processor time that the game's thread took for one frame; other programs don't matter to it");
        Say("  methods   compiled on the game's thread");
        Say("  gc ms     how long everything stood still for the memory");
        // The widths 28, 9, 9, 9 and 8 are those of the row that Open prints; change both
        // together.
        Say($"{"opening",-28}{"frame ms",9}{"busy ms",9}{"methods",9}{"gc ms",8}");
        yield return Wait.For(Open("launcher", static () => { }, static () => IsThere("Guest")));
        yield return Wait.For(SignUp());
        // Without the variable there is one round. With 0 the loop below is skipped, so after
        // signing up only the menu at rest is measured.
        var rounds = int.Parse(Environment.GetEnvironmentVariable(Rounds) ?? "1", CultureInfo.InvariantCulture);
        if (rounds == 0) yield return Wait.For(RestInMenu());
        for (var round = 1; round <= rounds; round++)
        {
            Say($"-- round {round}");
            yield return Wait.For(VisitMenu());
            yield return Wait.For(RestInMenu());
            yield return Wait.For(VisitPlaza());
            yield return Wait.For(VisitStages());
            yield return Wait.For(FightDuel());
            TellMemory("after the round");
        }
        // The first collection finds objects with finalizers, the wait lets those run, and the
        // second collection frees what they held on to. Only then does the last memory line show
        // what is really still in use.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        TellMemory("when all that can be freed is");
        // This has to be a line of its own, and has to come before the display closes, because
        // TourGuide compares whole lines and stops at the end of the output.
        Say(End);
        World.Single<Display>().Close();
    }

    private IEnumerator<Wait> SignUp()
    {
        Tap("Guest");
        // A popup that is still null matches neither pattern, so the wait goes on. Waits outside
        // Open have no limit of their own; TourGuide kills the game after three minutes without a
        // line.
        yield return Wait.Until(static () => Ui.popup is { IsOpen: true } or { Object.IsShown: true });
        yield return Wait.RealSeconds(LookSeconds);
        Ui.popup.btnDoubleOk.Click();
        yield return Wait.For(Open("terms", static () => { }, static () => IsThere("Agree to all")));
        yield return Wait.For(Open("prelude", static () => Tap("Agree to all"), static () => IsThere("First")));
        yield return Wait.For(Open("new avatar", static () => Tap("Skip"), static () => IsThere("Sign up")));
        TutorialPlaces.Find("Nickname")!.Get<TextField>()!.Text = "여행자";
        Tap("Sign up");
        yield return Wait.Until(static () => Ui.popup.Object.IsShown);
        yield return Wait.RealSeconds(LookSeconds);
        Ui.popup.btnDoubleOk.Click();
        yield return Wait.Until(static () => Root.sceneType == ESCENE_TYPE.MAIN);
        // Stories and lessons would lie over everything.
        foreach (var story in DialogDataTable.GetDialogIDs()) World.Single<LocalStore>().Set(SeenStories.KeyOf(story), 1);
        // Adds up all values of the enum, so that 1, 2 and 4 would give 7. The same number goes
        // into the local player and to TutorialSave, so that both agree on which lessons are done.
        var lessons = Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step);
        PlayerInfo.Instance.tutorial = new STutorialState(lessons);
        ANetManager.TutorialSave(lessons, static () => { });
        yield return Wait.For(Open("menu, first time", static () => { }, static () => IsSettled && IsThere("BtnGameStart")));
        // Set only by the inner callback, after the cheat has answered and the player's data has
        // been requested again. Going on earlier could meet a player who hasn't won the stages
        // yet.
        var isWon = false;
        DevPresenter.CheatCommend(DevPresenter.ECheatType.Puzzle, LastStage, _ => PlayerInfo.Instance.SetRequestPlayerInfo(() => isWon = true));
        yield return Wait.Until(() => isWon);
    }

    /// <summary>
    /// Reports how much processor time the menu takes while nobody touches it. All threads count, also those that draw if there is no
    /// graphics card.
    /// </summary>
    private IEnumerator<Wait> RestInMenu()
    {
        // The first two seconds are left out, so that work left over from opening the menu doesn't
        // count as rest.
        const float settling = 2, rest = 5;
        yield return Wait.RealSeconds(settling);
        var (before, start) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        var first = World.Clock.Frame;
        yield return Wait.RealSeconds(rest);
        // The time is measured, not taken as 5 seconds, since a wait ends only with a frame. For
        // example, 1.5 s of processor time in 5 s and 150 frames gives 0.30 cores, 10.0 ms a frame
        // and 30 frames a second.
        var passed = Stopwatch.GetElapsedTime(start);
        var used = Environment.CpuUsage.TotalTime - before;
        var frames = World.Clock.Frame - first;
        Say(string.Create(CultureInfo.InvariantCulture, $"the menu at rest keeps {used / passed:0.00} cores busy: {used.TotalMilliseconds / frames:0.0} ms of processor time a frame, {frames / passed.TotalSeconds:0} frames a second"));
    }

    private IEnumerator<Wait> VisitMenu()
    {
        foreach (var place in places)
        {
            yield return Wait.For(Open(place.ToString().ToLowerInvariant(), () => CanvasMain.instance!.SetUIActive(place), static () => IsSettled));
            // The menu is unloaded first, and only its callback activates MAIN. The null name
            // keeps the way back out of the table, but a failure is still printed.
            yield return Wait.For(Open(null, static () => CanvasMain.instance!.UnloadMenu(static () => CanvasMain.instance!.SetUIActive(MAIN)), static () => IsSettled && IsThere("BtnGameStart")));
        }
        // While there is no StoryManager the left side is null, and null == true is false, so the
        // wait goes on.
        yield return Wait.For(Open("story", static () => Root.LoadStory(StoryManager.FirstStory + 1, null), static () => StoryManager.instance?.btnSkip.Object.IsVisible == true));
        yield return Wait.For(Open(null, static () => Root.UnloadScene("Story"), static () => StoryManager.instance == null));
    }

    private IEnumerator<Wait> VisitPlaza()
    {
        yield return Wait.For(Open("plaza", static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET), static () => StarSquareManager.instance is { isLoadComplete: true } && IsSettled));
        Ui.ForceUIExitAll();
        yield return Wait.For(Open("next stretch", static () => StarSquareManager.instance!.Start(StarSquareManager.instance.NextSection(true)),
            static () => StarSquareManager.instance!.isSetSectionComplete));
        yield return Wait.For(MeetBoss());
        yield return Wait.For(Open("menu", StarSquareMainUI.instance!.OnExit, static () => IsSettled && IsThere("BtnGameStart")));
    }

    /// <summary>Opens the boss' window twice. The boss isn't there every day.</summary>
    private IEnumerator<Wait> MeetBoss()
    {
        // An ID of 0 counts as no boss. Leaving here ends only this coroutine; VisitPlaza goes on
        // to the menu.
        if (ContentInfo.Instance.worldBoss.currBossID == 0)
        {
            Say("the boss is away today");
            yield break;
        }
        var (spot, window) = (Find<StarSquareWorldBoss>(), Find<StarSquareWorldBossUI>());
        // Opening the same window twice sets the cost of a first opening beside that of a repeat.
        foreach (var name in (string[])["boss window", "boss window again"])
        {
            yield return Wait.For(Open(name, () => window.Set(spot), () => window.Object.IsVisible));
            window.OnExit();
            yield return Wait.RealSeconds(LookSeconds);
        }
    }

    /// <summary>Finds the plaza's component of a type, even while it is hidden.</summary>
    private static T Find<T>() where T : Component
    {
        // Walks the tree with each parent before its children and takes the first match. First
        // throws if there is none, so the plaza must be loaded.
        return Below(StarSquareMainUI.instance!.Object).SelectMany(static part => part.Components).OfType<T>().First();

        static IEnumerable<SceneObject> Below(SceneObject top) => top.Children.SelectMany(Below).Prepend(top);
    }

    /// <summary>Begins a play in each of the streets.</summary>
    private IEnumerator<Wait> VisitStages()
    {
        foreach (var stage in stages)
        {
            yield return Wait.For(Open($"stage {stage}", () => Play(stage), static () => World.Current.Find<PuzzleManager>()?.state.CurrentValue == EPuzzleState.Idle && IsSettled));
            // Taken while the last stage is still open. Together with the line after the loop it
            // shows how much the way back to the menu releases.
            if (stage == stages[^1]) TellMemory("in the last street");
            yield return Wait.For(Open("menu", static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN), static () => IsSettled && IsThere("BtnGameStart")));
        }
        TellMemory("back in the menu");
    }

    private IEnumerator<Wait> FightDuel()
    {
        yield return Wait.For(Open("duel lobby", static () => CanvasMain.instance!.SetUIActive(PVP_ONE_VS_ONE), static () => IsSettled && IsThere("Ranked")));
        yield return Wait.For(Open("duel", static () => Tap("Ranked"), static () => World.Current.Find<PuzzleManager>()?.state.CurrentValue == EPuzzleState.Idle));
        yield return Wait.For(Open("menu", static () =>
        {
            // The duel is put away and the game type set back to Normal before the scene changes,
            // so that the main scene doesn't start with a duel still under way.
            Root.pvpDuel.InitPlayerInfo();
            Root.pvpDuel.live.Disconnect();
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        }, static () => IsSettled && IsThere("BtnGameStart")));
    }

    private static void Play(int stage)
    {
        // The scene gets no arguments, so the stage has to be written into the shared puzzle data
        // before INGAME is opened.
        var play = PlayerInfo.Instance.puzzle;
        play.gameType = EPuzzlePlayType.Normal;
        play.normal.stage = stage;
        play.beginKey = "";
        play.GameInfoInit(EPuzzlePlayType.Normal);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
    }

    /// <summary>Does something, waits until the player could go on, and tells the longest frame.</summary>
    private IEnumerator<Wait> Open(string? name, Action act, Func<bool> isOpen)
    {
        // Reset comes before the action, so that the frame in which it runs, and the methods it
        // compiles, count too.
        watch.Reset();
        act();
        var latest = World.Clock.RealTime + TimeoutSeconds;
        // Conditions such as IsSettled may still hold from the screen before. Two frames give the
        // action time to begin its change before anyone asks.
        yield return Wait.Frames(2);
        yield return Wait.Until(() => isOpen() || World.Clock.RealTime > latest);
        // The wait also ends after TimeoutSeconds, so the condition is asked once more. A screen
        // that didn't open is reported, and the tour goes on with the next.
        if (!isOpen()) Say($"{name ?? "the way back"} did not open");
        // The way back isn't measured.
        if (name == null) yield break;
        yield return Wait.RealSeconds(LookSeconds);
        Say(string.Create(CultureInfo.InvariantCulture, $"{name,-28}{watch.LongestMilliseconds,9:0}{watch.Busiest,9:0}{watch.Methods,9}{watch.PausedMilliseconds,8:0}"));
    }

    private static void Say(string line) => Console.WriteLine(line);

    private static void TellMemory(string when)
    {
        using var me = Process.GetCurrentProcess();
        var heap = GC.GetGCMemoryInfo();
        // Shifting by 20 turns bytes into whole MB: 157,286,400 becomes 150. The committed size is
        // that of the latest garbage collection, so the share for all else is an estimate.
        var (all, kept) = (me.WorkingSet64 >> 20, heap.TotalCommittedBytes >> 20);
        Say($"memory {when}: {all} MB, of it {kept} MB kept for managed objects ({GC.GetTotalMemory(false) >> 20} MB in use) and {all - kept} MB for all else");
    }

    private static bool IsThere(string name) => TutorialPlaces.Find(name) != null;

    /// <summary>
    /// Throws if the name isn't there or has no button, so wait for the name with IsThere first.
    /// </summary>
    private static void Tap(string name) => TutorialPlaces.Find(name)!.Get<Button>()!.Click();
}
