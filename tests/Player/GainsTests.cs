/*
 * Takes a player through the ways to gain or pay on a real local server, and checks after each
 * that the game's books equal the server's. A test signs up a player, prepares the start on the
 * server through a Call, and hands its actions to Do, which acts, closes the messages, waits for
 * calm and calls CompareBooks. The state lives in the game's singletons and the server's database,
 * so later steps build on earlier ones. One test holds answers back instead, and compares once
 * they have been released.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Whatever a player gains or pays outside of stages and matches, the game books it as its server does.</summary>
public sealed class GainsTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private static ContentInfo Content => ContentInfo.Instance;

    private static long Me => PlayerInfo.Instance.playerSN;

    /// <summary>
    /// One long run of a single player, in which steps use what earlier ones left, so their order
    /// matters. When the books differ after a step, the exception from Do carries its name.
    /// </summary>
    [Fact]
    public void GainsOfAllKindsAreBookedAlike()
    {
        SignUp("살림꾼", static call =>
        {
            ReachTheTailor(call);
            AskForEverything(call);
            // Written before the game opens the plaza. The trade further down relies on it, as it
            // waits for a button that can be pressed.
            call.SetNote("plaza", new { Points = 100, WaitUntil = 0 });
            call.Give(new(EPresentType.RUBY, 3000), new(EPresentType.DEN, 90_000), new(EPresentType.EVENT_TICKET, 5));
            // The offsets 0, 1 and 2 in the order of sn give three different residents. The
            // presents to friends need somebody to go to.
            for (var friend = 0; friend < 3; friend++) Friends.Follow(call, call.Store.Number($"SELECT sn FROM player WHERE resident = 1 ORDER BY sn LIMIT 1 OFFSET {friend}"));
        });
        CompareBooks();

        Do("presents to friends", static () => ANetManager.SendFriendPresent(PlayerInfo.Instance.friend.friendSNs, static (_, _) => { }));
        // These seven gifts, each of another kind, are written on the server only. The game learns
        // of them when it fetches the inbox in the next step.
        Server.As(Me, static call =>
        {
            foreach (var gift in (SObtain[])[new(EPresentType.DEN, 700), new(EPresentType.HEART, 2), new(EPresentType.FRIEND_GIFT_BOX, 3),
                new(EPresentType.RANDOM_FABRIC, 2), new(EPresentType.PARTS_7DAY, 20300201), new(EPresentType.FASHION_POINT, 9), new(EPresentType.GLOVE, 1)])
            {
                Mails.Send(call, call.Player, MailKind.Gift, gift, "inbox_gift", 0);
            }
        });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        PlayerInfo.Instance.isRequestInbox = true;
        Do("mail", static () => MainUIInbox.Fetch(static () => { }, static () => { }));
        World.Scenes.Open("Inbox");
        foreach (var page in (string[])[MailKind.Gift, MailKind.Heart])
        {
            Do(page, () =>
            {
                World.Find<MainUIInbox>()!.SetInboxListView(page);
                World.Find<MainUIInbox>()!.btnAllRecive.Click();
            });
        }
        Assert.Empty(PlayerInfo.Instance.mail.mailInfo);

        // Read directly from the server's world, and kept, because the prize is asked for with the
        // same number a week later.
        var contest = Contest.Running(new Call(Server.Server.World, Me, ""))[0].Number;
        Do("a contest", () => Content.contest.ContestRegist(contest, "", PlayerInfo.Instance.avatar.GetAvatarInfo(), static () => { }));
        // The votes are built from the rounds that have just been fetched, so they can only be
        // sent from the callback. Each round is answered with the sn of all its players, in the
        // order in which they came.
        Do("verdicts", () => Content.contest.GetContestPlayer(contest, rounds => Content.contest.SetVoteComplte(
            contest, [.. rounds!.Select(static round => new SContestRoundVote(round.round, round.players.ConvertAll(static one => one.sn)))], static () => { })));

        Do("a pack for a film", static () => SSupportPack.RequestPackOpen(EPresentType.SUPPORT_PACK, 1, null, static _ => { }));
        var pack = (EPresentType)Content.supportPack.currEvent[0].id;
        // The price is worked out for the same ten packs that are asked for, so both numbers must
        // change together.
        Do("event packs", () => SSupportPack.RequestPackOpen(pack, 10, Content.supportPack.GetEventPackCurrencyPrice(pack, 10), static _ => { }));

        Do("the vendor", static () => Content.vendor.SetVendorProductInfo(static _ => { }));
        Do("another offer", static () => Content.vendor.RefreshVendorProductInfo(static _ => { }));
        Do("a deal", static () => Content.vendor.BuyVendorProduct(static _ => { }));

        var stage = Content.eventTower.eventStages[0].evNo;
        // The stage is selected before it begins. The call that reports the win names no stage.
        Content.eventTower.selectStageInfo = EventStageDataTable.GetStageInfoFromIdx(stage);
        Do("an event stage", () => ANetManager.PuzzleEventGameBegin(stage, static _ => { }));
        Do("is won", static () => ANetManager.PuzzleEventGameClear(10, 9000, static (_, _) => { }));
        Do("the boss", static () => Content.worldBoss.SetWorldBossInfo(null));
        Do("is fought", static () => ANetManager.WorldBossPuzzleBegin(static _ => { }));
        Do("to the end", static () => Content.worldBoss.WorldBossPuzzleDone(9000, static (_, _) => { }));
        Do("the plaza", static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET));
        Until(static () => ButtonOf("Trade") is { IsInteractable: true }, "a full gauge");
        Do("a trade", static () => ButtonOf("Trade")!.Click());

        // Fills the missions behind the game's back, so the next step has to bring the counts
        // over. DailyMissionClear is left out, so this statement doesn't complete the mission for
        // clearing the others.
        Server.As(Me, static call => call.Store.Run($"UPDATE mission SET curr = goal WHERE sn = {call.Player} AND kind <> {(int)EMissionType.DailyMissionClear}"));
        Do("missions that only the server has counted", static () => ANetManager.GetBadges(static (_, _) => { }));
        Do("missions of the day", static () => PlayerInfo.Instance.dailyQuest.DailyMissionClear(PlayerInfo.Instance.dailyQuest.dailyMissionList[0].dmsId));
        Do("all missions", static () => PlayerInfo.Instance.dailyQuest.DailyMissionClear(PlayerInfo.Instance.dailyQuest.allClearMission.dmsId));
        Do("the season's pass", static () =>
        {
            var shop = CommonUIInstance.instance.inApp;
            shop.Set(InAppDataTable.GetInAppInfo(Content.inApp.seasonPathPremium.pid), static _ => { });
            shop.Object.GetBelow<PriceButton>()!.Button.Click();
        });
        // Checked before the path's reward is claimed, so that a purchase without effect shows
        // here and not as a puzzling difference later.
        Assert.True(PlayerInfo.Instance.seasonPath.IsHaveBattlePathPremium());
        Do("the path", static () => PlayerInfo.Instance.seasonPath.MissionRewardObtain(ESeasonPathType.BattleRoyal, 101, false, static won => Possessions.Receive(won)));
        Do("levels", static () => PlayerLevelManager.LevelUpCheck(null));

        Clock.Turn(TimeSpan.FromDays(7));
        Do("a week later", static () => PlayerInfo.Instance.FetchWhatHasEnded(static () => { }));
        Do("places", static () => Content.ranking.RankReward(null));
        Do("the contest's prize", () => Content.contest.GetContestReward(contest, static _ => { }));
    }

    /// <summary>
    /// At midnight, the player is at a stage of the event town. The new day's tickets are booked with whatever comes next: beginning the
    /// stage again, or buying tickets.
    /// </summary>
    [Fact]
    public void TicketsOfANewDayAreBookedWithWhatComesFirst()
    {
        SignUp("올빼미", static call => call.Give(EPresentType.DEN, 900));
        var stage = EventStageDataTable.GetStageInfoFromIdx(1);
        Content.eventTower.selectStageInfo = stage;
        // The clock turns after each act, so the first falls on the day of signing up, and the
        // second and third each on a new day. Do compares the books before the next turn.
        foreach (var act in (Action[])[Begin, Begin, Buy])
        {
            Do("a day", act);
            Clock.Turn(TimeSpan.FromDays(1));
        }

        void Begin() => ANetManager.PuzzleEventGameBegin(stage.index, static _ => { });
        static void Buy() => GamePriceInfo.Renew("new", static () =>
        {
            var shop = CommonUIInstance.instance.eventTicketBuy;
            shop.OnEnter();
            shop.Object.GetBelow<OfferCard>()!.Button.Click();
        });
    }

    /// <summary>The player opens everything, and acts before any answer has come. The late answers must not undo that.</summary>
    [Fact]
    public void WhatWasAskedBeforeAGainChangesNothingAfterIt()
    {
        // Four acts count left down: the pack, the stage that is won, the mission and the path.
        // The mission of the day takes no callback here, so its state is polled instead.
        var (way, left) = (new HeldAnswers(), 4);
        SignUp("서두름", static call =>
        {
            ReachTheTailor(call);
            call.Give(new SObtain(EPresentType.RUBY, 3000), new(EPresentType.DEN, 90_000));
            DailyMissionRequests.Renew(call);
            SeasonPathRequests.Renew(call);
            call.Store.Run($"UPDATE mission SET curr = goal WHERE sn = {call.Player} AND kind <> {(int)EMissionType.DailyMissionClear}");
        }, way);
        CompareBooks();

        // Nine calls must leave exactly twelve answers waiting, as some ask for more than one
        // thing. Holding ends before the player acts, but these twelve stay back until Release. So
        // they arrive after the gains, with what the server knew before them.
        way.IsHolding = true;
        Player.SetUserInfo(null);
        Player.SetInventoryInfo(null);
        Player.SetQuestInfo(null);
        Player.SetTimeQuest(null);
        Player.dailyQuest.GetDailyMission(null);
        Player.SetSeasonPath(null);
        PlayerInfo.SetPuzzleInfo(null);
        Player.SetFriendInfo("f", "", null);
        Player.SetEventTower(null);
        Until(() => way.Count == 12, "all answers are on the way");
        way.IsHolding = false;

        // Picked before anything is claimed. The mission is ready for its reward because the
        // statement at the start has set curr to the goal.
        var mission = Player.quest.questMissionInfos.Find(static mission => mission.state == MissionState.RewardReady).msId;
        var today = Player.dailyQuest.dailyMissionList[0].dmsId;
        SSupportPack.RequestPackOpen(EPresentType.SUPPORT_PACK, 1, null, _ => left--);
        ANetManager.PuzzleStart(1, 0, _ => ANetManager.PuzzleClear(12, 100_000, (_, _) => left--));
        ANetManager.MissionClear(Player.quest.questInfo.qId, mission, (_, won) =>
        {
            Player.quest.RefreshClearMission(mission);
            Possessions.Instance.Book(won!);
            left--;
        });
        Player.seasonPath.MissionRewardObtain(ESeasonPathType.BattleRoyal, 101, false, won =>
        {
            Possessions.Instance.Book(won);
            left--;
        });
        Player.dailyQuest.DailyMissionClear(today);
        Until(() => left == 0 && Player.dailyQuest.dailyMissionList.Exists(mission => mission.dmsId == today && mission.state == MissionState.Rewarded), "all is done");
        way.Release();
        CompareBooks();
    }

    /// <summary>Begins a quest with a mission of each kind, always the one with the highest goal.</summary>
    private static void AskForEverything(Call call)
    {
        var (quests, missions) = (call.Rules.Rows<SQuestData>("questmission.tableQuest"), call.Rules.Rows<SQuestMission>("questmission.tableQuestMission"));
        // Of each kind, the mission with the highest missionValue goes into the last quest, as a
        // list with commas: values of 5 and 20 in one kind and 7 in another give the missions of
        // 20 and 7. BeginQuest gets only the quest's number, so it has to find the changed row in
        // the list that Rows gave.
        quests[^1] = quests[^1] with { missions = string.Join(',', missions.GroupBy(static row => row.missionType).Select(static rows => rows.MaxBy(static row => row.missionValue).missionID)) };
        call.BeginQuest(quests[^1].questID);
    }

    /// <summary>Does something, closes all messages that follow, and compares what the game and the server know of the player.</summary>
    private void Do(string what, Action act)
    {
        act();
        var ui = CommonUIInstance.instance;
        // Counts the passes in a row without a request, a message or a window of gains. Any of
        // them sets it back to 0, and the 21st calm pass ends the wait.
        var calm = 0;
        Until(() =>
        {
            // A message with a visible single button is clicked away. Any other is taken for a
            // choice and answered with 1, so that the step goes on.
            if (ui.popup.IsOpen && ui.popup.btnSingleOk.Object.IsVisible) ui.popup.btnSingleOk.Click();
            else if (ui.popup.IsOpen) ui.popup.SetChoiseValue(1);
            // Read before OnExit closes the window, so a pass that still found one counts as busy,
            // and what follows it is waited for as well.
            var isBusy = ANetManager.Instance.isWaiting || ui.popup.IsOpen || ui.obtainWindow.Object.IsShown;
            ui.obtainWindow.OnExit();
            calm = isBusy ? 0 : calm + 1;
            return calm > 20;
        }, $"the end of {what}: {ui.popup.text}");
        try
        {
            CompareBooks();
        }
        catch (Exception e)
        {
            throw new InvalidOperationException(what, e);
        }
    }
}
