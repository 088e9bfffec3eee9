using R3;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class NewDayTests : MenuFixture
{
    private const float StepSeconds = 0.1f;

    /// <summary>Places that close by themselves, or once the day's stamp is taken.</summary>
    private static readonly EMAIN_UI_TYPE[] passing = [EMAIN_UI_TYPE.ATTENDANCE, EMAIN_UI_TYPE.MASTER_TOKEN_EXTORT];

    public NewDayTests()
    {
        Server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn }) })
            .On((GetSeasonPathState.Req _) => new GetSeasonPathState.Ack { seasonPathCurr = [new() { pathId = (int)ESeasonPathType.BattleRoyal, toTs = int.MaxValue }] })
            .On((BlackMarketList.Req _) => new BlackMarketList.Ack()).On((GetDailyMissionState.Req _) => new GetDailyMissionState.Ack());
        SetLevel(30);
        ContentInfo.Instance.inApp.isPamphletView = false;
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        Enter();
        PlayerInfo.Instance.SetSeasonPath(null);
        AdsManager.makeFilm!(Ui.instanceCanvas);
    }

    public static TheoryData<EMAIN_UI_TYPE> Places =>
        [EMAIN_UI_TYPE.MAIN, .. MenuPlaces.All.Where(static place => !place.IsWindow && !passing.Contains(place.Type)).Select(static place => place.Type)];

    /// <summary>Opens everything that can lie over the screen, one after the other. A new day has to wait until it is closed.</summary>
    [Theory]
    [MemberData(nameof(Places))]
    public void ItWaitsForWhateverLiesOverTheScreen(EMAIN_UI_TYPE place)
    {
        Menu.SetUIActive(place);
        Rest(3);
        var (left, changes) = (0, Menu.places.FirstOrDefault(known => known.Type == place)?.ChangesDaily != false);
        using var following = MainManager.sceneStete.Subscribe(state => left += state == ESceneStete.Exit ? 1 : 0);
        foreach (var kind in Covers().ConvertAll(static part => part.GetType()))
        {
            var cover = Covers().Find(part => part.GetType() == kind)!.Object;
            (left, cover.IsShown) = (0, true);
            Server.Calls.Clear();
            NewDay.Begin();
            Rest(5);
            Assert.Equal((kind, true, 0, ""), (kind, cover is { IsAlive: true, IsShown: true }, left, Server.Asked));
            cover.IsShown = false;
            Rest(6);
            Assert.Equal((kind, changes ? 1 : 0, ESceneStete.Idle), (kind, left, MainManager.sceneStete.CurrentValue));
        }
    }

    [Theory]
    [InlineData(ESCENE_TYPE.INGAME)]
    [InlineData(ESCENE_TYPE.STREET)]
    public void ElsewhereNothingIsAsked(ESCENE_TYPE scene)
    {
        Server.On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack()).On((GetHeartInfo.Req _) => new GetHeartInfo.Ack());
        PlayerInfo.Instance.puzzle.normal.stage = 1;
        PlayerInfo.Instance.puzzle.GameInfoInit(EPuzzlePlayType.Normal);
        CommonModulesInstance.OpenScene(scene);
        Until(() => CanvasMain.instance == null && !Ui.isSceneLoading && !ANetManager.Instance.isWaiting);
        Server.Calls.Clear();
        NewDay.Begin();
        Rest(5);
        Assert.Equal("", Server.Asked);
    }

    /// <summary>The server's midnight can come nearly a second after the game's. The strip with the song may be open, and must not delay the stamp.</summary>
    [Fact]
    public void TheNewDaysStampIsOffered()
    {
        Menu.Object.GetBelow<MainMenuMusicController>()!.OnEnter();
        var (net, isTold) = (ANetManager.Instance, false);
        var midnight = net.dayEnd;
        Server.On((Bedges.Req _) =>
        {
            Assert.True(net.unixTimeStamp > midnight);
            isTold = true;
            return new Bedges.Ack { a = 1 };
        }).On((Attendance.Req _) => new Attendance.Ack { day = 5, obtains = [new(EPresentType.DEN, 100)] });
        net.RefreshUnixTimeStemp(midnight - 1);
        Rest(8);
        var board = Menu.Object.GetBelow<AttendanceMain>()!;
        Assert.Equal((true, true), (isTold, board.btnObtain.Object.IsVisible));

        // Another day begins before the player takes the stamp.
        NewDay.Begin();
        board.btnObtain.Click();
        Rest(4);
        Assert.Equal((true, 0), (Ui.obtainWindow.Object.IsShown, PlayerInfo.Instance.todayAttendance));
        // The new day's stamp is offered at once. The news, which would switch off the menu's leaflets, only comes after it.
        ContentInfo.Instance.inApp.isPamphletView = true;
        Ui.obtainWindow.OnExit();
        Until(() => !board.btnObtain.Object.IsVisible);
        Until(() => board.btnObtain.Object.IsVisible);
        Assert.True(ContentInfo.Instance.inApp.isPamphletView);
    }

    [Fact]
    public void FriendsCanGetAPresentAgain()
    {
        Server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, fType = 1, bSend = 1 }) });
        PlayerInfo.Instance.friend.friendSNs = [7];
        Open(EMAIN_UI_TYPE.FRIEND);
        Rest(1);
        PlayerInfo.Instance.friend.RefreshDailyPresentSend([7]);
        Assert.False(PlayerInfo.Instance.isFriendPresentSendPossible);
        NewDay.Begin();
        Rest(5);
        Assert.True(PlayerInfo.Instance.isFriendPresentSendPossible);
    }

    /// <summary>Rewards that nobody took yesterday come by mail at midnight, and appear in the inbox while it is open.</summary>
    [Fact]
    public void AnOpenInboxShowsWhatHasCome()
    {
        Open(EMAIN_UI_TYPE.INBOX);
        Server.On((GetMailInfo.Req _) => new GetMailInfo.Ack { mails = [new() { category = "g", num = 1 }] });
        NewDay.Begin();
        Rest(5);
        Assert.Single(PlayerInfo.Instance.mail.mailInfo);
    }

    /// <summary>When a season ends while its stages are shown, they have to be replaced, since they can't be played any more.</summary>
    [Fact]
    public void ANewSeasonOfTheMasterChallengeIsShown()
    {
        var season = ContentInfo.Instance.masterChallenge;
        for (var month = 1; month <= 2; month++)
        {
            Server.On((MasterChallengeInfo.Req _) => new MasterChallengeInfo.Ack
            {
                mlBundle = month,
                expireAt = long.MaxValue,
                mlStages = [.. Enumerable.Range(1, month).Select(static number => new SMasterStage { mlsNo = number })],
            });
            season.SetMasterChallenge(null);
            Rest(1);
            if (month == 1) Open(EMAIN_UI_TYPE.MASTER_CHALLENGE);
            Rest(11);
            Assert.Equal(month, World.Scenes.Find("MasterChallenge")!.GetBelow<ListView<ItemMasterChallenge>>()!.Count);
        }
    }

    /// <summary>The front page's news arrives in the very frame in which midnight makes it out of date.</summary>
    [Fact]
    public void TheFrontPageOpensAtMidnight()
    {
        Rest(3);
        Menu.SetUIActive(EMAIN_UI_TYPE.MAIN);
        Menu.Object.Add<Midnight>();
        Rest(8);
        Assert.Equal(ESceneStete.Idle, MainManager.sceneStete.CurrentValue);
    }

    private void Rest(float seconds)
    {
        for (var time = 0f; time < seconds; time += StepSeconds) Frame(StepSeconds);
    }

    /// <summary>The hidden windows that would lie over the place if they were open.</summary>
    private List<UiPart> Covers()
    {
        // Creates the windows, which otherwise happens when they are first needed.
        _ = (Ui.chatPresenter.Shown(true).mainChatWindow, Ui.popup, Ui.option, Ui.help, Ui.userDetailInfo, Ui.fashionRankInfo, Ui.vipBenefit, Ui.inApp,
            Ui.clothBuy, Ui.heartBuyWindow, Ui.denBuyWindow, Ui.eventTicketBuy, Ui.itemObtainPath, Ui.levelUp, Ui.obtainWindow, Ui.collectionPop, Ui.webPage);
        var places = Menu.Object.Children.Where(static panel => panel.Get<MaterialInventory>() == null).ToHashSet();
        return World.Scenes.Loaded.Append(World.Scenes.Kept).SelectMany(static scene => scene.Roots).AllBelow<UiPart>().FindAll(part =>
        {
            if (part.Object.IsShown || !part.Object.Parent!.IsVisible || places.Contains(part.Object)) return false;
            part.Object.IsShown = true;
            var covers = !Menu.IsOnTop || Ui.OpenWindow != null;
            part.Object.IsShown = false;
            return covers;
        });
    }

    private sealed class Midnight : Component, IUpdated
    {
        public void Update()
        {
            NewDay.Begin();
            IsEnabled = false;
        }
    }
}
