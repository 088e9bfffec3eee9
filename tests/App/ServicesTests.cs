/*
 * Runs the services around the game and notes what they call back. The class is itself the
 * listener of the adverts, and other callbacks write into the same list, told, so a test can check
 * their order and number. Most tests build or open the window they need directly. Those that need
 * the real server call SignUp first, which connects and keeps the id of the new account. Time in
 * the game moves on through Seconds, World.Run and Until, so each test decides how far a film or a
 * window has come.
 */
using static GameLib.Player.ELocalNotificationType;

namespace GameLib.Tests;

/// <summary>The services around the game: adverts, messages of the desktop, the portal's pages, and the end of an account.</summary>
public sealed class ServicesTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>, IRewardVideo
{
    /// <summary>
    /// Single on this list also proves that a callback came no more than once.
    /// </summary>
    private readonly List<string> told = [];

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static AdsManager Adverts => AdsManager.instance;

    [Fact]
    public void TheSettingsOpenAsTheyWereLeft()
    {
        // The value goes straight into the store, so the window has to take it from there, and
        // opening and closing it must not write another one.
        var store = World.Single<LocalStore>();
        store.Set(SoundManager.BgmVolumeKey, 0.3f);
        Ui.option.Show();
        World.Run(1);
        Ui.option.ForceExit();
        Assert.Equal(0.3f, store.GetFloat(SoundManager.BgmVolumeKey));
    }

    [Fact]
    public void AFilmEarnsItsUseOnlyToTheEndAndOnlyForWhoWatchedIt()
    {
        SetPlayer(7);
        World.Single<LocalStore>().Set(SoundManager.BgmVolumeKey, 0.3f);
        Adverts.ShowRewardVideo(EAdsKey.FREE_DUEL, this);
        Assert.Equal(0.3f, Adverts.Object.GetBelow<AdvertFilm>()!.Object.Get<SoundPlayer>()!.Volume);
        // Leaving after six seconds is too early: the film counts as failed, earns nothing and
        // gives the music back.
        Seconds(6);
        EscapeManager.instance.EscapePop();
        Assert.Equal(("failed", false, false), (string.Join(' ', told), Duel.isAdsCoin, SoundManager.isPauseBGM));

        Adverts.ShowRewardVideo(EAdsKey.FREE_DUEL, this);
        Seconds(11);
        Assert.True(SoundManager.isPauseBGM);
        // The film only begins once its dancer is there, which may take a while.
        Seconds(4);
        Assert.Equal(("failed success", true, false), (string.Join(' ', told), Duel.isAdsCoin, Duel.isTimer));

        // What was earned belongs to player 7, so it must not show for player 8, who then watches
        // a film as well.
        SetPlayer(8);
        Assert.False(Duel.isAdsCoin);
        Adverts.ShowRewardVideo(EAdsKey.FREE_DUEL, this);
        Seconds(15);
        // The player has just used another free duel on a second computer.
        SetPlayer(7, ANetManager.Instance.unixTimeStamp + 900);
        // The earned use is kept, but can't pay while the next film still lies 900 ahead.
        Assert.Equal((true, false), (Duel.isAdsCoin, Duel.CanPay));
        SetPlayer(7);
        Assert.True(Duel.CanPay);
        // Changing to another player and back must not bring back a use that is spent.
        Adverts.UsingReward(EAdsKey.FREE_DUEL);
        SetPlayer(8);
        SetPlayer(7);
        Assert.False(Duel.isAdsCoin);
    }

    [Fact]
    public void AFilmBeginsWithItsOwnPictures()
    {
        // The second round would show pictures left over from the first. No frame runs between the
        // opening and the check, so the scenery must be without a picture or fully transparent at
        // once.
        for (var film = 0; film < 2; film++)
        {
            Adverts.ShowRewardVideo(EAdsKey.FREE_DUEL, this);
            var images = Adverts.Object.GetBelow<AdvertFilm>()!.Object.AllBelow<Image>();
            Assert.All(images.FindAll(static image => image.Object.Name == "Scenery"), static scenery => Assert.True(scenery.Picture == null || scenery.Tint.W == 0));
            Seconds(6);
            EscapeManager.instance.EscapePop();
        }
    }

    [Theory]
    [InlineData(true, false, 12, 2, "HeartFull 2700, BpAssemblyComplete_2nd 600")]
    [InlineData(true, false, 12, 5, "BpAssemblyComplete_2nd 600")]
    [InlineData(true, false, 12, -1, "BpAssemblyComplete_2nd 600")]
    [InlineData(true, false, 21, 2, "")]
    [InlineData(true, true, 21, 2, "HeartFull 2700, BpAssemblyComplete_2nd 600")]
    [InlineData(false, true, 12, 2, "")]
    public void AMinimisedGameTellsWhatWillBeReady(bool isWanted, bool atNight, int hour, int hearts, string expected)
    {
        var messages = CommonModulesInstance.instance.notificationCore;
        ANetManager.Instance.playerSession.token = "token";
        // With the clock at 1000, the slot that ends at 1600 gives the 600 seconds expected above.
        // The hearts give 2700 for 2 of 5: 300 until the next one, and 1200 for each of the two
        // after it.
        ANetManager.Instance.RefreshUnixTimeStemp(1000);
        messages.isNotification = isWanted;
        messages.isNightNotification = atNight;
        messages.Hour = () => hour;
        // Takes the place of the desktop's messages, and turns the title back into the kind that
        // the expected text names.
        messages.Schedule = (title, _, seconds, _) => told.Add($"{(title == "하트 충전 완료!" ? HeartFull : BpAssemblyComplete_2nd)} {seconds}");
        var player = PlayerInfo.Instance;
        Possessions.Instance.Take(new SMonetary { h = hearts, hMax = 5, hRemain = 300 });
        player.inventory.SetTailorShopSlot([new SSlot(2, 1, 1, 1600)]);
        // Pausing the display is what makes the game plan its messages, so all settings must be
        // made before.
        World.Single<Display>().IsPaused = true;
        Assert.Equal(expected, string.Join(", ", told));
        World.Single<Display>().IsPaused = false;
    }

    /// <summary>Enter may be pressed again while the window closes.</summary>
    [Fact]
    public void ACouponIsRedeemedOnce()
    {
        var server = new FakeServer().On((FNetProtocol.InputCoupon.Req _) => new FNetProtocol.InputCoupon.Ack());
        var window = new SceneObject("Root").Add(new Canvas()).AddPart(new OptionCoupon()).Hidden();
        window.Show();
        World.Run(1);
        window.Object.GetBelow<TextField>()!.Text = "ENCORE";
        // Enter goes down and up twice, a thirtieth of a second apart, so the second press comes
        // while the window is still closing.
        foreach (var isDown in (bool[])[true, false, true, false])
        {
            World.Input.ReportKey(Key.Enter, isDown);
            World.Run(1 / 30f);
        }
        World.Run(1);
        // A second request would make this text longer.
        Assert.Equal("opt/coupon", server.Asked);
    }

    /// <summary>Some systems have no service for desktop messages.</summary>
    [Fact]
    public void WhereNoMessagesCanComeNobodyIsAskedAboutThem()
    {
        // Must be set before the windows are shown, since it decides whether they offer the
        // choices about messages.
        CommonModulesInstance.instance.notificationCore.IsPossible = false;
        var terms = new SceneObject("Root").Add(new Canvas()).AddPart(new LauncherUIProvision());
        terms.Set(() => told.Add("agreed"), static () => { });
        Ui.option.Show();
        Seconds(0.5f);
        foreach (var window in (UiPart[])[terms, Ui.option])
        {
            // The terms keep their two other choices, while the options have no visible one left.
            Assert.Equal(window == terms ? 2 : 0, window.Object.AllBelow<Toggle>().Count(static choice => choice.Object.IsVisible));
        }
        terms.Object.Find("Agree to all")!.Get<Button>()!.Click();
        Seconds(0.5f);
        // Agreeing to everything must not switch on messages that can't come.
        Assert.Equal(("agreed", 0), (told.Single(), CommonModulesInstance.instance.notificationCore.GetPushState()));
    }

    [Fact]
    public void ThePortalShowsItsNewsAndThenGoesOn()
    {
        SignUp("소식통");
        var web = CommonModulesInstance.instance.webViewHelper;
        web.FetchEventKeys();
        // The two events follow the general news, which makes the three pages below.
        Until(() => web.eventKeys?.Length == 2, "the events are known");
        web.ShowNews(() => told.Add("on"));
        foreach (var title in (string[])["앙코르 소식", "릴레이 패키지", "암시장이 열렸어요"])
        {
            Until(() => Texts().Contains(title), title);
            EscapeManager.instance.EscapePop();
        }
        Assert.Equal(("on", false), (told.Single(), Ui.webPage.Object.IsShown));
        // Players who haven't opened the news themselves see one page at a time.
        foreach (var (turn, title) in ((int, string)[])[(0, "앙코르 소식"), (1, "릴레이 패키지"), (2, "암시장이 열렸어요"), (3, "앙코르 소식")])
        {
            web.ShowOneOfNews(turn, () => told.Add(title));
            Until(() => Texts().Contains(title), title);
            EscapeManager.instance.EscapePop();
            Assert.Equal((title, false), (told[^1], Ui.webPage.Object.IsShown));
        }
        // The key is escaped, or its & would start another parameter of the address.
        Assert.EndsWith("eventPostKey=a%26b", web.GetTargetURL(EWebViewURL.Event, "a&b"));

        web.Set(EWebViewURL.Event, "nowhere");
        Until(static () => Ui.webPage.Object.GetBelow<Button>()!.Object.IsVisible, "it can be tried again");
    }

    [Fact]
    public void AnAccountGoesWhenTheWordsAreRight()
    {
        SignUp("이제그만");
        var window = new SceneObject("Root").Add(new Canvas()).AddPart(new OptionAccountDelete { onAccountDeleted = () => told.Add("gone") }).Hidden();
        // The first text differs only by a space at its end, which is enough to keep the account.
        foreach (var (typed, answer) in ((string, string)[])[("계정 삭제 ", "적은 글이 달라서 계정을 삭제하지 않았어요."), ("계정 삭제", "게임을 다시 시작할게요.")])
        {
            window.OnEnter();
            Seconds(0.5f);
            window.Object.GetBelow<TextField>()!.Text = typed;
            window.Confirm();
            Until(() => Ui.popup.IsOpen, answer);
            Assert.Equal(answer, Ui.popup.text);
            // Holds in both rounds: even with the right words, the callback waits until the player
            // has pressed OK.
            Assert.Empty(told);
            Ui.popup.btnSingleOk.Click();
            Seconds(0.5f);
        }
        Assert.Equal("gone", told.Single());
        var code = 0;
        ANetManager.SignIn(1, account, 0, (result, _) => code = result);
        // Zero also stands for a sign-in that works, so in that case the wait would run out
        // instead of ending.
        Until(() => code != 0, "the server answers");
        Assert.Equal(ApiError.AccountLeaving, code);
    }

    void IRewardVideo.OnRewardedVideoSuccess(string _type, double _amount) => told.Add("success");

    void IRewardVideo.OnRewardedVideoFailed() => told.Add("failed");

    void IRewardVideo.OnAdsTimerError() { }

    private static AdsCondition Duel => Adverts.GetAdsConditionByKey(EAdsKey.FREE_DUEL)!;

    private string account = "";

    private static string[] Texts() => [.. Ui.webPage.Object.AllBelow<Label>().Select(static label => label.Text)];

    /// <summary>
    /// The number and the state must be set before Init, which takes them up for this player. A
    /// nextFilm of 0 lies in the past, so nothing has to be waited for.
    /// </summary>
    private static void SetPlayer(long number, long nextFilm = 0)
    {
        PlayerInfo.Instance.playerSN = number;
        Adverts.advState = [new SAdvState((int)EAdsKey.FREE_DUEL, nextFilm)];
        Adverts.Init();
    }

    private void SignUp(string nick)
    {
        var isIn = false;
        Connect(server);
        // Each step starts in the answer to the one before. The flag is only set by code 0, so a
        // refused sign-up makes the wait below run out.
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, account = id, 0, nick, "f", 0, code => isIn = code == 0)));
        Until(() => isIn, "the player is signed up");
    }

    private void Seconds(float seconds)
    {
        // Goes in small steps, about ten for half a second, so that whatever moves frame by frame
        // passes through its stages in between.
        for (var passed = 0f; passed < seconds; passed += 0.05f) Frame(0.05f);
    }
}
