using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// Between the start of a play and the way back from it, the player may press the back key or look at another window at any moment.
/// Afterwards the game only stands still if the player can see and answer a question.
/// </summary>
public sealed class EveryMomentTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>How many frames pass from one interruption to the next.</summary>
    private const int Between = 7;

    /// <summary>How many frames the player is away.</summary>
    private const int Away = 2;

    /// <summary>How many frames a window needs until it can be clicked.</summary>
    private const int Opening = 18;

    /// <summary>After how many moves a play is brought to its end.</summary>
    private const int Moves = 4;

    /// <summary>How each kind of play is begun. The numbers are stages: one of the map, one against time and one with a rival.</summary>
    private static readonly Dictionary<string, Action<Action<bool>>> starts = new()
    {
        ["4"] = static begun => BeginStage(4, begun),
        ["15"] = static begun => BeginStage(15, begun),
        ["50"] = static begun => BeginStage(50, begun),
        [nameof(EPuzzlePlayType.License)] = static begun => ANetManager.GetLicenseCurrent((_, exam) =>
        {
            if (exam!.paid == 1) Begin();
            else ANetManager.LicenseUpgradePayment(GradeDataTable.GetUserGradeUpInfo(exam.target).gstageDen, (_, _) => Begin());

            void Begin() => ANetManager.LicenseUpgradeStageBegin(code => begun(code == 0));
        }),
        [nameof(EPuzzlePlayType.Event)] = static begun => Player.SetEventTower(() =>
        {
            var tower = ContentInfo.Instance.eventTower;
            tower.selectStageInfo = EventStageDataTable.GetStageInfoFromIdx(tower.eventStages[0].evNo);
            ANetManager.PuzzleEventGameBegin(tower.eventStages[0].evNo, code => begun(code == 0));
        }),
        [nameof(EPuzzlePlayType.WorldBoss)] = static begun => ContentInfo.Instance.worldBoss.SetWorldBossInfo(() => ANetManager.WorldBossPuzzleBegin(isBegun =>
        {
            Player.puzzle.worldBoss.stage = WorldBossDataTable.GetWorldBossStage(ContentInfo.Instance.worldBoss.currBossID);
            begun(isBegun);
        })),
        [nameof(EPuzzlePlayType.MasterChallenge)] = static begun => ContentInfo.Instance.masterChallenge.SetMasterChallenge(() =>
        {
            var season = ContentInfo.Instance.masterChallenge;
            season.currChallengeStaegId = 1;
            ANetManager.MasterStageBegin(isBegun =>
            {
                Player.puzzle.GameInfoInit(EPuzzlePlayType.MasterChallenge);
                (Player.puzzle.masterChallenge.stage, Player.puzzle.masterChallenge.stageRule) = (season.stageDic_[1].stage, season.stageDic_[1].chMode);
                begun(isBegun);
            });
        }),
    };

    /// <summary>Counts the interruptions, whose kinds take turns.</summary>
    private int interruption;

    private bool hasAimed;

    public static MatrixTheoryData<string, bool> Plays => new(starts.Keys, [true, false]);

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Whether the player loses time in a play against the clock. What still falls after a win costs nothing.</summary>
    private bool IsTimeRunning => !Ui.isSceneLoading && World.Clock.Scale > 0 && World.Find<PuzzleManager>() is { } play
        && play.state.CurrentValue is EPuzzleState.Ready or EPuzzleState.Intro or EPuzzleState.Play or EPuzzleState.Idle
        && !play.IsWon && (Player.puzzle.kind.Limit ?? play.gameMode) == EGameMode.TimeLimit;

    private Display Display => World.Single<Display>();

    private string Moment => $"{World.Find<PuzzleManager>()?.state.CurrentValue} of {CommonModulesInstance.instance.sceneType}, loading {Ui.isSceneLoading}, {Ui.OpenWindow} {Ui.popup.text}, after {interruption}";

    /// <summary>Runs each play several times, and interrupts it a little later each time.</summary>
    [Theory]
    [MemberData(nameof(Plays))]
    public void APlayNeverStandsStillBehindSomething(string kind, bool isWon)
    {
        SignUp("한눈팔이" + (2 * starts.Keys.ToList().IndexOf(kind) + (isWon ? 1 : 0)), KnowEverything);
        LeaveTheBooks();
        for (var late = 0; late < Between; late += 2)
        {
            (interruption, hasAimed) = (late, false);
            Begin(kind);
            // Some players look at another window before there is anything to see.
            Display.IsFocused = late % 4 == 0;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
            Wait(late);
            Play(isWon);
            // Closes what is shown after the play, since it doesn't belong to it.
            Until(static () => !Ui.IsFading && !Ui.IsTouchBlocked && !ANetManager.Instance.isWaiting, "the way back");
            Ui.ForceUIExitAll();
        }
    }

    /// <summary>Others play on meanwhile.</summary>
    [Theory]
    [InlineData(EPuzzlePlayType.PvP1_1, "Duel")]
    [InlineData(EPuzzlePlayType.BattleRoyal, "BattleRoyal")]
    public void AMatchCanNeitherBeLeftNorStopped(EPuzzlePlayType kind, string scene)
    {
        const int second = 30;
        var match = TestScene.All.First(shown => shown.Name == scene);
        match.Open();
        foreach (var step in match.Steps)
        {
            step.Action();
            for (var frame = 0; frame < second; frame += Between)
            {
                Wait(Between);
                // From the result on there is a way out.
                if (World.Find<PuzzleManager>() is { state.CurrentValue: not EPuzzleState.Result }) Interrupt();
                Assert.Equal((1f, false), (World.Clock.Scale, EscapeManager.instance.Window.Object.IsShown));
            }
            if (step.Expected is { } expected) Until(expected, step.Name);
        }
        Assert.Equal(kind, Player.puzzle.gameType);
    }

    /// <summary>After the loading screen, or a film of both dancers, the stage is empty and the board fades in. From then on it stays visible.</summary>
    [Fact]
    public void TheBoardNeverVanishesAsAPlayBegins()
    {
        SignUp("깜빡임", KnowEverything);
        LeaveTheBooks();
        foreach (var kind in starts.Keys)
        {
            Begin(kind);
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
            var seen = 0f;
            Until(() =>
            {
                if (World.Find<PuzzleManager>() is not { state.CurrentValue: EPuzzleState.Ready or EPuzzleState.Intro } play) return false;
                var board = Find<SoloPresenter>()!.puzzleCamera;
                var now = board.IsEnabled ? board.Tint.W : 0;
                Assert.True(now >= seen, $"{kind}: {seen}, then {now}");
                seen = now;
                return play.state.CurrentValue == EPuzzleState.Intro;
            }, "the mission is shown");
            Assert.True(seen > 0, kind);
        }
    }

    private void Begin(string kind)
    {
        bool? hasBegun = null;
        starts[kind](isBegun => hasBegun = isBegun);
        Until(() => hasBegun != null, $"the start: {Ui.popup.text}");
        Assert.True(hasBegun, Ui.popup.text);
    }

    private static void BeginStage(int stage, Action<bool> begun) => ANetManager.PuzzleStart(stage, 0, code => begun(code == 0));

    private static void KnowEverything(Call call)
    {
        ReachTheTailor(call);
        call.Store.Run($"UPDATE player SET grade = 2, tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
        for (var stage = 13; stage <= 60; stage++) LocalServer.Plays.Record(call, PlayMode.Stage, stage, 3, 100_000);
        call.Give(new SObtain(EPresentType.EVENT_TICKET, 20), new SObtain(EPresentType.HEART, 20), new SObtain(EPresentType.DEN, 100_000), new SObtain(EPresentType.TOY_HAMMER, 20));
    }

    private new void Play(bool isWon)
    {
        var patience = new Patience(60);
        while (CommonModulesInstance.instance.sceneType == ESCENE_TYPE.INGAME || Ui.isSceneLoading)
        {
            Assert.False(patience.IsOver, $"stuck in {Moment}");
            Wait(Between);
            if (Ui.isSceneLoading) Thread.Sleep(1);
            Assert.True(Display.IsFocused || !IsTimeRunning, $"time runs out while nobody looks, in {Moment}");
            if (World.Clock.Scale > 0 && (Display.IsFocused || !Ui.isSceneLoading)) Interrupt();
            if (World.Clock.Scale == 0) GoOn();
            else if (Find<UIPuzzleGameOver>() is { IsOpen: true }) GiveUp();
            if (World.Find<PuzzleManager>() is { } play && play.state.CurrentValue == EPuzzleState.Idle) Move(play, isWon);
        }
    }

    /// <summary>Does something on the board: first an item, and then moves that soon lead to dance time. After some moves, ends the play.</summary>
    private void Move(PuzzleManager play, bool isWon)
    {
        if (play.accumTurns.CurrentValue >= Moves)
        {
            End(play, isWon);
        }
        else if (!hasAimed)
        {
            hasAimed = true;
            play.UseItem(EPuzzleItemType.ToyHammer);
        }
        else if (PuzzleMatchHinter.FindBotMatch(out var direction, out var place))
        {
            foreach (var tile in PzlBoardManager.instance.Tiles.Values) (tile.block as NormBlock)?.AttachDanceSoul();
            PuzzleSwipeInput.instance.swipedTile = PzlBoardManager.instance.GetTile(place - direction);
            PuzzleSwipeInput.instance.OnSwiped(direction);
        }
    }

    private static void End(PuzzleManager play, bool isWon)
    {
        // The boss never gives up before the time is up.
        var isBoss = Player.puzzle.gameType == EPuzzlePlayType.WorldBoss;
        if (isBoss && isWon) play.curScore.Value = 1_000_000;
        play.SetState(isWon && !isBoss ? EPuzzleState.Clear : EPuzzleState.GameOver);
    }

    private void Interrupt()
    {
        Display.IsFocused = true;
        switch (interruption++ % 3)
        {
            case 0:
                PressEscape(Away);
                break;
            case 1:
                // The player looks at another window until the next interruption, or until there is a question to answer.
                Display.IsFocused = false;
                Wait(Away);
                break;
            case 2:
                Display.IsPaused = true;
                Wait(Away);
                Display.IsPaused = false;
                break;
        }
    }

    /// <summary>Answers the question behind which the game stands still.</summary>
    private void GoOn()
    {
        Wait(Opening);
        Display.IsFocused = true;
        var (moment, question) = (Moment, Find<UIPuzzleExit>());
        Assert.True(question != null && World.Single<UiInput>().CanReach(question.btnExitCancel), $"nothing can be answered in {moment}");
        var bars = Ui.letterboxing.Object.GetAbove<Canvas>()!.Camera;
        Assert.True(World.Single<Cameras>().All.Last(camera => camera != bars) == question.Object.GetAbove<Canvas>()!.Camera, $"the question lies below something in {moment}");
        Touch(question.btnExitCancel.Box);
        Wait(Opening);
        Assert.True(World.Clock.Scale > 0, $"the play doesn't go on in {moment}");
    }

    /// <summary>Gives up the play. The back key only opens a question, and each yes may lead to the next one.</summary>
    private void GiveUp()
    {
        if (!Ui.popup.Object.IsShown) PressEscape(Opening);
        while (Ui.popup.IsOpen)
        {
            Touch(Ui.popup.btnDoubleOk.Box);
            Wait(Opening);
        }
    }

    private T? Find<T>() where T : Component => World.Scenes.Active.GetBelow<T>();

    private void Wait(int frames)
    {
        for (; frames > 0; frames--) Frame();
    }
}
