/*
 * Tests quests, daily missions, time missions, battle prizes and the battle path against a
 * FakeServer. The constructor registers a few standing answers; a test adds its own, puts missions
 * into PlayerInfo and, where it needs the menu, opens it with Enter or OpenQuests. World.Run and
 * Until let the game go on, so that answers and animations arrive before the checks. These look at
 * the player's data, at the parts on the screen and at the requests that the server has noted.
 * Some tests do without the menu and work on the player's data.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The screens of quests and missions, over the main menu.</summary>
public sealed class QuestScreenTests : GameFixture
{
    /// <summary>
    /// The type number of the reward in the fake answers. It is credited to monetary.den, so the
    /// tests can add up there what was taken.
    /// </summary>
    private const int Den = 1;

    private readonly FakeServer server;

    public QuestScreenTests()
    {
        server = new FakeServer().On((Bedges.Req _) => new Bedges.Ack())
            .On((LevelInquiry.Req _) => new LevelInquiry.Ack { lvl = 1 }).On((FashionLevelInquiry.Req _) => new FashionLevelInquiry.Ack { fLvl = 1 });
        GameScenes.Define(World.Scenes);
        Player.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
        Player.quest.questInfo.qId = 2;
    }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static CanvasMain Menu => CanvasMain.instance!;

    private static UIMainObtain Rewards => CommonUIInstance.instance.obtainWindow;

    /// <summary>
    /// The menu counts as open when no other scene lies over it, its buttons are visible and no
    /// change of scene is under way. Missing instances make this false, so it can be polled while
    /// the menu is still loading.
    /// </summary>
    private static bool IsFrontPage => CanvasMain.instance is { loadSceneName: "" } && FrontPage.instance is { buttons.Object.IsVisible: true }
        && MainManager.sceneStete.CurrentValue == ESceneStete.Idle;

    [Fact]
    public void AQuestsMissionsBringTheirRewardsTogetherAndLeadToTheNext()
    {
        var ids = Countable;
        // Both missions stand at 12 of 10: a count beyond the goal must be as good as one that
        // meets it.
        Player.quest.questMissionInfos = [.. ids.Select(static id => new SQuestMissionInfo(id, 12, 10, 1))];
        server.On((MissionClear.Req _) => new MissionClear.Ack { obtains = [new(Den, 100, 0)] });
        server.On((QuestClear.Req _) => new QuestClear.Ack { obtains = [new(Den, 1000, 0)], quest = new SQuestInfo { qId = 3 }, ms = [new(MissionsOf(3)[0], 0, 5, 0)] });
        OpenQuests();
        var page = Part<QuestMissionPage>();
        Assert.False(page.btnAllClear.Object.IsVisible);
        var cell = Parts<ItemQuestMission>().First(static cell => cell.isMissionClear);
        cell.btnMissionClear.Click();
        // The second click comes before the answer to the first and must not ask again. One click
        // claims the rewards of both missions, with a request for each, which the count of msDone
        // calls below confirms.
        cell.btnMissionClear.Click();
        TakeReward();
        page.btnAllClear.Click();
        TakeReward();
        // With two missions this is 1000 + 2 × 100 = 1200 den. The answer to QuestClear moves the
        // player on to quest 3, and the page selects it by itself.
        Assert.Equal((3, 3, 1000 + 100 * ids.Length), (Player.quest.questInfo.qId, Player.quest.currSelectQuestId, Player.monetary.den));
        Assert.False(page.btnAllClear.Object.IsVisible);
        Assert.Equal(ids.Length, server.Calls.Count(static call => call.Address.EndsWith("msDone", StringComparison.Ordinal)));

        // Quests behind the player are done, those ahead untouched.
        foreach (var (quest, gauge) in new[] { (1, "{0}/{0}"), (4, "0/{0}") })
        {
            // Scrolls to the quest first, counting from 0, so that the list has a cell for it that
            // can be found by its label and clicked.
            page.GradeScrollRefill(quest - 1);
            Parts<ItemQuestGrade>().First(cell => cell.Object.GetBelow<Label>()!.Text == $"퀘스트 {quest}").btnSelect.Click();
            World.Run(1);
            // A quest with four missions would read 4/4 when done and 0/4 when still ahead.
            Assert.Equal(gauge.With(MissionsOf(quest).Length), Parts<Gauge>().Last(static shown => shown.Object.IsVisible).Label.Text);
        }
        Assert.DoesNotContain(Parts<ItemQuestMission>(), static cell => cell.btnGo.Object.IsVisible || cell.btnMissionClear.Object.IsVisible);
    }

    [Fact]
    public void BehindTheLastQuestNothingCanBeTaken()
    {
        // One more than the number of quests, which is where a player stands who has finished the
        // last one. The page must open without a row for that number.
        Player.quest.questInfo.qId = QuestMissionDataTable.instance.tableQuest.Count + 1;
        OpenQuests();
        Assert.False(Part<QuestMissionPage>().btnAllClear.Object.IsVisible);
    }

    [Fact]
    public void WhatTheServerRefusesLeadsBackToTheMenuWithTheServersTruth()
    {
        Player.quest.questMissionInfos = [new(Countable[0], 10, 10, 1)];
        server.Refuse<MissionClear.Req>(ApiError.Refused);
        // What the game reads anew after the refusal. Quest 7 differs from the 2 set in the
        // constructor, so it can have come from the server alone.
        server.On((GetQuestInfo.Req _) => new GetQuestInfo.Ack { quest = new SQuestInfo { qId = 7 } }).On((BootyState.Req _) => new BootyState.Ack());
        OpenQuests();
        Parts<ItemQuestMission>()[0].btnMissionClear.Click();
        // The condition also acts: it confirms a popup that stands in the way, then looks whether
        // the menu is back.
        Until(static () =>
        {
            if (CommonUIInstance.instance.popup.IsOpen) CommonUIInstance.instance.popup.btnSingleOk.Click();
            return IsFrontPage;
        }, "the menu is back");
        // The handler must be gone as well, or a later refresh would call into the page that was
        // closed.
        Assert.Equal((7, (Action?)null), (Player.quest.questInfo.qId, Player.quest.questMissionRefresh));
    }

    [Fact]
    public void ABattlesPrizeIsTakenOnce()
    {
        var stage = QuestMissionDataTable.instance.tableQuestBooty[0].bootyStage;
        Player.quest.bootyStates = [new(stage, MissionState.RewardReady)];
        // Pays as many den as the number of the stage asked for, so the sum at the end shows that
        // the right stage was claimed, and once.
        server.On((BootyObtain.Req request) => new BootyObtain.Ack { obtains = [new(Den, request.stage, 0)] });
        // The menu has to exist before questMenuType can be set, so Enter comes ahead of
        // OpenQuests here.
        Enter();
        Menu.questMenuType = EQuestSceneMenuType.Booty;
        OpenQuests();
        var cells = Parts<ItemQuestBooty>();
        Assert.Equal([true, false], cells.Take(2).Select(static cell => cell.btnRewrad.Object.IsVisible));
        cells[0].btnRewrad.Click();
        TakeReward();
        // The choice of the booty page holds for one opening; afterwards the type is back at
        // QuestMission.
        Assert.Equal((stage, false, EQuestSceneMenuType.QuestMission), (Player.monetary.den, cells[0].btnRewrad.Object.IsVisible, Menu.questMenuType));
    }

    /// <summary>The window with the rewards also closes when the player accepts a friend's invitation. The rewards count as taken all the same.</summary>
    [Theory]
    [InlineData(EQuestSceneMenuType.QuestMission)]
    [InlineData(EQuestSceneMenuType.DailyMission)]
    [InlineData(EQuestSceneMenuType.Booty)]
    public void WhatWasTakenIsTakenWhoeverClosesTheRewards(EQuestSceneMenuType kind)
    {
        var stage = QuestMissionDataTable.instance.tableQuestBooty[0].bootyStage;
        Player.quest.bootyStates = [new(stage, MissionState.RewardReady)];
        // The quest's mission is already rewarded, which leaves the reward for the whole quest to
        // be taken. The data for the three kinds is set up together, and the kind decides which is
        // used.
        Player.quest.questMissionInfos = [new(Countable[0], 10, 10, MissionState.Rewarded)];
        server.On((BootyObtain.Req _) => new BootyObtain.Ack { obtains = [new(Den, 1, 0)] }).On((DailyMissionClear.Req _) => new DailyMissionClear.Ack { obtains = [new(Den, 1, 0)] })
            .On((QuestClear.Req _) => new QuestClear.Ack { obtains = [new(Den, 1, 0)], quest = new SQuestInfo { qId = 3 }, ms = [new(MissionsOf(3)[0], 0, 5, 0)] });
        Enter();
        Menu.questMenuType = kind;
        OpenQuests();
        Player.dailyQuest.Take([new SDailyMission(1, 50, 30, 30, 0, MissionState.RewardReady), new SDailyMission(2, 51, 30, 30, 0, MissionState.RewardReady)]);
        if (kind == EQuestSceneMenuType.QuestMission) Part<QuestMissionPage>().btnAllClear.Click();
        else if (kind == EQuestSceneMenuType.DailyMission) Player.dailyQuest.DailyMissionClear(1);
        else Parts<ItemQuestBooty>()[0].btnRewrad.Click();
        Until(static () => Rewards.Object.IsVisible, "a reward is shown");
        // Closes the windows from outside instead of through the reward window's own OnExit, which
        // TakeReward would call.
        CommonUIInstance.instance.ForceUIExitAll();
        // For daily missions both must be rewarded, although 1 alone was named: claiming one takes
        // those that are ready along with it.
        Assert.True(kind switch
        {
            EQuestSceneMenuType.QuestMission => Player.quest.questInfo.qId == 3,
            EQuestSceneMenuType.DailyMission => Player.dailyQuest.dailyMissionList.TrueForAll(static mission => mission.state == MissionState.Rewarded),
            _ => Player.quest.bootyStates[0].state == MissionState.Rewarded,
        });
    }

    /// <summary>
    /// Three steps have a free reward ready, and with the pass a second one each. As an answer pays
    /// 1 den, the sum counts the rewards: 3 without the pass, 3 + 3 = 6 with it.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 6)]
    public void TheBattlePathsRewardsComeTogether(int pass, int rewards)
    {
        var state = pass == 1 ? MissionState.RewardReady : MissionState.Open;
        var path = new SSeasonPathState
        {
            pathId = (int)ESeasonPathType.BattleRoyal,
            toTs = int.MaxValue,
            pass = pass,
            ms = [.. new[] { 1, 2, 101 }.Select(step => new SSeasonPathMission(step, 0, 1, 30, MissionState.RewardReady, state))],
        };
        server.On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack { seasonPathCurr = [path] }).On((GetSeasonPathReward.Req _) => new GetSeasonPathReward.Ack { obtains = [new(Den, 1, 0)] });
        Player.seasonPath.SetSeasonPathInfo(null);
        // Lets the answer with the path arrive before the scene that shows it opens.
        World.Run(0.1f);
        World.Scenes.Open("BattlePath");
        World.Run(1);
        Parts<BattlePathReward>()[0].Object.GetBelow<Button>()!.Click();
        TakeReward();
        Assert.Equal((rewards, false), (Player.monetary.den, Player.seasonPath.IsSeasonPathRewardPossible()));
    }

    [Fact]
    public void ATimeMissionForPacksWaitsUntilTheyOpen()
    {
        // Builds one time mission from the table rows that share an index, with a step for each
        // row.
        STimeMission[] sets = [.. from row in TimeMissionDataTable.instance.tableTimeMissionInfo group row by row.index into steps
                                  select new STimeMission { tmsId = steps.Key, tmsState = [.. steps.Select(static step => new STimeMissionState(step.count, step.missionId, 1, 0))] }];
        Player.timeQuest.Take([.. sets]);
        // One level below the opening of the support packs one mission is held back, so the count
        // is one less; at that level it is the full number.
        foreach (var (level, closed) in ((int, int)[])[(OpeningLevels.SupportPack - 1, 1), (OpeningLevels.SupportPack, 0)])
        {
            Player.avatar.SetExp(LevelDataTable.GetNeedExpFromUserLevel(level));
            Assert.Equal((level, sets.Length - closed), (Player.playerLv, Player.timeMissionCount));
            Player.timeQuest.InitSelect();
            // The selection must be the first mission that is offered, not one that is held back.
            Assert.Equal(Player.GetTimeMission(0).tmsId, Player.currTimeMissionId);
        }
    }

    [Fact]
    public void AStepOfATimeMissionIsTakenUntilItsEnd()
    {
        var set = TimeMissionDataTable.instance.tableTimeMissionInfo.Where(static row => row.index == 1).ToArray();
        var now = ANetManager.Instance.unixTimeStamp;
        // With 80 counted, the step at 50 can be taken and the one at 100 can't.
        Player.timeQuest.Take([new STimeMission { tmsId = 1, toTs = now + 1000, curr = 80, tmsState = [new(1, set[0].missionId, 50, 0), new(2, set[1].missionId, 100, 0)] }]);
        server.On((TimeMissionReward.Req _) => new TimeMissionReward.Ack { obtains = [new(Den, 5, 0)] });
        Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.TIME_MISSION);
        World.Run(1);
        var steps = Parts<ItemTimeMission>();
        Assert.Equal([true, false], steps.Select(static step => step.btnReward.Object.IsVisible));
        steps[0].btnReward.Click();
        TakeReward();
        Assert.Equal((5, false), (Player.monetary.den, steps[0].btnReward.Object.IsVisible));
        Assert.Empty(Player.timeQuest.unconfirmedTimeMissions);

        Player.timeQuest.timeMission[0].curr = 100;
        Player.timeQuest.missionRefresh!();
        // The second step has now reached its 100, but the clock stands 1000 seconds past the
        // mission's end. The click must bring the popup that points to the mailbox and send no
        // second request.
        ANetManager.Instance.RefreshUnixTimeStemp(now + 2000);
        steps[1].btnReward.Click();
        World.Run(1);
        Assert.Contains("우편함", CommonUIInstance.instance.popup.text);
        Assert.Single(server.Calls, static call => call.Address.EndsWith("tmsDone", StringComparison.Ordinal));
    }

    [Fact]
    public void TheDaysMissionsDontComeBackToWhomHasLeftThem()
    {
        server.On((GetDailyMissionState.Req _) => new GetDailyMissionState.Ack { dmsCurr = [new SDailyMission(2, 51, 0, 30, 0, 0)] });
        Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION);
        // Leaves before the game has run on, so the answer with the missions arrives when the
        // window is already closed. The two seconds that follow would let it reappear.
        EscapeManager.instance.EscapePop();
        World.Run(2);
        Assert.DoesNotContain(Parts<DailyMissionMain>(), static window => window.Object.IsVisible);
        Assert.True(IsFrontPage);
    }

    [Fact]
    public void AfterMidnightThereAreNewMissions()
    {
        var now = ANetManager.Instance.unixTimeStamp;
        Player.dailyQuest.Take([new SDailyMission(1, 50, 30, 30, 0, 1)], now + 60);
        server.On((GetDailyMissionState.Req _) => new GetDailyMissionState.Ack { dmsCurr = [new SDailyMission(2, 51, 0, 30, 0, 0)], toTs = now + 90_000 });
        Player.FetchWhatHasEnded(static () => { });
        // A second past the end at now + 60, with yesterday's mission still in the list.
        ANetManager.Instance.RefreshUnixTimeStemp(now + 61);
        // Yesterday's reward has come by mail, so nobody asks for it any more.
        Player.dailyQuest.DailyMissionClear(1);
        Until(static () => Player.dailyQuest.dailyMissionList is [{ dmsId: 2 }], "today's missions");
        // The sole request is the one for the new missions; a claim for the old reward would be
        // listed here too.
        Assert.Equal("dailyMs/curr", server.Asked);
    }

    [Fact]
    public void TheLastRewardOfTheDayTellsOfTheOneForAll()
    {
        Player.dailyQuest.Take([new SDailyMission(1, 50, 30, 30, 0, 1), new SDailyMission(100, 100, 0, 1, 0, 0)]);
        // The answer is empty, so the game has to work out by itself that mission 100, at 0 of 1
        // until now, can be claimed.
        server.On((DailyMissionClear.Req _) => new DailyMissionClear.Ack());
        Player.dailyQuest.DailyMissionClear(1);
        Until(static () => Player.dailyQuest.dailyMissionList[0].state == MissionState.Rewarded, "the reward");
        Assert.True(Player.dailyQuest.IsExistRewardObtainPossible());
    }

    /// <summary>
    /// The line counts from after - counted up to after, held between 0 and the goal of 30: 32 - 5
    /// gives 27 and ends at 30, 4 - 9 gives 0 and ends at 4. A start at exactly 30 is still shown,
    /// one at 35 isn't. Nothing appears for state 2 or when nothing was counted.
    /// </summary>
    [Theory]
    [InlineData(32, 5, 0, "(27/30)", "(30/30)")]
    [InlineData(4, 9, 0, "(0/30)", "(4/30)")]
    [InlineData(35, 5, 0, "(30/30)", "(30/30)")]
    [InlineData(40, 5, 0, "", "")]
    [InlineData(10, 5, 2, "", "")]
    [InlineData(10, 0, 0, "", "")]
    public void APlayShowsWhatItHasDoneForTheDay(int after, int counted, int state, string first, string last)
    {
        var kind = EMissionType.RemoveRedBlock;
        Player.dailyQuest.Take([new SDailyMission(1, (int)kind, after, 30, 0, state)]);
        var lines = new SceneObject("Canvas").Add(new Canvas()).AddPart(new DailyMissionPuzzleResult());
        lines.AddDailyMissionResult(kind, counted);
        lines.ShowDailyMissionResult();
        // Three looks at the animation: its start after 0.1 s, its end 1.5 s later, and 4 s after
        // that the line has gone.
        World.Run(0.1f);
        Assert.Equal(first, Texts());
        World.Run(1.5f);
        Assert.Equal(last, Texts());
        World.Run(4);
        Assert.Equal("", Texts());

        string Texts()
        {
            // Progress texts are told from other labels by their opening bracket. Without a
            // visible one the result is an empty string.
            var labels = lines.Object.AllBelow<Label>();
            return string.Concat(labels.Where(static label => label.Object.IsVisible && label.Text.StartsWith('(')).Select(static label => label.Text));
        }
    }

    /// <summary>Missions that count what the player does, and not what the player has reached.</summary>
    private static int[] Countable => [.. QuestMissionDataTable.instance.tableQuestMission
        .Where(static row => !SQuest.LiveMissions.Contains((EMissionType)row.missionType)).DistinctBy(static row => row.missionType).Take(2).Select(static row => row.missionID)];

    private static int[] MissionsOf(int quest) => GameDataTable.ConvertStringToIntArray(QuestMissionDataTable.GetQuestDataFromQuestID(quest).missions);

    private static T Part<T>() where T : Component => Parts<T>()[0];

    /// <summary>
    /// Searches the loaded scenes together, because menu pages are scenes of their own. Hidden
    /// parts can be among the results, so callers check IsVisible where it matters.
    /// </summary>
    private static List<T> Parts<T>() where T : Component => World.Current.Scenes.Loaded.SelectMany(static scene => scene.Roots).AllBelow<T>();

    private void TakeReward()
    {
        Until(static () => Rewards.Object.IsVisible, "a reward is shown");
        Rewards.OnExit();
        // Gives the game time to act on the closing, such as hiding the button that was used or
        // claiming what comes next.
        World.Run(1);
    }

    private void OpenQuests()
    {
        // A test that had to set something on the menu has entered already; entering again would
        // load a new one.
        if (CanvasMain.instance == null) Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.QUEST);
        Until(static () => Menu.loadSceneName == "Quest" && MainManager.sceneStete.CurrentValue == ESceneStete.Idle, "the quests are open");
    }

    private void Enter()
    {
        ANetManager.Instance.playerSession.token = "token";
        // Stories that the player hasn't seen could otherwise cover the menu and keep the wait
        // below from ending.
        KnowTheStories();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () =>
        {
            if (CommonUIInstance.instance.popup.IsOpen) CommonUIInstance.instance.popup.btnSingleOk.Click();
            return IsFrontPage && !CommonUIInstance.instance.isSceneLoading;
        }, "the menu is there");
    }
}
