using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>A friend's invitation. It finds the player on every screen, and whoever follows it loses nothing.</summary>
public sealed class InvitationTests : MenuFixture
{
    private const int Bob = 20200203;

    public InvitationTests()
    {
        Server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn }) })
            .On((OtherDetailInfo.Req _) => new OtherDetailInfo.Ack()).On((Bedges.Req _) => new Bedges.Ack { brSchedule = new SSchedule(0, long.MaxValue) });
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "춤추는별", sex = "f" });
        SetLevel(30);
        Enter();
    }

    [Fact]
    public void TheBackKeyDeclinesItOnEveryScreen()
    {
        Server.On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack { seasonPathCurr = [new SSeasonPathState { pathId = (int)ESeasonPathType.BattleRoyal, toTs = int.MaxValue }] });
        PlayerInfo.Instance.SetSeasonPath(null);
        foreach (var place in MenuPlaces.All.Where(static place => place.Scene.Length > 0))
        {
            Open(place.Type);
            // The second time, the player opens a place behind the question.
            for (var i = 0; i < 2; i++)
            {
                BeInvited();
                if (i > 0) Open(place.Type);
                PressEscape(20);
                Assert.Equal((false, place.Scene), (Ui.roomInvitation.IsOpened(), Menu.loadSceneName));
            }
        }
    }

    [Fact]
    public void ItAlsoComesOnThePlaza()
    {
        Server.On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack()).On((GetHeartInfo.Req _) => new GetHeartInfo.Ack());
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareFirstEnter), 1);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
        Until(static () => StarSquareManager.instance is { isLoadComplete: true } && !Ui.isSceneLoading);
        BeInvited();
        PressEscape(20);
        Assert.Equal((false, ESCENE_TYPE.STREET), (Ui.roomInvitation.IsOpened(), Ways.instance.Scene));
        Follow();
    }

    /// <summary>If the player looks at another window, the game calls for attention, as neither a friend nor a rival waits long.</summary>
    [Fact]
    public void WhoLooksElsewhereIsCalled()
    {
        var (display, calls) = (World.Single<Display>(), 0);
        display.Called += () => calls++;
        BeInvited();
        PressEscape(20);
        display.IsFocused = false;
        BeInvited();
        MeetRival();
        Assert.Equal(2, calls);
    }

    /// <summary>
    /// When the invitation came, the player was busy with another window, a message or a question. Afterwards a message tells who called,
    /// even if the friend has given up meanwhile.
    /// </summary>
    [Fact]
    public void WhoHasntSeenItReadsLaterWhoCalled()
    {
        var display = World.Single<Display>();
        foreach (var (begin, end) in (ReadOnlySpan<(Action, Action)>)
        [
            (() => display.IsFocused = false, () => display.IsFocused = true),
            (static () => Ui.popup.SetPopup(""), static () => Ui.popup.ForceExit()),
            (static () => EscapeManager.instance.AskToQuit(), static () => EscapeManager.instance.Window.Hidden()),
        ])
        {
            foreach (var givesUp in (bool[])[false, true])
            {
                begin();
                BeInvited();
                if (givesUp) Ui.roomInvitation.Withdraw();
                World.Run(30);
                end();
                World.Run(0.5f);
                var labels = Ui.roomInvitation.Object.AllBelow<Label>();
                var notice = LanguageDataTable.GetSystemLanguage("SYS_NOTICE_OTHER_TRYING_INVITATION").With(Ui.roomInvitation.inviterNickname);
                Assert.Contains(labels, label => label.Object.IsVisible && label.Text == notice);
            }
        }
    }

    /// <summary>A lesson's lines would hide the notice, and the friend can't wait for the end of the lesson.</summary>
    [Fact]
    public void WhoIsTaughtReadsLaterWhoCalled()
    {
        TutorialGuide.PlayTutorial<Tutorial1001>();
        FriendsParty.Invite();
        World.Run(10);
        Assert.True(TutorialManager.isTutorialProgress);
        TutorialGuide.Begin(ETutorialMoment.End);
        World.Run(0.5f);
        var notice = LanguageDataTable.GetSystemLanguage("SYS_NOTICE_OTHER_TRYING_INVITATION").With("친구");
        Assert.Contains(Ui.roomInvitation.Object.AllBelow<Label>(), label => label.Object.IsVisible && label.Text == notice);
    }

    /// <summary>The message lies over the invitation, so the back key closes it first.</summary>
    [Fact]
    public void AMessageIsReadFirst()
    {
        Ui.popup.SetPopup("");
        BeInvited();
        foreach (var isOpened in (bool[])[true, false])
        {
            PressEscape(20);
            Assert.Equal((false, isOpened), (Ui.popup.Object.IsShown, Ui.roomInvitation.IsOpened()));
        }
    }

    /// <summary>A question about them would keep the friend waiting.</summary>
    [Fact]
    public void NewClothesAreKept()
    {
        PlayerInfo.Instance.inventory.parts = [Bob];
        Server.On((PutOnClothes.Req request) => new PutOnClothes.Ack { avatar = new SAvatarInfo { nick = "춤추는별", sex = "f", h = request.putOn[0].clothId } });
        Open(EMAIN_UI_TYPE.WARDROBE);
        WardrobeManager.Instance.SetWearParts(EAVATAR_PARTS.HAIR, Bob);
        Follow();
        Assert.Equal(Bob, PlayerInfo.Instance.avatar.GetAvatarInfo().h);
    }

    [Fact]
    public void WhatTheHostWasAboutToTellIsToldThere()
    {
        Server.On((RankReward.Req _) => new RankReward.Ack { expS = new SRankReward { rank = 3, obtains = [new(EPresentType.DEN, 700)] } });
        ContentInfo.Instance.ranking.isRankingReward = true;
        Open(EMAIN_UI_TYPE.RANKING);
        Until(() => World.Scenes.Find("Ranking")!.GetBelow<RankingReward>() is { Object.IsVisible: true });
        Follow();
        Until(static () => Ui.obtainWindow.Object.IsVisible);
    }

    /// <summary>
    /// Friends who want to play together are rarely ready in the same second. The invitation stays until the player's own lobby is open,
    /// and from there the player can still go to the friend's.
    /// </summary>
    [Fact]
    public void ItStaysWhileThePlayersOwnPartyOpens()
    {
        BeInvited();
        var party = CommonModulesInstance.instance.netRoomConnector;
        party.Connect(new SNetConnectInfo("127.0.0.1:1", ENetRoomType.BattleRoyal, 0, 0), UIGameRoomInvitation.GoToParty);
        Until(() =>
        {
            Assert.True(party.waitingRoom != null || Ui.roomInvitation.IsOpened());
            return party.waitingRoom != null;
        });
    }

    /// <summary>While an advert runs, a friend who calls is refused at once, and celebrations wait.</summary>
    [Fact]
    public void NothingComesBehindAnAdvert()
    {
        AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_SUPPORT_PACK, new Viewer());
        var film = AdsManager.instance.Object.GetBelow<AdvertFilm>()!;
        Until(() => film.Object.IsVisible);
        RewardShow.Show(new Receipt(new SObtain(EPresentType.DEN, 1)));
        FriendsParty.Invite();
        while (film.Object.IsVisible)
        {
            Assert.False(Ui.obtainWindow.Object.IsVisible || Ui.roomInvitation.IsOpened());
            Frame();
        }
        Until(static () => Ui.obtainWindow.Object.IsVisible);
    }

    private void BeInvited()
    {
        FriendsParty.Invite();
        Until(static () => Ui.roomInvitation.IsOpened());
    }

    private void Follow()
    {
        BeInvited();
        Ui.roomInvitation.acceptButton.Click();
        Until(static () => CanvasMain.instance is { loadSceneName: "BattleRoyal" } && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
    }

    private sealed class Viewer : IRewardVideo
    {
        public void OnRewardedVideoSuccess(string _type, double _amount) { }

        public void OnRewardedVideoFailed() { }

        public void OnAdsTimerError() { }
    }
}
