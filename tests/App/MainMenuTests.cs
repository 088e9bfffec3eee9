/*
 * Plays the menu against a fake server and checks what the player sees, what the game requests and
 * where each way leads. A test says with Server.On or Server.Refuse how requests are answered,
 * sets up the player, and calls Enter to reach the front page. Then it acts through shared
 * instances such as Menu, Ui and PlayerInfo, and lets the game go on with Until, which waits for a
 * condition, or World.Run, which lets time pass. What the front page should show on arrival has to
 * be set before Enter. Handlers often read local variables, so changing such a variable changes
 * later answers.
 */
using R3;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class MainMenuTests : MenuFixture
{
    /// <summary>
    /// The only part that EnterWithNewHair leaves in the inventory. Putting it on in the wardrobe
    /// is a change that the player may want to keep.
    /// </summary>
    private const int NewHair = 20200203;

    /// <summary>
    /// Zero stands for the usual case: badges are then answered, and prices are refused with -200.
    /// The prices are thus refused in each row, while either request is also tried with -900.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-200, 0)]
    [InlineData(-900, 0)]
    [InlineData(0, -200)]
    [InlineData(0, -900)]
    public void NothingThatTheServerRefusesKeepsThePlayerOut(int badges, int prices)
    {
        // The answer names price version 2. As the prices themselves are refused, this version
        // must not be stored, or the game would believe that it already has them.
        if (badges == 0) Server.On((Bedges.Req _) => new Bedges.Ack { priceV = "2", g = 1 });
        else Server.Refuse<Bedges.Req>(badges);
        Server.Refuse<GetPriceInfo.Req>(prices == 0 ? -200 : prices);
        Enter();
        Assert.False(Ui.isSceneLoading);
        // Without a stored version, the prices will be requested again.
        Assert.Equal("", World.Single<LocalStore>().GetText("price_ver_data_key"));
    }

    /// <summary>
    /// She is turned and marked for a refresh while another screen is open. Coming back has to
    /// restore the angle noted at the start and to clear the mark.
    /// </summary>
    [Fact]
    public void TheDancerFacesThePlayerAgainInWhateverWasBought()
    {
        Enter();
        var dancer = MainAvatar.Instance!;
        var front = dancer.avatarPivot.LocalTurn;
        Menu.SetUIActive(EMAIN_UI_TYPE.COLLECTION);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        (dancer.avatarPivot.LocalTurn, dancer.isAvatarRefresh) = (MAvatar.Turned(0), true);
        Menu.UnloadMenu();
        Until(static () => IsFrontPage);
        Assert.Equal((front, false), (dancer.avatarPivot.LocalTurn, dancer.isAvatarRefresh));
    }

    /// <summary>Some screens leave the camera close to her, and it takes a moment to go back.</summary>
    [Fact]
    public void TheDancersThoughtStaysAtHerHead()
    {
        Enter();
        var (eye, thought) = (MainAvatar.Instance!.Town.Eye, FrontPage.instance!.buttons.questPlayerMent);
        // Starts with the camera close to her, so that the thought is first placed for a near view
        // and has to move when the camera goes back.
        eye.Begin(0.4f);
        Frame();
        thought.SetQuestPlayerMent(EMissionType.PuzzleStage);
        Frame();
        var near = thought.Box.Offset;
        eye.Approach(1);
        World.Run(1);
        var far = thought.Box.Offset;
        thought.SetQuestPlayerMent(EMissionType.PuzzleStage);
        Frame();
        // A thought that was placed only once would have equal offsets here. The second check
        // compares the offset reached by following the camera with that of a thought set anew when
        // the camera has arrived; they may differ by 1 at most.
        Assert.True(near.Y - far.Y > 20, $"{near}, {far}");
        Assert.Equal(far.Y, thought.Box.Offset.Y, 1f);
    }

    [Fact]
    public void EachMaterialInTheBagLeadsToWhereThereIsMore()
    {
        Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.INVENTORY);
        var bag = Menu.Object.GetBelow<MaterialInventory>()!;
        foreach (var material in bag.Object.GetBelow<GridLayout>()!.Object.Children)
        {
            // The bag is filled anew for each material, and a second passes before the click so
            // that its button is ready.
            bag.Set();
            World.Run(1);
            material.Get<Button>()!.Click();
            World.Run(1);
            Assert.Contains(Ui.itemObtainPath.Object.AllBelow<ItemObtainPath>(), static way => way.Object.IsVisible);
            // If the window stayed open, its visible ways would let the next material pass even if
            // its own click did nothing.
            Ui.itemObtainPath.ForceExit();
        }
    }

    /// <summary>Players without enough rubies aren't asked whether to buy, but are shown at once where to get rubies.</summary>
    [Fact]
    public void WhoCannotPayIsShownHowToGetThere()
    {
        const int price = 10;
        Enter();
        GamePriceInfo.SetPriceInfo(EPresentType.HEART, 5, EPresentType.RUBY, price);
        // Tries both sides of the limit: 9 rubies are too few for a price of 10, while exactly 10
        // are enough. The round with too few comes first, since the question of the other round is
        // left open and would spoil a check that no popup is open.
        foreach (var (rubies, isAsked) in ((int, bool)[])[(price - 1, false), (price, true)])
        {
            Possessions.Instance.Take(new SMonetary { t = rubies });
            Ui.heartBuyWindow.Buy();
            World.Run(1);
            Assert.Equal((isAsked, !isAsked), (Ui.popup.IsOpen, Ui.itemObtainPath.Object.IsShown));
            Ui.itemObtainPath.ForceExit();
        }
    }

    /// <summary>The price of finishing a garment at once falls by the minute, so only the server knows whether the player can pay it.</summary>
    [Fact]
    public void WhoIsRefusedForWantOfRubiesIsShownWhereTheyAre()
    {
        // The refusal for want of rubies must come from the server here, as the game can't know
        // the present price. The shop's own request is answered, so that no other error message
        // gets in the way.
        Server.Refuse<AssemblyInstantFinish.Req>(ApiError.NotEnoughRubies).On((GetStyleShopInfo.Req _) => new GetStyleShopInfo.Ack());
        SetLevel(30);
        Enter();
        Open(EMAIN_UI_TYPE.TAILOR_SHOP);
        var offer = World.Scenes.Find("TailorShop")!.GetBelow<TailorShopInstantFinishPop>()!;
        // The slot's time lies 1000 seconds ahead, so there is still something to finish at once.
        offer.OnEnter(new SSlot(1, 70300301, 1, ANetManager.Instance.unixTimeStamp + 1000));
        offer.Object.GetBelow<PriceButton>()!.Button.Click();
        Until(static () => Ui.popup.IsOpen);
        // Only confirming the message closes the offer and opens the window with the ways to get
        // rubies, so both are checked after the click.
        Ui.popup.btnSingleOk.Click();
        World.Run(1);
        Assert.Equal((false, true), (offer.Object.IsShown, Ui.itemObtainPath.Object.IsShown));
    }

    /// <summary>Requests use several connections, so an old answer can arrive after a newer one.</summary>
    [Fact]
    public void ALateAnswerBringsNoDotBack()
    {
        Enter();
        var late = new TaskCompletionSource();
        // The first answer, with g = 1, is held back until the task ends. The second request is
        // answered at once and without g. When the task ends, the older answer comes last, and it
        // must not set isRequestInbox again.
        Server.Late = (FReq.PathOf(typeof(Bedges.Req)), late.Task);
        Server.On((Bedges.Req _) => new Bedges.Ack { g = 1 });
        FrontPage.instance!.SetBedges(null);
        Server.Late = null;
        Server.On((Bedges.Req _) => new Bedges.Ack());
        FrontPage.instance.SetBedges(null);
        World.Run(0.2f);
        late.SetResult();
        // Waits until no request is open, so that the late answer has been dealt with before the
        // check. Otherwise the test could pass just because that answer hadn't arrived yet.
        Until(static () => !ANetManager.Instance.isWaiting);
        Assert.False(PlayerInfo.Instance.isRequestInbox);
    }

    [Fact]
    public void WhoIsAcceptedWhilePlayingHasAFirstFriend()
    {
        // With fType 2 the other player counts as someone who was asked but isn't a friend yet,
        // which is the state before the acceptance.
        Server.On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new SOtherInfo { sn = 1, fType = 2 }] });
        Enter();
        OtherInfo.instance.GetOtherInfo(1, null);
        Until(static () => OtherInfo.instance.IsFollowFriend(1), "who was asked");
        // The test doesn't request the list of friends itself. The badges' fLast has to make the
        // game do so, and the answer then turns player 1 into a friend to whom a present can be
        // sent.
        Server.On((Bedges.Req _) => new Bedges.Ack { fLast = 5 }).On((GetFriendInfo.Req _) => new GetFriendInfo.Ack { friends = [1] });
        FrontPage.instance!.SetBedges(null);
        Until(static () => PlayerInfo.Instance.friend.IsFriend(1), "the friend");
        Assert.True(PlayerInfo.Instance.isFriendPresentSendPossible);
    }

    /// <summary>
    /// A match may be called off, for example when the connection breaks while it is loading. The server then gives back its heart, and the
    /// menu has to show it.
    /// </summary>
    [Fact]
    public void TheHeartOfAMatchThatNeverWasIsBack()
    {
        // The balance of 5 hearts comes with change 8, while the 4 hearts below are taken under
        // change 7. What the player has is therefore out of date, and entering the menu has to
        // bring the newer balance.
        Server.On((GetPlayerBalance.Req _) => new GetPlayerBalance.Ack { balance = new() { h = 5 } }).Headers[ApiHeaders.Changes] = "8";
        ANetManager.Instance.Hear(new Stamp(7, 7, 0), static () => Possessions.Instance.Take(new SMonetary { h = 4 }));
        Enter();
        Until(static () => PlayerInfo.Instance.monetary.heart == 5);
    }

    [Fact]
    public void ARivalOfAMatchIsSeenInNewClothesAfterIt()
    {
        var look = new SAvatarInfo { nick = "별", h = 1 };
        Server.On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new SOtherInfo { sn = 1, avatar = look }] });
        // Naming player 1 as a peer makes the game learn about the rival while the look still has
        // h = 1. This is the old knowledge that must not outlast the match.
        CommonModulesInstance.instance.netDuelConnector.peers.Set([1]);
        World.Run(0.1f);
        Enter();
        // The handler reads this look at each request, so only an answer that is requested from
        // now on shows the 2.
        look.h = 2;
        // Moves the time on by 200 seconds, so that what was learned during the match is old when
        // the rival is looked up again.
        ANetManager.Instance.RefreshUnixTimeStemp(ANetManager.Instance.unixTimeStamp + 200);
        var seen = 0;
        OtherInfo.instance.GetOtherInfo(1, other => seen = other.avatar.h);
        Until(() => seen == 2);
    }

    [Fact]
    public void WhatEndsWhileTheGameRunsGivesWay()
    {
        const int jacket = 20300201;
        var (player, now) = (PlayerInfo.Instance, ANetManager.Instance.unixTimeStamp);
        Server.On((GetTimeMission.Req _) => new GetTimeMission.Ack { tmsCurr = [new STimeMission { tmsId = 2, toTs = now + 9000 }] });
        // Puts the requested clothId into the present look. Taking the jacket off thus gives j =
        // 0, and the player's other data stay as they are.
        Server.On((PutOnClothes.Req request) => new PutOnClothes.Ack { avatar = player.avatar.GetAvatarInfo() with { j = request.putOn.Single().clothId } });
        player.timeQuest.Take([new STimeMission { tmsId = 1, toTs = now - 1 }]);
        player.avatar.Setup(new SAvatarInfo { nick = "빌린옷", sex = "f", j = jacket });
        // The rent ends 8 seconds from now, and the run of 12 seconds after entering goes past
        // this. The jacket has to leave both the look and the inventory without any action of the
        // player.
        player.inventory.SetClothes([], [new SClothRentInfo(jacket, now + 8)]);
        Enter();
        // Mission 1 had already ended a second before the start, so entering must have replaced it
        // with mission 2 from the server.
        Assert.Equal(2, Assert.Single(player.timeQuest.timeMission).tmsId);
        World.Run(12);
        Assert.Equal((0, false), (player.avatar.GetAvatarInfo().j, player.inventory.IsOwnParts(jacket)));
    }

    /// <summary>The game may stay open until the next month, when a new season begins.</summary>
    [Fact]
    public void ANewSeasonIsOpenAtOnce()
    {
        var (player, now) = (PlayerInfo.Instance, ANetManager.Instance.unixTimeStamp);
        // Both handlers read this variable when they answer. At first they thus tell of a season
        // that ended a second ago, later of one that still runs.
        var end = now - 1;
        Server.On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack { seasonPathCurr = [new SSeasonPathState { pathId = (int)ESeasonPathType.BattleRoyal, toTs = (int)end }] })
            .On((MasterChallengeInfo.Req _) => new MasterChallengeInfo.Ack { expireAt = end });
        player.SetSeasonPath(null);
        player.SetMasterChallenge(null);
        World.Run(0.1f);
        // The stored season and challenge are over, so entering has to request both again and
        // receive the new end.
        end = now + 2000;
        Enter();
        Assert.Equal((end, end), (player.seasonPath.GetSeasonPathState(ESeasonPathType.BattleRoyal).toTs, ContentInfo.Instance.masterChallenge.expireAt));

        // Now the season ends while the menu is open: the clock goes one second past the end, and
        // the server already knows a season that ends 9000 seconds later. Opening the screen must
        // fetch that one instead of showing a message.
        ANetManager.Instance.RefreshUnixTimeStemp(end + 1);
        end += 9000;
        Menu.SetUIActive(EMAIN_UI_TYPE.BATTLE_PATH);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        World.Run(0.5f);
        Assert.False(Ui.popup.IsOpen, Ui.popup.text);
    }

    /// <summary>What begins or ends while the front page is open appears or disappears there at once.</summary>
    [Fact]
    public void TheFrontPageTellsWhatGoesOnAndForHowLong()
    {
        var now = ANetManager.Instance.unixTimeStamp;
        // The vendor leaves and the boss arrives in 8 seconds, and VIP also ends then. The
        // tailor's 4000 seconds are 1:06:40, so that label begins with "01:" and still does after
        // the 9 seconds that pass below.
        Server.On((Bedges.Req _) => new Bedges.Ack { vg = now + 8, t = (int)(now + 4000), bossSchedule = new() { fr = now + 8, to = now + 200_000 }, bossReward = 1, rank = 1 });
        PlayerInfo.Instance.vip = now + 8;
        Enter();
        Assert.Equal((true, true, false, true), Told());
        // The boss reward gives town[3] its news, while town[1] stays without any although the
        // answer also has a rank.
        Assert.Equal((true, false), (FrontPage.instance!.town[3].HasNews, FrontPage.instance!.town[1].HasNews));
        var dots = Dots();
        PlayerInfo.Instance.inventory.ObtainParts(20300202);
        World.Run(9);
        Assert.Equal((true, false, true, false), Told());
        // The new part adds exactly one dot to the buttons. The dots are counted before and after,
        // as other buttons may have news of their own.
        Assert.Equal(dots + 1, Dots());

        static (bool Tailor, bool Vendor, bool Boss, bool Vip) Told()
        {
            // Only visible labels count, since those of hidden places may keep their text.
            var texts = Parts<Label>(FrontPage.instance!).FindAll(static label => label.Object.IsVisible).ConvertAll(static label => label.Text);
            bool Says(string word) => texts.Exists(text => text.StartsWith(word, StringComparison.Ordinal));
            return (Says("01:"), Says("상인"), Says("보스"), Says("VIP"));
        }

        static int Dots() => Parts<MenuButton>(FrontPage.instance!.buttons).Count(static way => way.HasNews);

        static List<T> Parts<T>(UiPart page) where T : Component => page.Object.AllBelow<T>();
    }

    /// <summary>
    /// Players can reach a new level while the front page is open: the answer about a won play may come late, and a match may end without
    /// them.
    /// </summary>
    [Fact]
    public void ALevelThatComesOnTheFrontPageOpensItsPlaces()
    {
        // One level below the limit, two places show the level that they need. Reaching it must
        // remove both signs while the page stays open, as the test doesn't enter again.
        SetLevel(OpeningLevels.Contest - 1);
        Enter();
        Assert.Equal(2, Locks());
        SetLevel(OpeningLevels.Contest);
        World.Run(1);
        Assert.Equal(0, Locks());

        static int Locks() => TextsOf(FrontPage.instance!).Count(static text => text == $"LV.{OpeningLevels.Contest}");
    }

    [Fact]
    public void NothingInvitesWhileALessonKeepsItShut()
    {
        // The reward gives town[3] its news. It stays unclaimed throughout the test, so only the
        // lesson can hide the news and only the lesson's end can bring it back.
        Server.On((Bedges.Req _) => new Bedges.Ack { bossReward = 1 });
        Enter();
        bool HasNews() => FrontPage.instance!.town[3].HasNews;
        Assert.True(HasNews());
        TutorialGuide.PlayTutorial<Tutorial1001>();
        World.Run(0.1f);
        Assert.False(HasNews());
        TutorialGuide.Begin(ETutorialMoment.End);
        World.Run(0.1f);
        Assert.True(HasNews());
    }

    /// <summary>
    /// The number is added to the change count 7. With 0 the count stays the same, so the game has
    /// no reason to ask again and shows nothing. With 1 it becomes 8, which tells the game that its
    /// quests are out of date.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void ARewardThatOnlyTheServerKnowsOfIsShown(int waiting, bool hasNews)
    {
        var state = MissionState.Open;
        Server.On((BootyState.Req _) => new BootyState.Ack()).On((GetQuestInfo.Req _) => new GetQuestInfo.Ack { ms = [new(1082, state, 1, state)] });
        (Server.Headers[ApiHeaders.Changes], Server.Headers[ApiHeaders.ChangesBefore]) = ("7", "7");
        // Makes the game learn the quest as still open under change 7, before the server's state
        // moves on.
        PlayerInfo.Instance.SetQuestInfo(null);
        World.Run(0.1f);
        (Server.Headers[ApiHeaders.Changes], Server.Headers[ApiHeaders.ChangesBefore]) = ($"{7 + waiting}", $"{7 + waiting}");
        // The handler reads this variable, so the finished quest is known only to the server until
        // the game asks again.
        state = MissionState.RewardReady;
        Enter();
        Assert.Equal(hasNews, MenuPlaces.Of(EMAIN_UI_TYPE.QUEST).ShowsNews);
    }

    [Fact]
    public void PresentsThatCanStillBeGivenAreShownHoweverLongThePlayerWasAway()
    {
        Server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, fType = 1, bSend = 1 }) });
        // Only the friend's number is known here. The test requests nothing about this friend, so
        // the news can only come from what entering the menu finds out by itself.
        PlayerInfo.Instance.friend.friendSNs = [7];
        Enter();
        Assert.True(MenuPlaces.Of(EMAIN_UI_TYPE.FRIEND).ShowsNews);
    }

    [Fact]
    public void ScreensOpenOverTheFrontPageAndBackLeadsToIt()
    {
        Server.On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack());
        Enter();
        // Skips the explanation of the battle royal, whose message would take the press of the back key.
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BattleRoyalFirstHelpExplain), 1);
        foreach (var place in MenuPlaces.All.Where(static place => place.Scene.Length > 0))
        {
            Menu.SetUIActive(place.Type);
            // While the next screen still opens, the back key must not ask whether to quit the game.
            EscapeManager.instance.EscapePop();
            Assert.False(EscapeManager.instance.Window.Object.IsShown);
            // Waits until the screen is fully open, as a press of the back key during the change
            // is already tried above and must do nothing visible.
            Until(() => Menu.loadSceneName == place.Scene && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
            Assert.False(FrontPage.instance!.buttons.Object.IsVisible);
            // The screen may request something that the fake server refuses. The error message would take the press of the back key.
            Ui.popup.ForceExit();
            EscapeManager.instance.EscapePop();
            Until(static () => IsFrontPage);
        }
        // Ends a lesson that may still run, so that the last press reaches the front page and
        // brings up the question whether to quit.
        TutorialManager.ClearTutorial();
        EscapeManager.instance.EscapePop();
        Assert.Equal("게임을 종료할까요?", EscapeManager.instance.Window.Text);
    }

    /// <summary>Otherwise the way back from the next play or walk would lead to the lobby again.</summary>
    [Fact]
    public void TheDuelsLobbyIsLeftForGoodAlsoAfterACancelledSearch()
    {
        Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        var state = CommonModulesInstance.instance.pvpDuel.duelState;
        // Plays a search by hand, without a server that finds rivals. The back key is pressed once
        // while the player is registered and once after the search was cancelled; the front page
        // is only expected after the second press.
        state.Value = EDuelConnectState.MatchRegist;
        EscapeManager.instance.EscapePop();
        state.Value = EDuelConnectState.MatchingCancel;
        // Closes a message that may have come with the cancelled search, since it would take the
        // next press of the back key.
        Ui.popup.ForceExit();
        EscapeManager.instance.EscapePop();
        Until(static () => IsFrontPage);
        // Seeing the front page isn't enough, because the kind of play is kept in PlayerInfo and
        // could still be that of the duel.
        Assert.Equal(EPuzzlePlayType.Normal, PlayerInfo.Instance.puzzle.gameType);
    }

    [Fact]
    public void FashionLevelsLieOverTheOwnCard()
    {
        Server.On((OtherDetailInfo.Req _) => new OtherDetailInfo.Ack());
        Enter();
        Menu.GoToFashionLevels();
        Until(static () => IsFrontPage);
        World.Run(1);
        // Both windows have to be open together. Checking only the levels wouldn't show that the
        // card below them is missing.
        Assert.Equal((true, true), (Ui.fashionRankInfo.Object.IsShown, Ui.userDetailInfo.Object.IsShown));
    }

    [Fact]
    public void ThePlazaIsLeftForTheMenu()
    {
        Enter();
        Server.On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack()).On((GetHeartInfo.Req _) => new GetHeartInfo.Ack());
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
        // The scene becomes active before the loading screen has gone, so both are awaited.
        Until(() => World.Scenes.Active.Name == "04.Street" && !Ui.isSceneLoading);
        Assert.True(Ui.help.Object.IsShown, "a newcomer is told what there is");
        // The help lies on top and would take the press of the back key that is meant for the
        // plaza.
        Ui.help.ForceExit();
        EscapeManager.instance.EscapePop();
        EscapeManager.instance.Window.btnConfirm.Click();
        Until(static () => IsFrontPage && !Ui.isSceneLoading);
    }

    /// <summary>
    /// The question whether to quit shows the next attendance reward. Requesting that reward counts as attendance, so it must not be
    /// requested before the player's records have arrived.
    /// </summary>
    [Fact]
    public void WhoQuitsWhileSigningInHasNotAttended()
    {
        var asked = 0;
        // Counts the requests, so that the 0 at the end shows that the question came up without
        // one.
        Server.On((Attendance.Req _) => new Attendance.Ack { day = ++asked });
        (ANetManager.Instance.playerSession.token, PlayerInfo.Instance.playerSN) = ("token", 7);
        // The session already has a token, so a request could be sent, but the game is still in
        // the launcher, where the player's records haven't arrived.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        // Creates the interface, which handles the back key and has the pictures for its question.
        Ui.SetTouchBlocking(false);
        EscapeManager.instance.AskToQuit();
        World.Run(0.1f);
        Assert.Equal((true, 0), (EscapeManager.instance.Window.Object.IsShown, asked));
    }

    [Fact]
    public void ABattleWithoutAPartyLeadsBackToTheChoiceOfPlays()
    {
        var now = ANetManager.Instance.unixTimeStamp;
        // The battle began 9 seconds ago and goes on for 9000 more, so a closed battle can't be
        // the reason for leading the player back.
        Server.On((Bedges.Req _) => new Bedges.Ack { brSchedule = new() { fr = now - 9, to = now + 9000 } });
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.BattleRoyal;
        ANetManager.Instance.playerSession.token = "token";
        KnowTheStories();
        // Opens the scene directly instead of with Enter, as the menu has to come up at the choice
        // of plays and not at the front page.
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () => CanvasMain.instance?.Object.GetBelow<PVPMenuEntry>() is { Object.IsVisible: true } && !Ui.isSceneLoading);
        Assert.Equal(EPuzzlePlayType.Normal, PlayerInfo.Instance.puzzle.gameType);
    }

    /// <summary>
    /// The rows stand in pairs, one level below the limit and exactly at it: 5 for the tailor and 4
    /// for the support pack. An empty scene means that nothing opens and a notice tells why;
    /// otherwise the scene opens without a notice.
    /// </summary>
    [Theory]
    [InlineData(4, EMAIN_UI_TYPE.TAILOR_SHOP, "", "아직 이용할 수 없어요.")]
    [InlineData(5, EMAIN_UI_TYPE.TAILOR_SHOP, "TailorShop", "")]
    [InlineData(3, EMAIN_UI_TYPE.SUPPORT_PACK, "", "레벨 4부터 이용할 수 있어요.")]
    [InlineData(4, EMAIN_UI_TYPE.SUPPORT_PACK, "SupportPack", "")]
    public void PlacesOpenAtTheirLevel(int level, EMAIN_UI_TYPE place, string scene, string notice)
    {
        SetLevel(level);
        Enter();
        Menu.GoToPlace(place);
        Assert.Equal(notice, Ui.noticeWindow.text);
        Until(() => Menu.loadSceneName == scene && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheFirstContestIsExplainedWhicheverWayLeadsThere(bool isMission)
    {
        SetLevel(4);
        // Takes ContestRegist out of the sum of all steps, so that each other lesson counts as
        // done and only this one can begin.
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step) & ~(int)ETutorialNumbering.ContestRegist);
        Enter();
        // A mission and the building on the front page lead to the same dressing room, and the
        // lesson has to begin either way.
        if (isMission) Menu.GoToMissionPlace(EMissionType.ContestRegistration);
        else FrontPage.instance!.town[1].OnEnter(true);
        Until(static () => Menu.loadSceneName == "DressingRoom");
        Assert.True(TutorialManager.isTutorialProgress);
    }

    [Fact]
    public void WhoLeavesTheMapAtOnceIsOfferedNoStage()
    {
        var play = PlayerInfo.Instance.puzzle;
        Enter();
        // Chapter 1 gets a stage that could be offered, since without one the test would pass for
        // want of an offer.
        play.chapterInfoContainer[1] = new SChapters { chapter = 1, stages = [new SPuzzleStage { stage = 5 }] };
        play.isNextStageWanted = true;
        Menu.SetUIActive(EMAIN_UI_TYPE.GAME_START);
        // The mark is cleared once the map has taken up the wish for the next stage. Leaving 0.4
        // seconds later falls between this and the moment when the offer would appear.
        Until(() => !play.isNextStageWanted);
        World.Run(0.4f);
        EscapeManager.instance.EscapePop();
        // Gives an offer that is merely delayed the time to come up over the front page, where it
        // must not appear.
        World.Run(1);
        Assert.Equal((true, false), (IsFrontPage, Ui.gameStart.Object.IsShown));
    }

    [Fact]
    public void ABuildingComesForwardBeforeItOpens()
    {
        Enter();
        var building = FrontPage.instance!.town.Object.GetBelow<PerspectiveMainButton>()!;
        // With false the building only comes forward, growing to 1.4 times its size, and its
        // screen stays closed. AllExit has to bring the size back to exactly 1 and leave the menu
        // idle.
        building.OnEnter(false);
        World.Run(1);
        Assert.Equal((1.4f, true), (building.Object.LocalScale.X, building.isEnter));
        FrontPage.instance!.town.AllExit();
        World.Run(1);
        Assert.Equal((1f, false, ESceneStete.Idle), (building.Object.LocalScale.X, building.isEnter, MainManager.sceneStete.CurrentValue));
    }

    [Theory]
    [InlineData(EMAIN_UI_TYPE.QUEST, true)]
    [InlineData(EMAIN_UI_TYPE.BATTLE_PATH, true)]
    [InlineData(EMAIN_UI_TYPE.LICENSE_CENTER, false)]
    public void AnOpenScreenChangesWithTheDay(EMAIN_UI_TYPE screen, bool changes)
    {
        // The season has practically no end, so a screen that reloads does so because of the new
        // day and not because its season is over.
        Server.On((EventStage.Req _) => new EventStage.Ack())
            .On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack { seasonPathCurr = [new() { pathId = (int)ESeasonPathType.BattleRoyal, toTs = int.MaxValue }] });
        Enter();
        PlayerInfo.Instance.SetSeasonPath(null);
        Until(static () => !ANetManager.Instance.isWaiting);
        Menu.SetUIActive(screen);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        World.Run(2);
        var hasLeft = false;
        // Remembers whether the menu was ever in the state Exit. A look at the end wouldn't do, as
        // a screen that reloads is idle again by then and has the same scene name.
        using var following = MainManager.sceneStete.Subscribe(state => hasLeft |= state == ESceneStete.Exit);
        // Goes to one second before the end of the day. Nothing may change during the first
        // second, while the next 8 leave enough time for the screens that depend on the day to
        // close and open again.
        ANetManager.Instance.RefreshUnixTimeStemp(ANetManager.Instance.dayEnd - 1);
        World.Run(1);
        Assert.False(hasLeft);
        World.Run(8);
        Assert.Equal((changes, Menu.places.First(place => place.Type == screen).Scene), (hasLeft, Menu.loadSceneName));
    }

    /// <summary>The window that sells the pass may still be open from before the season's end.</summary>
    [Fact]
    public void ThePassOfAnEndedSeasonIsNotSold()
    {
        const int price = 10, path = (int)ESeasonPathType.BattleRoyal;
        Enter();
        // Far more rubies than the price of 10, so that a missing request can't be due to a lack
        // of them.
        Possessions.Instance.Take(new SMonetary { t = 10_000 });
        var pass = InAppDataTable.instance.tableInAppInfo.First(static row => row.cond1 == PackageKind.SeasonPass);
        foreach (var isOver in (bool[])[false, true])
        {
            PlayerInfo.Instance.seasonPath.seasonPathInfoDic[path] = new SSeasonPathState { pathId = path, toTs = (int)ANetManager.Instance.unixTimeStamp + 60 };
            Ui.inApp.Set(pass with { priceValue = price }, null);
            World.Run(1);
            // The window was opened when the season still had 60 seconds. Moving the clock by as
            // many ends the season behind the open window.
            if (isOver) ANetManager.Instance.RefreshUnixTimeStemp(ANetManager.Instance.unixTimeStamp + 60);
            // Forgets earlier requests, as the purchase of the first round would otherwise be
            // found in the second as well.
            Server.Calls.Clear();
            Ui.inApp.Object.GetBelow<PriceButton>()!.Button.Click();
            World.Run(1);
            Ui.popup.btnDoubleOk.Click();
            World.Run(1);
            Assert.Equal(!isOver, Server.Asked.Contains(FReq.PathOf(typeof(InAppBuyAsRuby.Req))));
            Ui.ForceUIExitAll();
        }
    }

    /// <summary>
    /// A place that the player has left may still call back to open another one. The present screen would then run on, hidden behind the
    /// front page.
    /// </summary>
    [Fact]
    public void NobodyLeadsAwayFromAPlaceThatWasLeft()
    {
        Enter();
        // Keeps the stay that belongs to this visit of the front page, as a late callback would.
        // It is handed in again after the player has gone on to another screen.
        var frontPage = FrontPage.instance!.Stay;
        Menu.SetUIActive(EMAIN_UI_TYPE.PVP_MENU);
        // Closes the choice of plays and opens the quests in the same moment, so that the way back
        // to the front page is already set off when the new screen is chosen.
        Menu.Object.GetBelow<PVPMenuEntry>()!.OnExit();
        Menu.SetUIActive(EMAIN_UI_TYPE.QUEST);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        // This stay is over, so the call must change nothing: the quests stay open and the front
        // page's buttons stay hidden.
        Menu.SetUIActive(EMAIN_UI_TYPE.MAIN, frontPage);
        World.Run(2);
        Assert.Equal(("Quest", false), (Menu.loadSceneName, FrontPage.instance!.buttons.Object.IsVisible));
        // The ordinary way back must still work after the ignored call.
        Menu.UnloadMenu();
        Until(static () => IsFrontPage);
    }

    /// <summary>
    /// While the list is open, friends who end the friendship disappear from it and from the stage, and players who have declined can be
    /// asked again.
    /// </summary>
    /// <param name="hasMail">Whether a mail brings the news, or the server's message that something has changed.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOpenListOfFriendsChangesWithThem(bool hasMail)
    {
        const int asked = 2, someone = 9;
        // What the server knows. The handlers read both variables at each request, so changing
        // them below is a change that the game hasn't heard of yet. Player 9 isn't a friend and
        // has the tie 2, for having been asked.
        var (friends, tie) = ((List<long>)[7, 8], asked);
        Server.On((GetFriendInfo.Req _) => new GetFriendInfo.Ack { friends = [.. friends] }).On((Bedges.Req _) => new Bedges.Ack { fLast = friends.Count })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack
            {
                others = request.snList.ConvertAll(sn => new SOtherInfo { sn = sn, fType = friends.Contains(sn) ? 1 : tie, avatar = new() { nick = $"{sn}번" } }),
            });
        Server.Headers[ApiHeaders.Changes] = "7";
        SetLevel(30);
        Enter();
        PlayerInfo.Instance.SetFriendInfo("f", "", null);
        Open(EMAIN_UI_TYPE.FRIEND);
        var screen = World.Scenes.Find("Friend")!.GetBelow<MainUIFriend>()!;
        // The list selects its first friend by itself. It matters that this is 7, as it is the one
        // who leaves.
        Until(() => screen.select.sn == 7);
        Assert.Equal(asked, Tie());

        (friends, tie) = ([8], 0);
        if (hasMail)
        {
            FrontPage.MailCame();
        }
        else
        {
            // The count goes from 7 to 9 and the chat connection reports it, without a mail.
            Server.Headers[ApiHeaders.Changes] = "9";
            CommonModulesInstance.instance.netChatClient.Receive(new RecvChanges(9, 9, null));
        }
        // Runs for a second only, since at midnight the list would be refreshed anyway.
        World.Run(1);
        // Only friend 8 is left. The selection is 0, since the chosen friend 7 is gone and must
        // not stay on the stage.
        Assert.Equal((1, 0), (screen.Object.GetBelow<ListView<ItemFriend>>()!.Count, screen.select.sn));
        Assert.Equal(0, Tie());

        int Tie()
        {
            // Null means that no answer has come yet. This keeps it apart from 0, which is the tie
            // of somebody who has declined.
            int? told = null;
            OtherInfo.instance.GetOtherInfo(someone, other => told = other.fType);
            Until(() => told != null);
            return told!.Value;
        }
    }

    [Fact]
    public void AnOpenListOfContestsChangesWithThem()
    {
        var end = ANetManager.Instance.unixTimeStamp + 1000;
        // The server's clock decides what is in the list: contest 7 before the end and contest 8
        // from the end on.
        Server.On((ContestList.Req _) => new ContestList.Ack { contestList = [ANetManager.Instance.unixTimeStamp < end ? new() { aNum = 7, toTs = end } : new() { aNum = 8, toTs = end + 1000 }] });
        Enter();
        Menu.SetUIActive(EMAIN_UI_TYPE.CONTEST);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        // Set to exactly the end, where "less than" no longer holds, so the next answer has
        // contest 8. The open screen has to request it without being touched.
        ANetManager.Instance.RefreshUnixTimeStemp(end);
        Until(static () => ContentInfo.Instance.contest.contestInfos_ is [{ aNum: 8 }]);
    }

    [Fact]
    public void AClosedBuildingStaysInFrontUntilTheBackgroundIsTouched()
    {
        Enter();
        // Without experience the player is below level 5, at which the tailor opens.
        PlayerInfo.Instance.avatar.SetExp(0);
        var tailor = FrontPage.instance!.town[4];
        tailor.OnEnter(true);
        World.Run(1);
        // Entering a closed building brings it forward but changes no screen, so the state stays
        // idle. Only AllExit, which stands for a touch of the background, sends it back.
        Assert.Equal((true, ESceneStete.Idle), (tailor.isEnter, MainManager.sceneStete.CurrentValue));
        FrontPage.instance!.town.AllExit();
        Assert.False(tailor.isEnter);
    }

    [Theory]
    [InlineData(EMAIN_UI_TYPE.ATTENDANCE)]
    [InlineData(EMAIN_UI_TYPE.INBOX)]
    [InlineData(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION)]
    public void AScreenThatCantLoadLeadsBack(EMAIN_UI_TYPE screen)
    {
        // Each screen needs one of these answers. Refusing the three together lets the rows share
        // the setup, and the message's only button has to lead back, or the player would be left
        // on an empty screen.
        Server.Refuse<Attendance.Req>(-200).Refuse<GetMailInfo.Req>(-200).Refuse<GetDailyMissionState.Req>(-200);
        Enter();
        Menu.SetUIActive(screen);
        Until(static () => Ui.popup.IsOpen);
        Ui.popup.btnSingleOk.Click();
        Until(static () => IsFrontPage);
    }

    [Fact]
    public void TodaysStampComesOnceAndWithItItsRewards()
    {
        // The last day of the attendance board.
        const int day = 28;
        var (player, asked) = (PlayerInfo.Instance, 0);
        var den = (int)EPresentType.DEN;
        player.avatar.Setup(new SAvatarInfo { nick = "별" });
        SetLevel(3);
        // Both answers depend on the number of attendance requests. The badges report a waiting
        // stamp only before the first request, and only the first one brings rewards, as 300 and
        // 1000 of the same kind.
        Server.On((Bedges.Req _) => new Bedges.Ack { a = asked == 0 ? 1 : 0 })
            .On((Attendance.Req _) => new Attendance.Ack { day = day, obtains = ++asked == 1 ? [new(den, 300, 0), new(den, 1000, 0)] : [] });
        ANetManager.Instance.playerSession.token = "token";
        KnowTheStories();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(() => Board?.btnObtain.Object.IsVisible == true && !Ui.isSceneLoading);
        World.Run(1);
        // Pressing the back key repeatedly while the stamp is being collected must neither send a
        // second request nor close the board before the rewards are shown.
        for (var i = 0; i < 3; i++) EscapeManager.instance.EscapePop();
        Until(static () => Ui.obtainWindow.Object.IsShown);
        Assert.True(UIGameRoomInvitation.IsInvalidSituation);
        Ui.obtainWindow.OnExit();
        // The two rewards add up to 1300. The day becomes 29, one past the last day of the board,
        // as today's stamp has been collected.
        Assert.Equal((day + 1, 1300, 1), (player.todayAttendance, player.monetary.den, asked));

        // Opening the board again sends no request.
        World.Run(2);
        Menu.ShowAttendance();
        World.Run(1);
        Assert.True(Board!.btnExit.Object.IsVisible);
        // Day 28 fills the board, so each week has to bear its stamp, not only the last one.
        Assert.All(Board.Object.AllBelow<AttendanceWeekReward>(), static week => Assert.True(week.Object.Find("map_stamp_clear")!.IsShown));
        // Closes the messages about requests that the fake server refuses.
        Ui.popup.ForceExit();
        EscapeManager.instance.EscapePop();
        Until(static () => IsFrontPage);
        Assert.False(UIGameRoomInvitation.IsInvalidSituation);
        // The question whether to quit now shows the reward for the first day of the next board.
        EscapeManager.instance.EscapePop();
        Assert.True(EscapeManager.instance.Window.IsRewardShown);
        // Neither opening the board again nor the question whether to quit may send a request,
        // since that would count as attendance.
        Assert.Equal(1, asked);
    }

    [Fact]
    public void WhoLogsOutAtOnceKeepsTheChosenMessages()
    {
        ANetManager.Instance.playerSession.token = "token";
        Ui.option.Show();
        Ui.option.Open(1);
        CommonModulesInstance.instance.notificationCore.SetPushState(2);
        // No time passes between the choice and the logout, so a request that is put off to a
        // later frame would be missing here.
        Ui.option.Object.AllBelow<Button>().Find(static button => button.Label?.Text == "로그아웃")!.Click();
        Assert.Contains(FReq.PathOf(typeof(PushStateSave.Req)), Server.Asked);
    }

    /// <summary>The game's own server ends with the game, so these changes must be sent before the window closes.</summary>
    [Theory]
    [InlineData(typeof(PutOnClothes.Req))]
    [InlineData(typeof(PushStateSave.Req))]
    public void WhoClosesTheWindowKeepsNewClothesAndTheChosenMessages(Type request)
    {
        Server.On((PutOnClothes.Req _) => new PutOnClothes.Ack()).On((PushStateSave.Req _) => new PushStateSave.Ack());
        EnterWithNewHair();
        Open(EMAIN_UI_TYPE.WARDROBE);
        // Leaves two changes to send, the hair and the chosen messages. Each row delays the answer
        // to one of them.
        WardrobeManager.Instance.SetWearParts(EAVATAR_PARTS.HAIR, NewHair);
        Ui.option.Show();
        CommonModulesInstance.instance.notificationCore.SetPushState(2);
        // The answer takes 50 milliseconds of real time. If TakeLeave only sent the requests and
        // returned, the task wouldn't be completed yet at the check.
        var answer = Task.Delay(50);
        Server.Late = (FReq.PathOf(request), answer);
        GameStart.TakeLeave();
        Assert.True(answer.IsCompleted);
    }

    /// <summary>Players who leave while they choose an outfit, because they are called away or need vouchers, don't have to choose it again.</summary>
    [Fact]
    public void AnOutfitForAContestIsStillThereTheNextTime()
    {
        EnterWithNewHair();
        OpenWardrobe();
        // The wardrobe begins with no hair chosen. The same field has to show the new hair at the
        // next visit, which proves that the outfit was kept.
        Assert.Equal(0, WardrobeManager.Instance.earlyInfo.h);
        WardrobeManager.Instance.SetWearParts(EAVATAR_PARTS.HAIR, NewHair);
        Menu.GoToPlace(EMAIN_UI_TYPE.COLLECTION);
        Until(static () => Ui.popup.IsOpen);
        Assert.Equal(LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_CHANGED_SAVE_QUETION"), Ui.popup.text);
        // Agrees to save, which keeps the outfit and then goes on to the collection.
        Ui.popup.btnDoubleOk.Click();
        Until(static () => Menu.loadSceneName == "Collection" && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        OpenWardrobe();
        Assert.Equal(NewHair, WardrobeManager.Instance.earlyInfo.h);

        void OpenWardrobe()
        {
            Open(EMAIN_UI_TYPE.CONTEST);
            var (wardrobe, entry) = (DressingRoom.instance!.wardrobe, DressingRoom.instance.contest.particip);
            // The contest screen provides this callback, so it has to be open first. Calling it
            // stands for choosing a contest, and the wardrobe is then reached through the entry's
            // own button.
            ContentInfo.Instance.contest.contestParticip!(new SContestInfo { aNum = 7, aId = 1, aType = 1, toTs = ANetManager.Instance.unixTimeStamp + 1000 });
            Until(() => entry.Object.IsVisible);
            entry.Object.Find("BtnWardrobe")!.Get<Button>()!.Click();
            Until(() => wardrobe.Object.IsVisible && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        }
    }

    /// <summary>
    /// If the player stays in the wardrobe after all, nothing may be prepared for the place that they wanted to go to, or a later visit
    /// would begin with it.
    /// </summary>
    [Fact]
    public void WhoStaysInTheWardrobeHasPreparedNothing()
    {
        const int rankoinShop = 80, booty = 90, sewn = 20300301;
        EnterWithNewHair();
        SetLevel(30);
        PlayerInfo.Instance.inventory.ObtainBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(sewn));
        Open(EMAIN_UI_TYPE.WARDROBE);
        DressingRoom.instance!.wardrobe.SelectPartsArea(EAVATAR_PARTS.JACKET);
        // Without an unsaved change the wardrobe would let the player go at once, and there would
        // be no question to escape from.
        WardrobeManager.Instance.SetWearParts(EAVATAR_PARTS.HAIR, NewHair);
        // Tries three ways out, each of which prepares something else: a shelf of the shop, a tab
        // of the quests, and a garment to sew.
        foreach (var go in (Action[])[static () => WardrobeManager.GotoObtainPath(rankoinShop), static () => WardrobeManager.GotoObtainPath(booty), Sew])
        {
            go();
            Until(static () => Ui.popup.IsOpen);
            PressEscape(15);
        }
        // These are the values of a menu for which nothing was prepared, so none of the three ways
        // may have left a trace.
        Assert.Equal((EItemShopType.PackageShop, EQuestSceneMenuType.QuestMission, null), (Menu.firstShelf, Menu.questMenuType, TailorShopManager.Instance.directAssembly));
        // The same way once more, but now the player goes without saving. The assembly has to be
        // open then, which shows that the preparation is only put off until the answer and not
        // lost.
        Sew();
        Until(static () => Ui.popup.IsOpen);
        Ui.popup.btnDoubleCancel.Click();
        Until(static () => Menu.loadSceneName == "TailorShop" && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        Assert.True(World.Scenes.Find("TailorShop")!.GetBelow<TailorShopAssembly>()!.Object.IsVisible);

        static void Sew()
        {
            var buttons = DressingRoom.instance!.Object.AllBelow<Button>();
            // Finds the button by its text, which it only has when the garment can be sewn. This
            // is why the blueprint is obtained and the jackets are chosen beforehand.
            buttons.Find(static button => button.Object.IsVisible && button.Label?.Text == LanguageDataTable.GetSystemLanguage("SYS_TEXT_ASSEMBLY_STATE_POSSIBLE"))!.Click();
        }
    }

    [Fact]
    public void LeafletsAreShownOnceAndNotToWhoHadEnoughOfThem()
    {
        SetLevel(3);
        Enter();
        var leaflets = FrontPage.instance!.pamphlets;
        Until(() => leaflets.Object.IsVisible);
        // Ticking the box on the visible leaflet is how the player says to have had enough.
        leaflets.Object.AllBelow<Toggle>().Find(static tick => tick.Object.IsVisible)!.IsOn = true;
        EscapeManager.instance.EscapePop();
        Until(() => !leaflets.Object.IsShown);
        // Asks for the leaflets directly and then by coming back to the front page, as neither way
        // may show them again. The top menu must not stay hidden when they are skipped.
        leaflets.Set(true, null);
        Assert.False(leaflets.Object.IsShown);
        Assert.True(Ui.topMenu.Object.IsVisible);
        Menu.SetUIActive(EMAIN_UI_TYPE.MAIN);
        Until(static () => IsFrontPage);
        Assert.False(FrontPage.instance!.pamphlets.Object.IsShown);
    }

    /// <summary>The front page would stand bare otherwise until the screen is dark.</summary>
    [Theory]
    [InlineData("mall_item")]
    [InlineData("Go")]
    public void WhatLeadsToAShopGoesWithTheFrontPage(string way)
    {
        SetLevel(3);
        Enter();
        Until(static () => FrontPage.instance!.pamphlets.Object.IsVisible);
        // The button "mall_item" is in the shopping mall, so the leaflets are closed and the mall
        // is opened first. "Go" is on the leaflet itself.
        if (way == "mall_item")
        {
            FrontPage.instance!.pamphlets.Close();
            Menu.SetUIActive(EMAIN_UI_TYPE.SHOPPING_MALL);
        }
        World.Run(1);
        var button = World.Scenes.Active.Roots.AllBelow<Button>().Find(button => button.Object.IsVisible && button.Object.Name == way)!;
        button.Click();
        // The front page is checked as soon as the button disappears, before the next screen has
        // loaded, since that is the moment in which it could stand bare.
        Until(() => !button.Object.IsVisible);
        Assert.False(FrontPage.instance!.Object.IsVisible);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        Assert.True(Menu.IsOnTop);
    }

    [Fact]
    public void EachDayHasItsLeaflet()
    {
        var clock = new HandClock();
        // Replaces the clock of the machine by one that the test turns, so that whole days can
        // pass at once.
        World.Clock.Machine = clock;
        SetLevel(3);
        Enter();
        Until(static () => FrontPage.instance!.pamphlets.Object.IsVisible);
        var first = Leaflet();
        clock.Turn(TimeSpan.FromDays(1));
        FrontPage.instance!.pamphlets.Set(true, null);
        Assert.NotEqual(first, Leaflet());

        // The day began with missions or news, which is enough, also when the player comes back in the evening.
        var packages = ContentInfo.Instance.inApp;
        packages.HideLeaflets(true);
        // SetInit is called in both rounds, as it is when the player comes back. On the same day
        // the leaflets have to stay hidden, and a day later they have to appear again.
        foreach (var isNewDay in (bool[])[false, true])
        {
            if (isNewDay) clock.Turn(TimeSpan.FromDays(1));
            packages.SetInit();
            FrontPage.instance!.pamphlets.Set(true, null);
            Assert.Equal(isNewDay, FrontPage.instance!.pamphlets.Object.IsShown);
        }

        static int Leaflet() => FrontPage.instance!.pamphlets.Object.AllBelow<PamphletUnit>().FindIndex(static leaflet => leaflet.Object.IsVisible);
    }

    [Fact]
    public void RewardsOfAKindAreShownTogether()
    {
        var (den, part) = ((int)EPresentType.DEN, (int)EPresentType.PARTS);
        // The three rows of DEN, 100, 50 and 0, become one of 150 at the place of the first. Parts
        // 1 and 2 stay separate rows instead of adding up to 3, and the row of kind 0 is dropped.
        Assert.Equal([new(den, 150, 0), new(part, 1, 0), new(part, 2, 0)], ObtainRows.Merge([new(den, 100, 0), new(part, 1, 0), new(den, 50, 0), new(den, 0, 0), new(0, 9, 0), new(part, 2, 0)]));
    }

    /// <summary>
    /// Begins with a look that has no hair. The inventory is replaced after entering, so that
    /// nothing loaded on the way in can take the new hair's place.
    /// </summary>
    private void EnterWithNewHair()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "춤추는별", sex = "f" });
        Enter();
        PlayerInfo.Instance.inventory.parts = [NewHair];
    }

    /// <summary>
    /// Looked up anew at each use, and null as long as the menu or its attendance board doesn't
    /// exist, so that it can be used while waiting for the board.
    /// </summary>
    private static AttendanceMain? Board => CanvasMain.instance?.Object.GetBelow<AttendanceMain>();
}
