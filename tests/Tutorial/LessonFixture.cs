using GameLib.LocalServer;
using R3;

namespace GameLib.Tests;

/// <summary>A game with a server of its own and a new player, whom the lessons lead.</summary>
public abstract class LessonFixture(ServerFixture server) : GameFixture
{
    protected ServerFixture Server => server;

    private protected HandClock Clock => server.Clock;

    private protected UnluckyTransport Transport { get; } = new();

    private protected Hand Hand => field ??= new Hand(World, () => Frame());

    protected static PlayerInfo Player => PlayerInfo.Instance;

    protected static PuzzleManager Play => PuzzleManager.instance;

    private protected void Follow(Beginner beginner, Func<bool> isThere, Action meanwhile)
    {
        var patience = new Patience(240);
        while (!isThere())
        {
            Assert.False(patience.IsOver,
                $"stuck in {string.Join(' ', TutorialGuide.instance?.Object.Children.Select(static lesson => lesson.Name) ?? [])} after {string.Join(' ', beginner.Seen.TakeLast(8))} in {World.Scenes.Active.Name} {CanvasMain.instance?.loadSceneName} {CommonUIInstance.instance.OpenWindow} {CommonUIInstance.instance.popup.text}");
            beginner.Act();
            meanwhile();
            Frame();
        }
    }

    /// <param name="nick">The player's name.</param>
    /// <param name="prepare">What the server does for the player before the game begins.</param>
    /// <param name="live">What the player does while no lesson highlights anything.</param>
    private protected Beginner Begin(string nick, Action<Call>? prepare = null, Func<bool>? live = null)
    {
        ReachTheServer();
        var guest = "";
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, nick, "f", 0, _ => guest = id)));
        Until(() => guest.Length > 0, "the player has signed up");
        if (prepare != null) server.As(Player.playerSN, prepare);
        Enter(guest);
        return new Beginner(World) { Guest = guest, Own = live ?? (static () => false) };
    }

    /// <summary>Tells the game the server's address. The launcher does that by itself, but takes long on a busy machine.</summary>
    private void ReachTheServer()
    {
        GameScenes.Define(World.Scenes);
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        Connect(server, Transport);
    }

    /// <summary>Opens the launcher, as the game does for everybody.</summary>
    private protected void ComeNew()
    {
        ReachTheServer();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
    }

    /// <summary>A new player who knows the stories and hasn't been in the menu.</summary>
    private protected void SignUp(string nick, Action<Call>? prepare = null, IApiTransport? wire = null)
    {
        GameScenes.Define(World.Scenes);
        Connect(server, wire);
        var (isKnown, isIn) = (false, false);
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, nick, "f", 0, _ => isKnown = true)));
        Until(() => isKnown, "the player has signed up");
        if (prepare != null) server.As(Player.playerSN, prepare);
        Player.SetRequestPlayerInfo(() => isIn = true);
        Until(() => isIn, "the player is in");
        KnowTheStories();
    }

    /// <summary>Begins a stage of the map without the server, and waits for a state of the play; by default for the first move.</summary>
    /// <param name="reached">The player's highest stage. Only there lessons begin.</param>
    protected void Open(int stage, int reached, EPuzzleState state = EPuzzleState.Idle)
    {
        LeaveTheBooks();
        var play = Player.puzzle;
        play.chapterInfoContainer.Clear();
        play.chapterInfoContainer[PuzzleDataTable.ConvertPuzzleStageToChapter(reached)] = new SChapters { stages = [new SPuzzleStage { stage = reached }] };
        play.gameType = EPuzzlePlayType.Normal;
        play.normal.stage = stage;
        play.beginKey = "";
        play.GameInfoInit(EPuzzlePlayType.Normal);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        Until(() => World.Find<PuzzleManager>() is { } now && now.levelId.Value == stage && now.state.CurrentValue == state && !CommonUIInstance.instance.isSceneLoading, $"stage {stage} has begun");
    }

    /// <summary>Quits, and starts the game again.</summary>
    private protected void Restart(Beginner beginner)
    {
        GameMasterInstance.ReturnToLauncher();
        Until(static () => !CommonUIInstance.instance.isSceneLoading, "the launcher is there");
        Enter(beginner.Guest);
    }

    protected void Enter(string guest)
    {
        var isIn = false;
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.SignIn(1, guest, 0, (_, _) => Player.SetRequestPlayerInfo(() => isIn = true)));
        Until(() => isIn, "the player is in");
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
    }

    protected void Open(EMAIN_UI_TYPE place)
    {
        Until(static () => CanvasMain.instance != null && !CommonUIInstance.instance.isSceneLoading && !Ways.instance.IsUnderWay, "the menu is there");
        CanvasMain.instance!.UnloadMenu(() => CanvasMain.instance.SetUIActive(place));
        Answer(static () => CanvasMain.instance!.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && !CommonUIInstance.instance.IsCovered);
    }

    /// <summary>Answers or closes whatever lies over a button, and then touches it. Tries again if something else came in between.</summary>
    private protected void Press(Func<Button?> find)
    {
        for (var isPressed = false; !isPressed;)
        {
            Answer(() => find() is { } button && TutorialPlaces.IsUsable(button.Object) && TutorialPlaces.IsOpen(button.Object));
            using var click = find()!.Clicks.Subscribe(_ => isPressed = true);
            Touch(find()!.Box);
        }
    }

    /// <summary>Answers every question and closes every window until a condition holds, without going anywhere.</summary>
    private protected void Answer(Func<bool> isThere) => Follow(new Beginner(World) { Guest = "", Own = static () => true }, isThere, static () => { });

    private protected void Touch(UiBox box)
    {
        var area = TutorialPlaces.PixelsOf(box);
        Hand.Tap(area.Min + area.Size / 2);
    }

    private protected static Button? ButtonOf(string name) => TutorialPlaces.Find(name) is { } found ? found.Get<Button>() ?? found.GetBelow<Button>() : null;

    /// <summary>A player of level 5, where the tailor's lesson is due. Today's stamp is taken.</summary>
    private protected static void ReachTheTailor(Call call)
    {
        const ETutorialNumbering road = ETutorialNumbering.PuzzleEntryDescription | ETutorialNumbering.GradePromotion | ETutorialNumbering.PerfSkillDescription | ETutorialNumbering.TrainingReward;
        call.Store.Run($"UPDATE player SET tutorial = {(int)road} WHERE sn = {call.Player}");
        for (var stage = 1; stage <= 12; stage++) Plays.Record(call, PlayMode.Stage, stage, 3, 100_000);
        call.Give(new SObtain(EPresentType.EXP, 750));
        Attendance.Stamp(call, new());
    }
}
