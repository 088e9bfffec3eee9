/*
 * Drives the game's own screens and network calls against a local server that all tests of the
 * class share, so each test case signs up a player under a nick of its own. A test usually calls
 * SignUp, puts the player's past into the server's store through server.As, has the client fetch
 * it, and only then defines and opens the scenes. Reach does all of that up to a running stage,
 * and SignInAgain checks what survives when the game is closed. Answers arrive in callbacks that
 * set a local flag, and Until runs the game until that flag or a state on the screen is there.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>A new player's way over the map through the first stages, against a real server.</summary>
public sealed class StageRoadTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    private static UIMainGameStart Start => CommonUIInstance.instance.gameStart;

    /// <summary>
    /// Read through the singleton at every use, so a wait that spans a change of scene sees the
    /// manager of the moment.
    /// </summary>
    private static EPuzzleState State => PuzzleManager.instance.state.CurrentValue;

    /// <summary>
    /// Follows one new player through stage 1: a restart that is declined, one that is accepted,
    /// the result, the walk on the map, and the start of stage 2. Each part relies on the state the
    /// one before has left.
    /// </summary>
    [Fact]
    public void AWonStageLeadsBackToTheMapAndOnToTheNext()
    {
        SignUp("지도의끝");
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        Until(static () => Map != null && !CommonUIInstance.instance.isSceneLoading, "the map is there");
        Assert.Equal((1, 0), (Record.lastStage, Record.lastClearStage));

        // Stage 2 isn't open to a player whose last stage is 1, so a click on its node mustn't
        // bring up the start window.
        Node(2).Click();
        Frame();
        Assert.False(Start.Object.IsVisible);
        Node(1).Click();
        Play(1);

        // The player asks to begin again, but then declines. The play stays as it was.
        var hearts = PlayerInfo.Instance.monetary.h;
        Part<PuzzleGamePresenter>().ConfirmToGoHome();
        Until(static () => Part<PuzzleGamePresenter>().popup.exitPopup.btnRestart.Object.IsVisible, "the play is interrupted");
        Seconds(0.5f);
        Part<PuzzleGamePresenter>().popup.exitPopup.btnRestart.Click();
        Until(static () => Start.btnPlay.Object.IsVisible, "it may begin again");
        Seconds(0.5f);
        // Closing the start window is how the player declines. The exit popup has to come back,
        // and the heart count has to be the one from before.
        Start.OnExit();
        Until(static () => Part<PuzzleGamePresenter>().popup.exitPopup.btnRestart.Object.IsVisible, "the player thinks again");
        Assert.Equal(hearts, PlayerInfo.Instance.monetary.h);
        Part<PuzzleGamePresenter>().popup.exitPopup.btnExitCancel.Click();
        Until(static () => World.Current.Clock.Scale == 1, "the play goes on");

        // This time the player does begin again. That costs another heart, and the scene isn't loaded again.
        PuzzleManager.instance.accumUsedMoves.Value = 3;
        // The three used moves set just before are a mark. As the scene stays loaded, only the
        // restart itself can bring them back to 0.
        Part<PuzzleGamePresenter>().Restart();
        Play(1);
        Assert.Equal((0, hearts - 1), (PuzzleManager.instance.accumUsedMoves.Value, PlayerInfo.Instance.monetary.h));

        Assert.True(TutorialManager.isTutorialProgress);
        // Ends the lesson by hand and jumps to the result, so that the stage needn't be played
        // block by block.
        TutorialManager.ClearTutorial();
        PlayerInfo.Instance.tutorial = new STutorialState(0xF);
        PuzzleManager.instance.SetState(EPuzzleState.Result);
        // The windows after a win vary, so each poll dismisses whatever happens to be open. The
        // wait ends once the button that leads home can be seen.
        Until(static () =>
        {
            // A first win brings a box, what is in it, and perhaps a new level.
            Find<UIPuzzleFirstClearObtain>()?.btnSelect.Click();
            CommonUIInstance.instance.obtainWindow.OnExit();
            return Button("Btn_GoMain")?.Object.IsVisible == true;
        }, "the result is told");
        Assert.True(CommonUIInstance.instance.chatPresenter.mainChatPreview.Object.IsVisible);
        Button("Btn_GoMain")!.Click();
        Until(static () => Map != null && !CommonUIInstance.instance.isSceneLoading, "the map is back");
        // The back key does nothing while the avatar walks on the map.
        Assert.True(Map!.IsWalking);
        EscapeManager.instance.EscapePop();
        Until(static () => !Map!.IsWalking, "the avatar has gone on");
        // The player started with (1, 0). The win makes 2 the next stage and 1 the last cleared
        // one, and after the walk previousLastClearStage is -1.
        Assert.Equal((2, 1, -1), (Record.lastStage, Record.lastClearStage, Record.previousLastClearStage));
        // Has to come before stage 2 begins, as the client's own count is compared with the
        // server's at rest.
        MissionsAreCountedAsByTheServer();
        Node(2).Click();
        Play(2);
        TheFirstQuestIsDone();
    }

    /// <summary>Some wins, such as those by a knock-out, are only counted by the server, so the front page has to ask for them.</summary>
    [Fact]
    public void TheFrontPageKnowsOfBattlesThatTheServerCounted()
    {
        const int battle = 5, questOfBattles = 8;
        SignUp("한방승부");
        server.As(PlayerInfo.Instance.playerSN, static call =>
        {
            // Wins stages 1 to 4 on the server, so that stage 5, the battle, may be begun.
            for (var stage = 1; stage < battle; stage++) Plays.Record(call, PlayMode.Stage, stage, 1, 1000);
            call.BeginQuest(questOfBattles);
        });
        var step = "";
        // Fetches the player, begins the battle, reports the win and then refreshes only the
        // puzzle record. The quests are deliberately not asked for. A failed report would end in
        // another code than 0, and the wait below would not be met.
        PlayerInfo.Instance.SetRequestPlayerInfo(() => ANetManager.PuzzleStart(battle, 0, _ => ANetManager.PuzzleClear(1, 100_000, (code, _) => Record.RequestRefresh(() => step = $"won {code}"))));
        Until(() => step == "won 0", "the battle is won");
        // The client still has the count from before the win. Without this check the 1 below could
        // have been there all along, and would prove nothing about the front page.
        Assert.Equal(0, Battles());
        KnowTheStories();
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () => Battles() == 1, "the battle is counted");

        static int Battles() => PlayerInfo.Instance.quest.questMissionInfos.Find(static mission => QuestMissionDataTable.GetQuestMissionType(mission.msId) == (int)EMissionType.NpcBattleWin).curr;
    }

    [Theory]
    [InlineData(8)]
    [InlineData(12)]
    [InlineData(16)]
    public void WhoPressesTheBackKeyTwiceLeavesTheMapOnce(int frames)
    {
        // The number in the nick gives each case its own player on the shared server.
        SignUp($"뒤로{frames}");
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        var ui = CommonUIInstance.instance;
        Until(() => Map != null && !ui.isSceneLoading, "the map is there");
        PressEscape(frames);
        PressEscape(frames);
        // Taken right after the second press, when the menu may or may not exist yet. If it does,
        // the same instance must still be there at the end; if it is null, there is nothing to
        // compare.
        var menu = CanvasMain.instance;
        Until(() => CanvasMain.instance != null && !ui.IsFading && !ui.IsTouchBlocked, "the menu can be used");
        // A second press that reached the menu would bring up the question whether to quit.
        Assert.False(EscapeManager.instance.Window.Object.IsShown, "nobody wants to quit");
        Assert.True(menu == null || menu == CanvasMain.instance, "the menu comes once");
    }

    /// <summary>During the bonus, or while the last blocks still fall; in a battle, after the time is up.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(5, false)]
    public void WhoQuitsAfterTheLastBlockHasWonAllTheSame(int stage, bool isBonus)
    {
        // Cut to seven characters, the nick keeps the stage and the first letter of the flag:
        // "성급한손님1T", "성급한손님1F" and "성급한손님5F" are three players.
        SignUp($"성급한손님{stage}{isBonus}"[..7]);
        var play = Reach(stage);
        if (isBonus)
        {
            play.SetState(EPuzzleState.Clear);
        }
        else
        {
            play.SetState(EPuzzleState.Play);
            // One block of the first colour is enough, because the loop below reports the
            // explosion of this same block until the stage's goal counts as met.
            var heart = PzlBoardManager.instance.Tiles.Values.Select(static tile => tile.block).OfType<NormBlock>().First(static block => block.MatchType() == EMatchType.Type_1);
            if (stage == 1)
            {
                while (!play.CheckMissionClear())
                    BlockManager.instance.SendExplodedEvent(heart);
            }
            else
            {
                (play.curScore.Value, play.singleGameTimer.remainedTimeSec.Value) = (PuzzleDataTable.GetPuzzleLevelInfo(stage).score_1, 0);
            }
            // Gives the game one frame to notice that the goal is met or the time is up.
            Frame();
            World.Single<Display>().IsPaused = true;
            // The bonus mustn't have begun yet, or this case would only repeat the one with
            // isBonus.
            Assert.Equal((false, 1), (State == EPuzzleState.Clear, World.Clock.Scale));
        }
        SignInAgain();
        // Holds only if the win was kept when the game was left and the server took it at the next
        // sign-in.
        Assert.Equal(stage, Record.lastClearStage);
    }

    /// <summary>The game is told twice to close, as can happen when the system's session ends.</summary>
    [Fact]
    public void WhoClosesTheWindowDuringTheBonusKeepsWhatIsSure()
    {
        const int stage = 3, score = 20_000, left = 7;
        SignUp("창닫기");
        var play = Reach(stage);
        (play.curScore.Value, play.remainedMoves.Value) = (score, left);
        // Enters one removed block for each of three colours, and below one for each bomb, so
        // every mission that counts them should stand at exactly 1.
        foreach (var colour in (EMatchType[])[EMatchType.Type_1, EMatchType.Type_2, EMatchType.Type_4]) play.removedBlockInfos.Add(new(0, EBlockProductID.Norm1, colour, default, 0));
        foreach (var bomb in BombTemplates.All) play.removedBlockInfos.Add(new(0, bomb.Product, EMatchType.None, default, 0));
        play.SetState(EPuzzleState.Clear);
        GameStart.TakeLeave();
        // If the second call counted the play again, the missions checked below would stand at 2.
        GameStart.TakeLeave();
        SignInAgain();
        // Each unused move is worth 5000 here: 20,000 + 7 * 5000 = 55,000, although the bonus was
        // never played out.
        Assert.Equal(score + left * 5000, Record.GetStageInfo(stage).score);
        // MixBomb is left out, since the blocks entered above include no mix.
        var missions = PlayerInfo.Instance.dailyQuest.dailyMissionList.FindAll(static mission =>
            MissionSets.InPlays.Contains((EMissionType)mission.dmsType) && mission.dmsType != (int)EMissionType.MixBomb);
        // Assert.All passes on an empty list, so the list is checked first.
        Assert.NotEmpty(missions);
        Assert.All(missions, static mission => Assert.Equal(1, mission.curr));
    }

    /// <summary>The game is closed at the result, and the map opens the next day, from the menu.</summary>
    [Theory]
    [InlineData(10, 1015)]
    [InlineData(60, 1065)]
    public void WhoQuitsAfterAChaptersLastWinMissesNothing(int last, int epilogue)
    {
        SignUp($"장끝{last}");
        server.As(PlayerInfo.Instance.playerSN, call =>
        {
            // Stops one short of the chapter's last stage, which is then begun and won through the
            // client.
            for (var stage = 1; stage < last; stage++) Plays.Record(call, PlayMode.Stage, stage, 1, 1000);
        });
        // The sum of all steps marks the whole tutorial as done, so that no lesson gets in the
        // way. It relies on each step having a bit of its own.
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        var step = "";
        PlayerInfo.Instance.SetRequestPlayerInfo(() => ANetManager.PuzzleStart(last, 0, code => step = $"begun {code}"));
        Until(() => step == "begun 0", "the stage is played");
        (PuzzleManager.instance.levelId.Value, PuzzleManager.instance.curScore.Value) = (last, 100_000);
        NormalGameOperator.instance.GameWon();
        // The win alone doesn't make the chapter's end due. That is looked at again below, after
        // the story has been told.
        Assert.Equal(0, ChapterEnd.Due);
        // The win is reported first and the player fetched after it, so the records that come back
        // include it.
        ANetManager.ReportWonPlay(() => PlayerInfo.Instance.SetRequestPlayerInfo(() => step = "next day"));
        Until(() => step == "next day", "the server knows of it");

        KnowTheStories();
        // Takes the epilogue out of the stories the player knows, so it has to follow
        // KnowTheStories. Otherwise the epilogue would count as seen.
        World.Single<LocalStore>().Set(SeenStories.KeyOf(epilogue), 0);
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () => CanvasMain.instance != null && !CommonUIInstance.instance.isSceneLoading && !CommonUIInstance.instance.IsFading, "the menu is there");
        Record.isNextStageWanted = true;
        CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.GAME_START);
        Until(static () => StoryManager.instance?.btnSkip.Object.IsVisible == true, "the story ends");
        Assert.Equal(epilogue, CommonModulesInstance.instance.currStoryID);
        // Turns the story's pages one by one until its scene is gone, with 0.2 as the step between
        // polls.
        Until(static () =>
        {
            StoryManager.instance?.Next();
            return StoryManager.instance == null;
        }, "the map is back", 0.2f);
        // Looks through all loaded scenes, whereas Find sees only the active one.
        var map = World.Scenes.Loaded.Select(static scene => scene.Find("GameStart")).First(static found => found != null)!;
        // After stage 60 the master token appears on the map. After stage 10 the map moves on to
        // chapter 2, and the avatar has to have stopped there.
        Until(() => last == 60
            ? map.GetBelow<GameStartMasterTokenMovement>()!.Object.IsShown
            : map.GetBelow<GameStartChapterController>() is { CenterChapter: 2, IsWalking: false }, "the win is celebrated");
        // The chapter's end has been used up and won't be celebrated twice. The start window stays
        // closed although the next stage was asked for.
        Assert.Equal((0, false), (ChapterEnd.Due, Start.Object.IsShown));
        if (last < 60) return;
        Until(() =>
        {
            // Clicks whichever button of the token's show can be seen at the moment, until the
            // popup for the master challenge opens.
            map.GetBelow<GameStartMasterTokenMovement>()!.Object.AllBelow<Button>().Find(static button => button.Object.IsVisible)?.Click();
            return map.GetBelow<GameStartAllClearPopup>()!.Object.IsShown;
        }, "the way leads on to the master challenge");
    }

    /// <summary>
    /// The result counts if the player closes the game right after the fight. It doesn't if a clock block has brought more time, in which
    /// the fight can still be lost.
    /// </summary>
    [Theory]
    [InlineData("보스사냥꾼", false)]
    [InlineData("시간벌었다", true)]
    public void WhoQuitsRightAfterAFightIsRankedAllTheSame(string nick, bool goesOn)
    {
        SignUp(nick);
        GameScenes.Define(World.Scenes);
        var boss = ContentInfo.Instance.worldBoss;
        // Each step waits for the answer to the one before, so the scene opens only when the
        // server has begun the fight and the boss's stage is set.
        boss.SetWorldBossInfo(() => ANetManager.WorldBossPuzzleBegin(_ =>
        {
            Record.worldBoss.stage = WorldBossDataTable.GetWorldBossStage(boss.currBossID);
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        }));
        Until(static () => World.Current.Find<PuzzleManager>() != null && State == EPuzzleState.Idle, "the fight");
        const int score = 200_000;
        var play = PuzzleManager.instance;
        play.SetState(EPuzzleState.Play);
        play.curScore.Value = score;
        // A timer of 0 seconds is over at once. The step after it lets the game react without any
        // time passing.
        play.singleGameTimer.StartTimer(0);
        World.Step(0);
        // Brings more time between the two steps, as a clock block would that breaks after the
        // timer has run out.
        if (goesOn) play.singleGameTimer.StartTimer(NormBlock.extendedTimeSec);
        World.Step(0);
        var isTold = false;
        ANetManager.ReportWonPlay(() => boss.SetWorldBossInfo(() => isTold = true));
        Until(() => isTold, "the server knows of it");
        // With more time the fight isn't decided, so nothing may be reported and the score stays
        // 0. Otherwise the 200,000 must have reached the server.
        Assert.Equal(goesOn ? 0 : score, boss.worldBossInfo.score);
    }

    [Fact]
    public void AChapterBeginsWithItsStory()
    {
        SignUp("이야기꾼");
        // Stage 11 opens chapter 2. The loop below wins stages 1 to 10 for the player, each in its
        // own transaction.
        const int first = 11;
        var world = server.Server.World;
        for (var stage = 1; stage < first; stage++)
            world.Store.Transact(() => Plays.Record(new Call(world, PlayerInfo.Instance.playerSN, ""), PlayMode.Stage, stage, 1, 1000));
        var isFresh = false;
        // The wins were written behind the client's back, so it has to fetch them before the map
        // opens.
        PlayerInfo.Instance.SetRequestPlayerInfo(() => isFresh = true);
        Until(() => isFresh, "the player has come this far");
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        (Record.lastPlayStage, Record.isNextStageWanted) = (first - 1, true);
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        Until(static () => Start.btnPlay.Object.IsVisible, "the next stage is offered");
        Assert.Equal((2, first), (Map!.CenterChapter, Start.stage));
        Seconds(0.5f);
        // Shows that invitations were possible up to the click, so that the block on them below is
        // the click's doing.
        Assert.False(UIGameRoomInvitation.IsInvalidSituation, "friends can't invite");
        Start.btnPlay.Click();
        Until(static () =>
        {
            // Checked at every poll, so there may be no gap between the click and the story in
            // which an invitation gets through.
            Assert.True(UIGameRoomInvitation.IsInvalidSituation, "an invitation leads away from a play that is paid for");
            return StoryManager.instance?.btnSkip.Object.IsVisible == true;
        }, "the story is told");
        Assert.False(Start.Object.IsShown, "the window hides the story");
        StoryManager.instance!.btnSkip.Click();
        Seconds(0.5f);
        var skip = StoryManager.instance!.Object.GetBelow<StoryPopup>()!.btnOk;
        // M11 of the world matrix holds the horizontal scale, so both buttons have to appear at
        // the same scale.
        Assert.Equal(StoryManager.instance.btnSkip.Object.ToWorld.M11, skip.Object.ToWorld.M11, 0.01f);
        skip.Click();
        Until(() => World.Scenes.Active.Name == "05.Puzzle" && State == EPuzzleState.Idle, "the stage is played");
        Assert.Equal(first, PuzzleManager.instance.levelId.Value);
    }

    /// <summary>
    /// KnowTheStories isn't called here, so a story is still due when the player turns back from
    /// the map.
    /// </summary>
    [Fact]
    public void WhoGoesBackFromTheMapSeesTheStoryThatIsDue()
    {
        SignUp("돌아가기");
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        Until(static () => Map != null && !CommonUIInstance.instance.isSceneLoading, "the map is there");
        EscapeManager.instance.EscapePop();
        Until(static () => StoryManager.instance?.btnSkip.Object.IsVisible == true, "the story is told");
        Seconds(0.5f);
        // The story could be running behind the cover of the scene change, which the wait above
        // wouldn't notice.
        Assert.False(CommonUIInstance.instance.IsFading, "the cover hides the story");
    }

    /// <summary>The game is closed in the first story, in the show after it, or during the show's bonus.</summary>
    [Theory]
    [InlineData(false, false, StoryManager.FirstStory)]
    [InlineData(true, false, StoryManager.FirstStory)]
    [InlineData(true, true, StoryManager.FirstStory + 1)]
    public void NobodyMissesTheFirstShow(bool isShowReached, bool isShowWon, int next)
    {
        // The last digit of the expected story and a letter for the show tell the three cases'
        // players apart.
        SignUp("중간에끔" + next % 10 + (isShowReached ? "b" : "a"));
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Assert.Equal(StoryManager.FirstStory, Story());
        if (isShowReached)
        {
            StoryManager.instance!.btnSkip.Click();
            // Waits for the story to be gone as well, so that the call of Story below can't find
            // the old one.
            Until(static () => World.Current.Scenes.Active.Name == "05.Puzzle" && State == EPuzzleState.Idle && StoryManager.instance == null, "the show is played");
        }
        if (isShowWon) PuzzleManager.instance.SetState(EPuzzleState.Clear);

        // Forgets what a new start of the game wouldn't know.
        Record.normal.stage = 0;
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () => World.Current.Scenes.Active.Name == "02.Main", "the menu opens");
        // A player who closes the game in the story or in the show gets the first story again. One
        // who has reached the bonus has won the show, and goes on to the next story.
        Assert.Equal(next, Story());

        // Waits until a story can be skipped before it reads the id, so the id belongs to a story
        // that is really on the screen.
        int Story()
        {
            Until(static () => StoryManager.instance?.btnSkip.Object.IsVisible == true, "a story is told");
            return CommonModulesInstance.instance.currStoryID;
        }
    }

    private void TheFirstQuestIsDone()
    {
        var player = PlayerInfo.Instance;
        World.Scenes.Open("Quest");
        Until(static () => Find<ItemQuestMission>() != null, "the quests are shown");
        // Claims single missions and the whole quest at each poll, and closes the window with the
        // gains, until the server's quest 2 has taken over. The order in which the buttons become
        // usable doesn't matter.
        Until(() =>
        {
            Find<ItemQuestMission>()!.btnMissionClear.Click();
            Find<QuestMissionPage>()!.btnAllClear.Click();
            CommonUIInstance.instance.obtainWindow.OnExit();
            return player.quest.questInfo.qId == 2;
        }, "the next quest begins");
        // Keeps the amount the client has reached by booking the rewards itself. The balance
        // fetched next replaces it, so the two agree only if client and server booked the same.
        var (den, isFresh) = (player.monetary.den, false);
        ANetManager.GetPlayerBalance(() => isFresh = true);
        Until(() => isFresh, "the server tells the balance");
        Assert.Equal(player.monetary.den, den);
    }

    /// <summary>
    /// Lets the client count its missions by itself, keeps the result, then fetches the quests and
    /// compares. The copy has to be taken before the request, as the answer overwrites the same
    /// list.
    /// </summary>
    private void MissionsAreCountedAsByTheServer()
    {
        PlayerInfo.Instance.quest.RefreshAdvanceQuestMissionAll();
        var (counted, isFresh) = (Missions(), false);
        PlayerInfo.Instance.SetQuestInfo(() => isFresh = true);
        Until(() => isFresh, "the server tells its count");
        Assert.Equal(Missions(), counted);

        // Sorts by id so that the order of the list doesn't matter, and caps the count at its
        // goal: 7 of 5 equals 5 of 5.
        static (int, int, int)[] Missions() =>
            [.. PlayerInfo.Instance.quest.questMissionInfos.OrderBy(static mission => mission.msId).Select(static mission => (mission.msId, Math.Min(mission.curr, mission.max), mission.state))];
    }

    [Fact]
    public void AMasterStagePaysLikeAnyOther()
    {
        SignUp("마스터");
        var (player, season) = (PlayerInfo.Instance, ContentInfo.Instance.masterChallenge);
        // Chooses the stage that MasterStageBegin begins, so it must be set before that call.
        season.currChallengeStaegId = 1;
        var (den, exp) = (player.monetary.den, player.avatar.GetExp());
        ClearedPlay? result = null;
        ANetManager.MasterStageBegin(_ =>
        {
            PuzzleManager.instance.levelId.Value = season.stageDic_[1].stage;
            MasterGameOperator.instance.GameClear(answer => result = answer);
        });
        Until(() => result != null, "the stage is won");
        // If nothing had been paid, the sums below would agree as well.
        Assert.True(result!.Den > 0);
        Assert.Equal((den + result.Den + result.ExtraDen, exp + result.Exp + result.ExtraExp), (player.monetary.den, player.avatar.GetExp()));
    }

    /// <summary>A third score between the two before is no record, neither here nor on the server.</summary>
    [Theory]
    [InlineData(EPuzzlePlayType.Normal)]
    [InlineData(EPuzzlePlayType.Event)]
    [InlineData(EPuzzlePlayType.MasterChallenge)]
    public void OnlyMoreThanTheBestIsARecord(EPuzzlePlayType kind)
    {
        SignUp($"기록{(int)kind}");
        var (tower, season) = (ContentInfo.Instance.eventTower, ContentInfo.Instance.masterChallenge);
        // The tower and the season each need a chosen stage before a play can begin. Both are set
        // for every kind, and only the matching one is used.
        tower.selectStageInfo = EventStageDataTable.GetStageInfoFromIdx(tower.eventStages[0].evNo);
        season.currChallengeStaegId = 1;
        // best is a function, so that it reads the client's score after the three plays and not
        // the one from before them.
        var (level, best) = kind switch
        {
            EPuzzlePlayType.Normal => (1, () => Record.GetStageInfo(1).score),
            EPuzzlePlayType.Event => (tower.selectStageInfo.stageId, () => tower.eventStages[0].score),
            _ => (season.stageDic_[1].stage, (Func<int>)(() => season.stageDic_[1].score)),
        };
        // 80,000 beats the 70,000 just before it but not the best, 90,000. A comparison with the
        // last play instead of the best would take it for a record.
        Assert.Equal([true, false, false], new[] { 90_000, 70_000, 80_000 }.Select(IsRecord));
        var kept = 0L;
        // The player is new and has played one stage only, so the serial number is enough to find
        // the score.
        server.As(PlayerInfo.Instance.playerSN, call => kept = call.Store.Number($"SELECT score FROM record WHERE sn = {call.Player}"));
        Assert.Equal((90_000, 90_000), (best(), kept));

        // Begins a play of its own for each score, wins it with that score, and judges by the best
        // score that the result gives as the one before.
        bool IsRecord(int score)
        {
            ClearedPlay? result = null;
            if (kind == EPuzzlePlayType.Normal) ANetManager.PuzzleStart(level, 0, _ => Win());
            else if (kind == EPuzzlePlayType.Event) ANetManager.PuzzleEventGameBegin(tower.selectStageInfo.index, _ => Win());
            else ANetManager.MasterStageBegin(_ => Win());
            Until(() => result != null, "the play is won");
            return result!.ScoreBefore < result.Score;

            // Runs in the answer to the begin request. Level and score have to be in place before
            // GameClear takes them up.
            void Win()
            {
                (PuzzleManager.instance.levelId.Value, PuzzleManager.instance.curScore.Value) = (level, score);
                ANetManager.GameOperator().GameClear(answer => result = answer);
            }
        }
    }

    /// <summary>
    /// The window before a stage may stay open until the next season begins. The game may know of the new season, or only learn of it when
    /// the server refuses the stage.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStageOfThePastSeasonIsNotBegun(bool isKnown)
    {
        SignUp("월말" + (isKnown ? 1 : 2));
        var season = ContentInfo.Instance.masterChallenge;
        var hearts = PlayerInfo.Instance.monetary.h;
        var isNew = false;
        season.currChallengeStaegId = 1;
        // The start window tells master stages from normal ones by their number, which is shifted
        // by FirstMaster.
        Start.Set(UIMainGameStart.FirstMaster + season.stageDic_[1].stage, 0, season.stageDic_[1].chMode);
        Seconds(0.5f);
        // The season ends while the window is open, so the window still offers a stage of the old
        // one.
        server.Clock.Turn(TimeSpan.FromDays(40));
        if (isKnown)
        {
            // In this case the client fetches the new season before the click. In the other, it
            // hears of it only through the refusal.
            season.SetMasterChallenge(() => isNew = true);
            Until(() => isNew, "the next season has begun");
        }
        Start.btnPlay.Click();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the player is told");
        // Both ways must end in the same message, whether the client or the server finds the stage
        // too late.
        Assert.Equal(InternalSystemLanguage.GetInternalSystemLanguage($"INTERNAL_NET_ERROR_MSG_{ApiError.TooLate}"), CommonUIInstance.instance.popup.text);
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        Until(static () => !Start.Object.IsShown, "the new stages can be seen");
        // A stage that doesn't begin mustn't cost a heart.
        Assert.Equal(hearts, PlayerInfo.Instance.monetary.h);
    }

    /// <summary>The stage closes at midnight, while the player thinks about beginning it again.</summary>
    [Fact]
    public void AnEventStageThatCantBeginAgainGoesOn()
    {
        SignUp("자정의무대");
        GameScenes.Define(World.Scenes);
        var tower = ContentInfo.Instance.eventTower;
        // Takes only stages whose rotationType is 1 to 7, because the test needs one that is
        // closed the next day. First throws if the tower offers none.
        tower.selectStageInfo = tower.eventStages.Select(static stage => EventStageDataTable.GetStageInfoFromIdx(stage.evNo)).First(static row => row.rotationType is >= 1 and <= 7);
        ANetManager.PuzzleEventGameBegin(tower.selectStageInfo.index, static _ => CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME));
        Until(static () => Find<PuzzleGamePresenter>() != null && State == EPuzzleState.Idle, "the stage is played");
        // The presenter and the key stand for the play that is under way. Both must be the same at
        // the end, since a refused restart may not replace them.
        var (game, key) = (Part<PuzzleGamePresenter>(), Record.beginKey);
        game.Restart();
        Seconds(0.5f);
        // The day changes with the start window already open, so it's the click on Play that runs
        // into the closed stage.
        server.Clock.Turn(TimeSpan.FromDays(1));
        Start.btnPlay.Click();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the player is told");
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        Until(() => game.popup.exitPopup.btnExitCancel.Object.IsVisible, "the player thinks again");
        Assert.Equal((true, key), (game.IsAlive, Record.beginKey));
    }

    /// <summary>The second continue brings bombs, too.</summary>
    [Theory]
    [InlineData(EPuzzlePlayType.License)]
    [InlineData(EPuzzlePlayType.Event)]
    [InlineData(EPuzzlePlayType.MasterChallenge)]
    public void RubiesContinueEveryKindOfPlay(EPuzzlePlayType kind)
    {
        SignUp($"계속해{(int)kind}");
        GameScenes.Define(World.Scenes);
        if (kind == EPuzzlePlayType.License)
        {
            // The first exam is a lesson, and can't be lost.
            const int grade = 3;
            var row = GradeDataTable.GetUserGradeUpInfo(grade);
            server.As(PlayerInfo.Instance.playerSN, call =>
            {
                // Meets what the exam asks for: the wins up to needStage, experience, and the
                // grade just below, here 2 for the exam of grade 3.
                for (var stage = 1; stage <= row.needStage; stage++) Plays.Record(call, PlayMode.Stage, stage, 1, 1000);
                call.Give(new SObtain(EPresentType.EXP, 3000));
                call.Store.Run($"UPDATE player SET grade = {grade - 1} WHERE sn = {call.Player}");
            });
            ANetManager.LicenseUpgradePayment(row.gstageDen, (_, _) =>
            {
                Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.DEN, row.gstageDen)));
                // Opens the exam's first stage, once the server has answered the payment.
                Start.Set(MyPuzzleLevel.LicenceGameLevelId(grade, 1), 0, EChallengeRule.None);
            });
        }
        else if (kind == EPuzzlePlayType.Event)
        {
            var stage = EventStageDataTable.GetStageInfoFromIdx(ContentInfo.Instance.eventTower.eventStages[0].evNo);
            Start.Set(stage.stageId, stage.index, EChallengeRule.None);
        }
        else
        {
            var season = ContentInfo.Instance.masterChallenge;
            season.currChallengeStaegId = 1;
            Start.Set(UIMainGameStart.FirstMaster + season.stageDic_[1].stage, 0, season.stageDic_[1].chMode);
        }
        Until(static () => Start.btnPlay.Object.IsVisible, "the stage asks to be played");
        Seconds(0.5f);
        Start.btnPlay.Click();
        Until(static () => Find<PuzzleGamePresenter>() != null && State == EPuzzleState.Idle, "the stage is played");
        // Keeps the rubies from before the first continue. The loop takes the prices off this
        // number, to be compared with the client's balance at the end.
        var (lost, popup, rubies) = (Part<PuzzleGamePresenter>().popup.gameOver, CommonUIInstance.instance.popup, PlayerInfo.Instance.monetary.aToken);
        for (var time = 0; time < 2; time++)
        {
            // Loses the play directly. The second round does it again, as only the second continue
            // is expected to bring bombs.
            PuzzleManager.instance.SetState(EPuzzleState.GameOver);
            Until(() => lost.IsOpen, "the offer");
            // The price is read anew for each offer, after the window has opened, so it may differ
            // between the two continues.
            rubies -= lost.gameContinuePrice_;
            lost.btnContinueOk.Click();
            Until(() => popup.IsOpen, "the price");
            popup.btnDoubleOk.Click();
            Until(static () => State == EPuzzleState.Idle, "the play goes on");
        }
        Until(static () => BlockManager.instance.rentedBlocks.Any(static block => block.blockType == EBlockType.BombSquare), "the bombs");
        Assert.Equal(rubies, PlayerInfo.Instance.monetary.aToken);
        CompareBooks();
    }

    [Fact]
    public void WithoutHeartsAFilmPaysForAnotherTry()
    {
        SignUp("하트없이");
        server.As(PlayerInfo.Instance.playerSN, static call =>
        {
            Plays.Record(call, PlayMode.Stage, 1, 1, 1000);
            // Takes the hearts one by one, as many as the player can have at most, so that none is
            // left to pay for the stage.
            for (var heart = Hearts.Most(call); heart > 0; heart--) Hearts.Take(call);
        });
        var isTold = false;
        PlayerInfo.Instance.SetRequestPlayerInfo(() => isTold = true);
        Until(() => isTold, "the hearts are gone");
        GameScenes.Define(World.Scenes);
        Start.Set(1, 0, EChallengeRule.None);
        Seconds(0.5f);
        // Chooses the free way in, by a film, instead of paying with a heart.
        Start.btnFree.Click();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the question");
        CommonUIInstance.instance.popup.btnDoubleOk.Click();
        Until(static () => Find<PuzzleGamePresenter>() != null && State == EPuzzleState.Idle, "the stage is played");
    }

    /// <summary>The player asks for a battle, and has left the map when its room is ready.</summary>
    [Fact]
    public void WhoHasLeftTheMapIsntCalledToABattle()
    {
        SignUp("마음바꿈");
        KnowTheStories();
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        Until(static () => Map != null && !CommonUIInstance.instance.isSceneLoading, "the map is there");
        var (root, now) = (CommonModulesInstance.instance, ANetManager.Instance.unixTimeStamp);
        // Opens the battle royal around the present, from 9 seconds ago to 9000 seconds ahead, so
        // that the button on the map can be used.
        root.pvpBattleRoyal.schedule = new() { fr = now - 9, to = now + 9000 };
        Part<GameStartAllClearPopup>().Set();
        Part<GameStartAllClearPopup>().Object.AllBelow<Button>().Find(static button => button.Text == LanguageDataTable.GetUILanguage("map_go_royal"))!.Click();
        // Leaves at once after the click, while the request for the room is still on its way.
        root.ReturnToMenu(Map!.Stay);
        Until(static () => CanvasMain.instance != null && !CommonUIInstance.instance.isSceneLoading, "the menu is there");
        // Leaves three seconds for a late answer. Without them the check below could pass before
        // the room was ready.
        Seconds(3);
        Assert.Equal(("", false), (CanvasMain.instance!.loadSceneName, root.netRoomConnector.IsProcessing()));
    }

    private static GameStartChapterController? Map => Find<GameStartChapterController>();

    /// <summary>
    /// Needs an open map, and throws if the map has no node for the stage.
    /// </summary>
    private static Button Node(int stage) => Map!.Object.AllBelow<GameStartChapterStage>().First(node => node.stage == stage).Object.GetBelow<Button>()!;

    /// <summary>
    /// Searches the active scene only and returns null if the component isn't there, which makes it
    /// fit for polling. Part is for places where the component has to exist.
    /// </summary>
    private static T? Find<T>() where T : Component => World.Current.Scenes.Active.GetBelow<T>();

    private static T Part<T>() where T : Component => Find<T>()!;

    /// <summary>
    /// Finds a button by its object's name, not its text. The puzzle scene must be active, while
    /// the button itself may be missing.
    /// </summary>
    private static Button? Button(string name) => Part<PuzzleGamePresenter>().Object.AllBelow<Button>().Find(button => button.Object.Name == name);

    /// <summary>Begins a stage as a player who has won all stages before it.</summary>
    private PuzzleManager Reach(int stage)
    {
        // The wins are written on the server first and fetched afterwards, because the map opens
        // its nodes by the client's records.
        server.As(PlayerInfo.Instance.playerSN, call =>
        {
            for (var before = 1; before < stage; before++) Plays.Record(call, PlayMode.Stage, before, 1, 1000);
        });
        var isTold = false;
        PlayerInfo.Instance.SetRequestPlayerInfo(() => isTold = true);
        Until(() => isTold, "the way is known");
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        KnowTheStories();
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.PUZZLE_ENTRY);
        Until(static () => Map != null && !CommonUIInstance.instance.isSceneLoading, "the map is there");
        Node(stage).Click();
        Play(stage);
        return PuzzleManager.instance;
    }

    /// <summary>Does what a sign-in begins with: reports a win that the server hasn't heard of, and fetches the player's records.</summary>
    private void SignInAgain()
    {
        var isTold = false;
        // The report has to be answered before the player is fetched, or the records could come
        // back without the win.
        ANetManager.ReportWonPlay(() => PlayerInfo.Instance.SetRequestPlayerInfo(() => isTold = true));
        Until(() => isTold, "the server knows of it");
    }

    /// <summary>
    /// Takes the start window from its appearance to a stage that waits for the first move. It
    /// serves a first start as well as a restart within the loaded scene.
    /// </summary>
    private void Play(int stage)
    {
        Until(static () => Start.btnPlay.Object.IsVisible, "the stage asks to be played");
        Seconds(0.5f);
        Start.btnPlay.Click();
        // Closes the window right after the click. That mustn't call off the start, which is
        // already under way.
        Start.OnExit();
        Until(() =>
        {
            // The player knows the story before a battle, and declines to see it.
            if (CommonUIInstance.instance.popup is { IsOpen: true } popup) popup.Object.AllBelow<Button>().Find(static button => button.Text == "바로 시작")!.Click();
            return !Start.Object.IsShown && World.Scenes.Active.Name == "05.Puzzle" && State == EPuzzleState.Idle;
        }, $"stage {stage} is played");
        // The record and the puzzle manager each keep the stage's number, and both must have
        // changed.
        Assert.Equal((stage, stage), (Record.normal.stage, PuzzleManager.instance.levelId.Value));
    }

    /// <summary>
    /// Runs the game in frames of 0.05 seconds, about ten for half a second, so animations and
    /// timers move on as in play.
    /// </summary>
    private void Seconds(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.05f) Frame(0.05f);
    }

    /// <summary>
    /// Connects to the server, then checks the launcher, gets a guest id, signs up and fetches the
    /// player, each in the answer to the one before. The code of the sign-up ends up in step, so a
    /// refused nick never gives "in 0" and the wait isn't met.
    /// </summary>
    private void SignUp(string nick)
    {
        Connect(server);
        var step = "";
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id =>
            ANetManager.SignUp(1, id, 0, nick, "f", 0, code => PlayerInfo.Instance.SetRequestPlayerInfo(() => step = $"in {code}"))));
        Until(() => step == "in 0", "the player is signed up");
    }
}
