/*
 * Tests the plaza: running along the street, the other dancers with their name plates and hearts,
 * and the visits of the vendor and the boss. The constructor opens the street scene against a fake
 * server and returns once it has loaded and the dancers are dressed. Tests then change the
 * server's answers, the clock or the player's position, run frames, and look at the scene's
 * objects. Time stands near Now, and deadlines are written relative to it. A test that needs other
 * answers creates another FakeServer, and Until waits for whatever arrives later.
 */
using System.Numerics;
using GameLib.AssetBuilder.Places;
using GameLib.AssetBuilder.Sounds;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class PlazaTests : GameFixture
{
    /// <summary>
    /// The time in unix seconds at which the tests begin. Deadlines such as Now + 100 lie ahead
    /// until a test moves the clock.
    /// </summary>
    private const long Now = 1_800_000_000;

    /// <summary>
    /// Eleven syllables, to make a name plate wide.
    /// </summary>
    private const string LongName = "한여름밤의별빛댄서현우";

    /// <summary>
    /// Pixels near the two edges of a display 1280 wide. A finger held there makes the player run
    /// that way.
    /// </summary>
    private static readonly Vector2 right = new(1200, 340), left = new(80, 340);

    public PlazaTests()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareFirstEnter), 1);
        // The size is fixed because the tests press at given pixels.
        World.Single<Display>().Size = new Vector2(1280, 720);
        // The object isn't kept, as creating it is enough for it to answer the game. Three
        // stretches are described, and the first has the players 1, 0 and 9, of whom just number 1
        // gets a record. A single dancer with a single heart is therefore what most tests below
        // find.
        new FakeServer()
            .On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack { street = [new SStreet { friends = [1], contest = [0, 9] }, new SStreet(), new SStreet()] })
            .On((GetHeartInfo.Req _) => new GetHeartInfo.Ack { pt = 40 })
            .On((StreetHeartReq.Req _) => new StreetHeartReq.Ack { pt = 100 })
            .On((WorldBossState.Req _) => new WorldBossState.Ack { bossInfo = new(1, 182_000, 12, 22.4f, 53) })
            .On((WorldBossRanker.Req _) => new WorldBossRanker.Ack())
            .On((WorldBossPuzzleBegin.Req _) => new WorldBossPuzzleBegin.Ack { beginKey = "key" })
            .On((OtherDetailInfo.Req _) => new OtherDetailInfo.Ack())
            .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new() { sn = 1, hReq = 1, avatar = new() { nick = "달" } }] });
        // The scenes must be defined before one can be opened by its name.
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.STREET);
        _ = CommonUIInstance.instance;
        ANetManager.Instance.RefreshUnixTimeStemp(Now);
        World.Scenes.Open("04.Street");
        Until(static () => Street.isLoadComplete, "the plaza");
        Meet();
        // On a busy machine, minutes may have passed while the plaza was loading.
        ANetManager.Instance.RefreshUnixTimeStemp(Now);
    }

    private static StarSquareManager Street => StarSquareManager.instance!;

    private static StarSquareMainUI Screen => StarSquareMainUI.instance!;

    private static float X => Street.playerAvatar.X;

    /// <summary>
    /// Eight dancers have long names, all marks and a heart, and one of them speaks. A player who walks by sees each name plate whole, and
    /// none over another.
    /// </summary>
    [Theory]
    [InlineData(1280)]
    [InlineData(1720)]
    public void NothingThatBelongsToADancerLiesOverAnothers(int width)
    {
        // The constructor has already opened the street with another name, and perhaps another
        // width. Everything is set again and the scene opened a second time, so that the plates
        // are laid out under the new conditions.
        World.Single<Display>().Size = new Vector2(width, 720);
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = LongName, sex = "f" });
        new FakeServer()
            .On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack { street = [.. Enumerable.Range(0, StreetScenery.Count).Select(static _ => new SStreet { friends = [1, 2, 3, 4, 5, 6, 7, 8] })] })
            .On((GetHeartInfo.Req _) => new GetHeartInfo.Ack { pt = 40 })
            .On((OtherDetailInfo.Req _) => new OtherDetailInfo.Ack())
            .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack
            {
                others = [.. Enumerable.Range(1, 8).Select(static sn => new SOtherInfo { sn = sn, hReq = 1, avatar = new() { nick = LongName, grade = 9, m = 1, e = 1 } })],
            });
        // Drops the records loaded by the first visit. Player 1 is among them with a short name,
        // which would otherwise still be used here.
        OtherInfo.instance.Unload();
        World.Scenes.Open("04.Street");
        Until(static () => Street.isLoadComplete, "the plaza");
        for (var section = 0; section < StreetScenery.Count; section++)
        {
            // The first stretch is open already, so the change starts with the second.
            if (section > 0) Street.Start(Street.NextSection(true));
            Until(static () => Street.isSetSectionComplete, "the next stretch");
            Meet();
            // What was said on the last stretch isn't shown above whoever stands in the same place now.
            Assert.False(Screen.PanelOf(4).Object.Find("Talk")!.IsShown);
            for (var x = -7f; x < 70; x += 2.3f)
            {
                // The view is moved together with the player, so that it needn't catch up before
                // the plates are measured.
                Street.playerAvatar.X = Street.eye.X = x;
                // Lets another dancer speak at each stop. With steps of 2.3, x is -7, -4.7, -2.4,
                // -0.1 and 2.2, which gives the panels 0, 2, 4, 6 and, from 9 % 8, 1.
                Screen.PanelOf((int)(x + 7) % 8).ShowComment();
                World.Run(0.5f);
                var areas = Screen.Object.AllBelow<StarSquareAvatarUI>().FindAll(static panel => panel.Object.IsVisible).ConvertAll(static panel => panel.Area);
                // The player's own plate isn't a StarSquareAvatarUI, so it is added by hand if it
                // can be seen.
                if (Screen.Object.Find("People")!.GetBelow<StreetPlate>() is { Object.IsVisible: true } own) areas.Add(own.Area);
                for (var i = 0; i < areas.Count; i++)
                {
                    Assert.True(Screen.Box.Area.Holds(areas[i]), $"{section}, {x}: {areas[i]} is cut off");
                    // Comparing with the earlier areas alone takes each pair once and no plate
                    // with itself.
                    for (var j = 0; j < i; j++) Assert.False(areas[i].Meets(areas[j]), $"{section}, {x}: {areas[i]} over {areas[j]}");
                }
            }
        }
    }

    [Fact]
    public void NobodysPlateHangsOverANeonSign()
    {
        // Half the width of a name plate, and the heights between which it hangs, in units of the street. A metre has four of them.
        const float half = 2, from = 6, to = 8;
        for (var scenery = 0; scenery < StreetScenery.Count; scenery++)
        {
            var place = Streets.All[scenery]().Build();
            foreach (var spot in StreetSpots.Of(scenery))
            {
                for (var x = -half; x <= half; x += 0.1f)
                {
                    for (var y = from; y <= to; y += 0.1f)
                    {
                        // Made anew for each ray, because Meets gets it by reference and can
                        // change it. A ray passes if it meets nothing, or if the paint it meets
                        // has a W of 1 or less. Dividing by 4 turns street units into metres, so
                        // the heights from 6 to 8 are 1.5 to 2 metres.
                        var hit = new Hit { Distance = 400 };
                        Assert.False(place.Meets(StreetPhoto.Through((spot.X + x) / 4, y / 4), ref hit) && hit.Paint is { W: > 1 }, $"{scenery}, {spot.X + x:0.0}");
                    }
                }
            }
        }
    }

    [Fact]
    public void ThePlayerRunsWhereTheFingerIsAndIntoTheNextStretch()
    {
        Hold(right, 1);
        Assert.InRange(X, 7, 8.5f);
        World.Run(0.3f);
        Assert.Equal(EStarSquareAvatarState.Idle, Street.playerAvatar.avatarState);
        // The first stretch ends here, and there is none before it.
        Hold(left, 4);
        // Four seconds to the left are more than the way takes, so the player stands exactly at
        // the limit of -7.5 and the section is still 0.
        Assert.Equal((-7.5f, 0), (X, Street.starSquareSection));

        // Puts the player close to the right end, to save the long run. The finger then stays down
        // during the change of stretch, and the player comes in at the left end of the next one,
        // between -5 and -4.
        Street.playerAvatar.X = 85;
        Street.eye.X = 80;
        World.Input.ReportDown(right);
        Until(static () => Street.starSquareSection == 1 && !Street.touchControl.isSectionMoving, "the next stretch");
        Assert.InRange(X, -5, -4);
        World.Input.ReportUp(right);
        // A finger that comes down on a button leads nowhere, even when it moves on.
        var before = X;
        World.Run(0.5f);
        // The press begins on a button and then moves to the pixel that made the player run above.
        // What counts is where the finger came down, so X must stay the same.
        World.Input.ReportDown(new Vector2(54, 674));
        World.Input.ReportMove(right);
        World.Run(1);
        Assert.Equal(before, X);
    }

    [Fact]
    public void AStretchStaysDarkUntilItsHousesAreThere()
    {
        // Pretends that there is a graphics device which hasn't yet received everything. The
        // section number changes at once, but isSetSectionComplete has to wait for the uploads,
        // even after two seconds.
        var uploads = World.Single<Uploads>();
        (uploads.HasDevice, uploads.IsComplete) = (true, false);
        Street.Start(Street.NextSection(true));
        World.Run(2);
        Assert.Equal((1, false), (Street.starSquareSection, Street.isSetSectionComplete));
        uploads.IsComplete = true;
        World.Run(0.5f);
        Assert.True(Street.isSetSectionComplete);
    }

    /// <summary>
    /// The duel may come while the player runs on into the next stretch. The street is darkened for that, and must not stay dark over the
    /// duel.
    /// </summary>
    [Fact]
    public void ADuelThatBeginsAtTheEndOfAStretchCanBeSeenAndTouched()
    {
        // Tries the duel at steps of a tenth of a second after the player has passed 85, so that
        // it falls before, into and after the darkening of the street.
        for (var moment = 0f; moment < 1.5f; moment += 0.1f)
        {
            World.Scenes.Open("04.Street");
            CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.STREET);
            Until(static () => Street.isLoadComplete, "the plaza");
            (Street.playerAvatar.X, Street.eye.X) = (83, 80);
            World.Input.ReportDown(right);
            Until(static () => X > 85, "the end of the stretch");
            World.Run(moment);
            CommonModulesInstance.instance.OpenMatch(ESCENE_TYPE.PVP_LOADING);
            World.Run(0.5f);
            // The street goes while its change of stretch may be unfinished. Nothing is left of it
            // then to lighten the screen, so the fade and the touch block must have been lifted by
            // other means.
            CommonModulesInstance.instance.UnloadScene(ESCENE_TYPE.STREET);
            World.Run(1);
            Assert.False(CommonUIInstance.instance.IsFading || CommonUIInstance.instance.IsTouchBlocked, $"{moment:0.0} s");
            World.Input.ReportUp(right);
            // Ends the switch to the duel, so that the next round can open the street from a clean
            // start.
            CommonModulesInstance.instance.AbandonSwitch();
        }
    }

    [Fact]
    public void WhoeverComesIntoViewDancesWithinASecond()
    {
        var dancer = Street.otherMgr.Avatars[0];
        Street.playerAvatar.X = Street.eye.X = 70;
        World.Run(0.1f);
        // The dancer stands at 4, so 70 is far out of view and 10 is near. The first half makes
        // sure that the dancer was really switched off before the second asks for the motion.
        Assert.True(dancer.isCulling);
        Street.playerAvatar.X = Street.eye.X = 10;
        World.Run(1.1f);
        Assert.Equal("Motion", dancer.Object.GetBelow<Animator>()!.State);
    }

    [Fact]
    public void WhoeverThePlayerWouldHideMakesRoomUntilThePlayerHasGone()
    {
        // The first other player stands at 4.
        var other = Street.otherMgr.Avatars[0].Object;
        World.Input.ReportDown(right);
        Until(static () => X > 4, "the player runs by");
        // Running past moves nobody. The other dancer steps aside once the player has stopped, as
        // the next lines show.
        Assert.Equal(4, other.LocalPosition.X);
        World.Input.ReportUp(right);
        World.Run(1);
        Assert.InRange(X, 4, 4.5f);
        // The dancer now stands about 2.35 to the left of the player: with the player at 4.2, that
        // is near 1.85. The place isn't given up, since the dancer returns to 4 when the player is
        // at 12.
        Assert.InRange(X - other.LocalPosition.X, 2.3f, 2.4f);
        Street.playerAvatar.X = 12;
        World.Run(1);
        Assert.Equal(4, other.LocalPosition.X);
    }

    /// <summary>
    /// Friends come first, then one from each other group in turn. The first round takes 3, 5 and
    /// 6. In the second, the contest has nobody left, so 4 and 7 follow.
    /// </summary>
    [Fact]
    public void FriendsStandInThePlazaBeforeAMixtureOfOthers() => Assert.Equal(
        [1, 2, 3, 5, 6, 4, 7], StarSquareOtherManager.InOrder(new SStreet { friends = [1, 2], recommend = [3, 4], contest = [5], ranker = [6, 7] }));

    [Fact]
    public void WhoIsAskedGivesAHeartOnce()
    {
        // No player has the number 9, and 0 stands for nobody.
        Assert.Equal([1], Street.otherMgr.Avatars.Where(static avatar => avatar.IsTaken).Select(static avatar => avatar.mineInfo.sn));
        var heart = Screen.PanelOf(0).Object.Find("Heart")!;
        var trade = Screen.Object.Find("Trade")!.Get<Button>()!;
        // The gauge holds 40 points, too few for a trade.
        Assert.True(heart.IsShown && !trade.IsInteractable);
        // The other player may have stood there for so long that the game has dropped the record.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 1000);
        OtherInfo.instance.Unload();
        heart.Get<Button>()!.Click();
        // Asking ends with the click, as soon as the hearts on their way would fill the gauge. The
        // trade needs the points themselves and stays closed until they have arrived.
        Until(static () => !Screen.hearts.isHeartRequest.Value, "enough hearts on their way");
        Assert.False(trade.IsInteractable);
        // The answer about an earlier heart arrives first.
        Screen.hearts.UpdateHeartState(90, 0);
        // An answer of 90 must not open the asking again, because the heart still under way fills
        // the rest. The server's answer to the click then brings the gauge to 100.
        Assert.False(Screen.hearts.isHeartRequest.Value);
        Until(() => trade.IsInteractable, "a full gauge");
        // Empties the gauge, as after a trade. Hearts can be asked for again, but this dancer has
        // given one today and shows none.
        Screen.hearts.UpdateHeartState(0, 0);
        Assert.False(heart.IsShown);
    }

    [Fact]
    public void WhoClicksTwiceOnAHeartIsNotShownWhoGivesIt()
    {
        Street.playerAvatar.X = Street.eye.X = 8;
        World.Run(1);
        var heart = Screen.PanelOf(0).Object.Find("Heart")!;
        // The pixel is taken while the heart is there. The second press lands on the same spot,
        // where the dancer behind the heart could take it for a wish to see the details.
        var pixel = TutorialPlaces.PixelsOf(heart.Get<UiBox>()!).Center;
        Hold(pixel, 0.05f);
        Assert.False(heart.IsShown);
        Hold(pixel, 0.05f);
        World.Run(0.5f);
        Assert.False(CommonUIInstance.instance.userDetailInfo.Object.IsShown);
    }

    [Fact]
    public void AFilmForHeartsIsOfferedAsLongAsSomebodyHasOne()
    {
        // The film must be available in the list of ads, and Init has to follow for the change to
        // take effect.
        AdsManager.instance.advState = [new SAdvState((int)EAdsKey.FREE_STREET_HEART, 0)];
        AdsManager.instance.Init();
        var film = Screen.Object.Find("Film")!;
        // The wait is 7530 seconds. The label checked below gives it as 2 hours and 5 minutes and
        // leaves out the 30 seconds.
        Screen.hearts.UpdateHeartState(0, Now + 2 * 3600 + 5 * 60 + 30);
        Assert.True(film.IsShown);
        var texts = Screen.hearts.Object.AllBelow<Label>();
        Assert.Contains(texts, static label => label.Text == "2시간 5분 후 받기");
        // While the gauge rests, nobody has a heart to click.
        var hint = texts.Single(static label => label.Text == LanguageDataTable.GetUILanguage("street_hearts"));
        Assert.False(hint.Object.IsVisible);
        Screen.hearts.UpdateHeartState(0, 0);
        Assert.True(hint.Object.IsVisible);
        Screen.PanelOf(0).Object.Find("Heart")!.Get<Button>()!.Click();
        Until(static () => !Street.HasHearts, "the only heart");
        // The gauge rests again, as at the start of the test, when the film was offered. A shorter
        // wait would be of no use now, as no dancer has a heart left.
        Screen.hearts.UpdateHeartState(0, Now + 60);
        Assert.False(film.IsShown);
        // Everybody has given a heart by now, so the game doesn't send the player back here today, not even after a new start.
        Assert.Equal(ANetManager.Instance.dayEnd, PlayerInfo.Instance.starSquareNextHeartObtainTime);
        var isKnown = false;
        // Repeats what happens at sign-in. The end of the day must come out again from what the
        // server and the store know, and not just survive in memory.
        PlayerInfo.Instance.SetStarSquareHeartState(() => isKnown = true);
        Until(() => isKnown, "the sign-in");
        Assert.Equal(ANetManager.Instance.dayEnd, PlayerInfo.Instance.starSquareNextHeartObtainTime);
        CommonUIInstance.instance.heartBuyWindow.Show();
        Assert.Contains("내일", CommonUIInstance.instance.heartBuyWindow.Object.Find("Street")!.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void AtMidnightEverybodyHasAHeartAgain()
    {
        var heart = Screen.PanelOf(0).Object.Find("Heart")!;
        heart.Get<Button>()!.Click();
        Until(static () => !Street.HasHearts, "the only heart");
        World.Run(1.5f);
        Screen.hearts.UpdateHeartState(40, 0);
        // The gauge has room with 40 points and doesn't rest, so the hint speaks of tomorrow for
        // one reason: the only heart has been given.
        Assert.Equal((false, "street_hearts_tomorrow"), (heart.IsShown, Hint()));
        ANetManager.Instance.RefreshUnixTimeStemp(ANetManager.Instance.dayEnd + 5);
        // Moving the clock isn't enough; the new day is started by hand after it. The order
        // matters, because the hearts are judged by the current time.
        NewDay.Begin();
        Assert.Equal((true, "street_hearts"), (heart.IsShown, Hint()));
        // Some time later, the game has dropped the records of the other players.
        ANetManager.Instance.RefreshUnixTimeStemp(ANetManager.Instance.unixTimeStamp + 600);
        OtherInfo.instance.Unload();
        heart.Get<Button>()!.Click();
        Until(static () => !Street.HasHearts, "the heart of the new day");

        static string Hint()
        {
            var labels = Screen.hearts.Object.AllBelow<Label>();
            // Single fails if neither text is there, and also if both are, so the result is the
            // one hint that the labels hold.
            return ((string[])["street_hearts", "street_hearts_tomorrow"]).Single(key => labels.Exists(label => label.Text == LanguageDataTable.GetUILanguage(key)));
        }
    }

    [Fact]
    public void HeartsAreSoldAgainWhereverThePlayerGoes()
    {
        var top = CommonUIInstance.instance.topMenu;
        // Makes sure that the plaza has hidden the buttons, without which the check after the
        // change of scene would prove nothing.
        Assert.False(top.isBuyBtns);
        World.Scenes.Open("Ranking");
        Frame();
        Assert.True(top.isBuyBtns);
    }

    [Theory]
    [InlineData(99, -1, true, false)]
    [InlineData(150, -1, false, true)]
    [InlineData(100, 60, false, false)]
    public void TheGaugeRestsAfterATrade(int points, int wait, bool canAsk, bool canTrade)
    {
        Screen.hearts.UpdateHeartState(points, Now + wait);
        // At 99 points hearts can be asked for, and at 150 they can be traded. With 100 points and
        // 60 seconds to wait, neither is possible: the wait outranks the points.
        Assert.Equal((canAsk, canTrade), (Screen.hearts.isHeartRequest.Value, Screen.Object.Find("Trade")!.Get<Button>()!.IsInteractable));
        // The first two cases have a deadline in the past, so there is no rest whose end could be
        // tested.
        if (wait <= 0) return;
        ANetManager.Instance.RefreshUnixTimeStemp(Now + wait);
        World.Run(0.2f);
        // The end of the wait alone opens the asking again, though the last update spoke of 100
        // points and no new one has come.
        Assert.True(Screen.hearts.isHeartRequest.Value);
        // The town shows that there are hearts again, also when a film has ended the wait.
        Assert.Equal(0, PlayerInfo.Instance.starSquareNextHeartObtainTime);
    }

    [Theory]
    [InlineData(0.016f)]
    [InlineData(0.2f)]
    public void TheWheelStopsAtTheOffer(float frame)
    {
        var (isOver, fall) = (false, 0f);
        var wheel = Screen.AddPart(new StarSquareVendorRoulette()).Size(300, 240);
        wheel.StartRolling([.. VendorDataTable.GetRandomProduct(false, 5)], 4, () => isOver = true);
        // The wheel has five products and is told to stop at index 4, so child 4 is the offer. An
        // offset of 0 is its place.
        var offer = wheel.Object.Children[4].Get<UiBox>()!;
        // Gives the wheel at most 8 seconds. The time in fall starts again from 0 in each frame
        // that finds the offer below its place, so at the end it holds the time since the offer
        // last came from above.
        for (var time = 0f; time < 8 && !isOver; time += frame)
        {
            Frame(frame);
            // Measures only the last way down. Where the offer stops, it swings a little below its place.
            fall = offer.Offset.Y < 0 && !isOver ? 0 : fall + frame;
        }
        // The lower bound that follows is one frame less than 0.8, since the time is measured in
        // whole frames: 0.6 for frames of 0.2 seconds.
        Assert.True(isOver);
        // Its last way down from the top is slow all along.
        Assert.InRange(fall, 0.8f - frame, 1);
        // Leaves the swing a second to die down before the place is checked.
        World.Run(1);
        Assert.Equal(0, offer.Offset.Y, 0.01f);
    }

    /// <summary>The sound of the start clicks for the fast blueprints, and each of the slow ones by itself.</summary>
    [Fact]
    public void NothingIsHeardOfWhereTheWheelsSoundEnds()
    {
        const float frame = 1 / 60f;
        var wave = GameSounds.All().First(static source => source.Name == nameof(ESOUND_EFFECT.star_square_vendor_Roulette)).Make();
        // Finds the last sample louder than half the peak and starts the time at minus its
        // position in seconds. If that sample lies at 1.5 seconds, time begins at -1.5 and reaches
        // 0 when the last loud click of the sound is heard.
        var time = -Array.FindLastIndex(wave, sample => MathF.Abs(sample) > wave.Max() / 2) / (float)SoundSource.SampleRate;
        var ear = new Ear();
        Screen.AddPart(new StarSquareVendorRoulette()).Size(300, 240).StartRolling([.. VendorDataTable.GetRandomProduct(false, 5)], 4, static () => { });
        // Stops at the first separate click, so time is then the gap after the last click of the
        // sound. If none comes, time runs on to 1 and misses the range below.
        for (; time < 1 && !ear.Heard.Contains(nameof(ESOUND_EFFECT.star_square_vendor_click)); time += frame) Frame(frame);
        // Between the last two intervals of the sound and the steady ones after it.
        Assert.InRange(time, 0.2f, 0.32f);
    }

    [Theory]
    [InlineData(false, 300)]
    [InlineData(true, 300)]
    [InlineData(true, 0)]
    public void TheVendorSellsNobodyTheSameTwice(bool isOwned, int other)
    {
        var blueprint = VendorDataTable.GetRandomProduct(false, 1)[0];
        if (isOwned) PlayerInfo.Instance.inventory.ObtainBlueprint(blueprint);
        // The server offers the very blueprint that the player may own. The cost of another
        // pattern is the second parameter, and 0 means that there is no other to be had.
        new FakeServer().On((VendorProductInfo.Req _) => new VendorProductInfo.Ack { until = Now + 100, bpId = blueprint, aToken = 40, refreshCost = other });
        var offer = ContentInfo.Instance.vendor;
        (offer.disappearTime, offer.isRouletteTurn) = (Now + 100, true);
        var vendor = Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!;
        vendor.Set();
        // The blueprint's number is 0 until the server's answer has arrived. The shop is opened
        // after that, as its buttons depend on the offer.
        Until(() => offer.blueprintId != 0, "an offer");
        var shop = Screen.Object.GetBelow<StarSquareVendorUI>()!;
        shop.Set(vendor);
        Assert.Equal((!isOwned, other > 0), (shop.Object.Find("Buy")!.IsShown, shop.Object.Find("Another")!.IsShown));
        shop.Object.Find("No")!.Get<Button>()!.Click();
        // The vendor says goodbye, and doesn't ask players to come and see an offer that they have seen.
        var labels = shop.Object.AllBelow<Label>();
        Assert.Contains(labels, static label => label.Text == LanguageDataTable.GetUILanguage("vegabond_exit_01") || label.Text == LanguageDataTable.GetUILanguage("vegabond_exit_02"));
    }

    /// <summary>The time beside the vendor's sign and the price above a button can be clicked like the sign and the button themselves.</summary>
    [Fact]
    public void TheVendorsSignTellsThePriceOfWhatIsOnOffer()
    {
        // The first request gets the price 40 and a request for another pattern 55, so the price
        // on the sign shows which answer it was drawn from.
        new FakeServer().On((VendorProductInfo.Req request) =>
            new VendorProductInfo.Ack { until = Now + 100, bpId = VendorDataTable.GetRandomProduct(false, 1)[0], aToken = request.refresh == 0 ? 40 : 55 });
        var offer = ContentInfo.Instance.vendor;
        (offer.disappearTime, offer.isRouletteTurn) = (Now + 100, true);
        var vendor = Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!;
        vendor.Set();
        var way = Screen.Object.Find("To Vendor")!;
        Until(() => way.IsShown, "the vendor");
        Click(way.GetBelow<Label>()!);
        // The click on the text has started the way to the vendor: the stretch is being set up
        // again.
        Assert.False(Street.isSetSectionComplete);
        Until(static () => Street.isSetSectionComplete, "the way to him");
        Assert.Contains("40", Sign().Text);
        Click(Sign());
        var shop = Screen.Object.GetBelow<StarSquareVendorUI>()!;
        Assert.True(shop.Object.IsShown);
        offer.RefreshVendorProductInfo(static _ => { });
        Until(() => offer.price == 55, "another pattern");
        shop.OnExit();
        // The price changed while the shop was open. Once it is closed, the sign must show the new
        // one and not the 40 that it was made with.
        Assert.Contains("55", Sign().Text);

        // Looks the label up through the parent of the ruby, beside which it stands. It does so at
        // each call, so the text is the current one.
        Label Sign() => vendor.Object.Find("Ruby")!.Parent!.GetBelow<Label>()!;

        // Presses at the middle of the text on the screen instead of calling a button's Click, so
        // that the test notices when the text doesn't take the touch.
        void Click(Label text) => Hold(TutorialPlaces.PixelsOf(text.Box).Center, 0.05f);
    }

    /// <summary>Who still bargains at midnight is shown the next day's goods.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheVendorStaysWithGoodsThatWereShown(bool isBargaining)
    {
        // The end is worked out at each request. The first offer ends about Now + 100; one fetched
        // after the clock has moved to Now + 200 lasts until about Now + 300.
        new FakeServer().On((VendorProductInfo.Req _) => new VendorProductInfo.Ack { until = ANetManager.Instance.unixTimeStamp + 100, bpId = VendorDataTable.GetRandomProduct(false, 1)[0] });
        var offer = ContentInfo.Instance.vendor;
        (offer.disappearTime, offer.isRouletteTurn) = (Now + 100, true);
        var vendor = Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!;
        vendor.Set();
        var way = Screen.Object.Find("To Vendor")!;
        Until(() => way.IsShown, "the vendor");
        var shop = Screen.Object.GetBelow<StarSquareVendorUI>()!;
        shop.Set(vendor);
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 200);
        // Asking for other goods after the first offer has run out brings a new one, and the
        // vendor stays. Without it he is gone, and the button that leads to him disappears when
        // the shop is closed.
        if (isBargaining) offer.RefreshVendorProductInfo(static _ => { });
        World.Run(0.5f);
        Assert.Equal(isBargaining, offer.IsVendorAppear());
        shop.OnExit();
        World.Run(0.5f);
        Assert.Equal(isBargaining, way.IsShown);
    }

    /// <summary>The server refuses what was on offer yesterday, and the player reads why before the next goods are shown.</summary>
    [Theory]
    [InlineData("Buy")]
    [InlineData("Another")]
    public void ADealThatMidnightHasEndedIsExplained(string deal)
    {
        // The server's lambda reads this variable at each request, so setting it to 55 later
        // changes what the next goods cost.
        var price = 40;
        // Buying is refused outright. Of the requests for goods, those with refresh 1 are refused,
        // while the plain one that fetches the next day's offer is answered.
        new FakeServer().Refuse<BuyVendorProduct.Req>(ApiError.TooLate)
            .On((VendorProductInfo.Req _) => new VendorProductInfo.Ack { until = Now + 300, bpId = VendorDataTable.GetRandomProduct(false, 1)[0], aToken = price, refreshCost = 300 })
            .Refuse<VendorProductInfo.Req>(ApiError.TooLate, static request => request.refresh == 1);
        Possessions.Instance.Take(new SMonetary { t = 100, d = 1000 });
        var (offer, popup) = (ContentInfo.Instance.vendor, CommonUIInstance.instance.popup);
        (offer.disappearTime, offer.isRouletteTurn) = (Now + 100, true);
        var vendor = Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!;
        vendor.Set();
        Until(() => offer.price == price, "an offer");
        var shop = Screen.Object.GetBelow<StarSquareVendorUI>()!;
        shop.Set(vendor);
        // Ends the offer while the shop still shows it, as midnight would. The server's next goods
        // then get their new price.
        offer.disappearTime = Now - 1;
        price = 55;
        shop.Object.Find(deal)!.GetBelow<Button>()!.Click();
        Until(() => popup.IsOpen && popup.btnDoubleOk.Object.IsVisible, "the question");
        popup.btnDoubleOk.Click();
        Until(() => popup.text == InternalSystemLanguage.GetInternalSystemLanguage($"INTERNAL_NET_ERROR_MSG_{ApiError.TooLate}"), "the reason");
        // The old offer is still in place while the reason is on the screen. Closing the message
        // is what brings the next goods.
        Assert.Equal(40, offer.price);
        popup.btnSingleOk.Click();
        Until(() => offer.price == price, "the next goods");
    }

    [Fact]
    public void TheVendorsMusicPlaysOnWhileThePlayerGoesToHimAndEndsWithHisVisit()
    {
        new FakeServer().On((VendorProductInfo.Req _) => new VendorProductInfo.Ack { until = Now + 100, bpId = VendorDataTable.GetRandomProduct(false, 1)[0] });
        (ContentInfo.Instance.vendor.disappearTime, ContentInfo.Instance.vendor.isRouletteTurn) = (Now + 100, true);
        var vendor = Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!;
        vendor.Set();
        var way = Screen.Object.Find("To Vendor")!;
        Until(() => way.IsShown, "the vendor");
        // In the second round the player is already at the vendor's. Going there again sets up the
        // stretch anew, and the music must still be his afterwards.
        for (var i = 0; i < 2; i++)
        {
            way.Get<Button>()!.Click();
            Assert.False(Street.isSetSectionComplete);
            Until(static () => Street.isSetSectionComplete, "the way to him");
            Assert.Equal(ESOUND_BGM.StarSquareVendor, SoundManager.instance.currBgmType);
            World.Run(1.5f);
        }
        vendor.Leave();
        Assert.Equal(ESOUND_BGM.Main, SoundManager.instance.currBgmType);
    }

    [Fact]
    public void NobodyOfTheGameSharesAStretch()
    {
        var factory = new StarSquareNpcFactory();
        var (vendor, boss) = (factory.PresetNpc(EStarSquareNpcType.Vendor, 2), factory.PresetNpc(EStarSquareNpcType.WorldBoss, 2));
        // Both are asked for with the same number, 2, and must still get different stretches.
        // Creating the figures for the boss's stretch then brings the boss without the vendor.
        Assert.NotEqual(vendor!.Section, boss!.Section);
        factory.CreateNpc(boss.Section);
        Assert.True(factory.ContainEnterNpcType(EStarSquareNpcType.WorldBoss) && !factory.ContainEnterNpcType(EStarSquareNpcType.Vendor));
    }

    /// <summary>
    /// The percentage counts from the top, so a low one is a good place: 10 is a Legend and 100 is
    /// Bad. The last value is the amount of the first reward for boss 1.
    /// </summary>
    [Theory]
    [InlineData(10, EWorldBossGradeType.Legend, 30)]
    [InlineData(20.5f, EWorldBossGradeType.Master, 15)]
    [InlineData(100, EWorldBossGradeType.Bad, 1000)]
    public void ThePlaceAmongAllDecidesWhatTheBossLeaves(float percent, EWorldBossGradeType grade, int first)
    {
        Assert.Equal(grade, WorldBossDataTable.ConvertPercentageToGradeType(percent));
        Assert.Equal(first, WorldBossDataTable.GetWorldBossGradeReward(1, grade)[0].giftValue);
    }

    [Fact]
    public void TheBossTakesOnWhoHasAHeart()
    {
        ContentInfo.Instance.worldBoss.schedule = new SSchedule { fr = 5, to = Now + 100 };
        var boss = Screen.Object.Find("Bars")!.GetBelow<StarSquareWorldBoss>()!;
        boss.Set();
        var way = Screen.Object.Find("To WorldBoss")!;
        Until(() => way.IsShown, "the boss");
        var board = Screen.Object.GetBelow<StarSquareWorldBossUI>()!;
        board.Set(boss);
        var fight = board.Object.Find("Fight")!.Get<Button>()!;
        fight.Click();
        // The first click comes without a heart. It must not use up the button, because the player
        // may get a heart and try again.
        Assert.True(fight.IsInteractable);
        Possessions.Instance.Take(new SMonetary { h = 1 });
        World.Run(1);
        fight.Click();
        Until(static () => PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.WorldBoss, "the fight");
        // The key is the one in the server's answer to the begin request, which shows that the
        // fight was granted and not just assumed.
        Assert.Equal("key", PlayerInfo.Instance.puzzle.beginKey);
    }

    [Fact]
    public void WhoLeavesBeforeTheBossHasPaidIsPaidAllTheSame()
    {
        new FakeServer().On((WorldBossReward.Req _) => new WorldBossReward.Ack { reward = [new() { obtains = [new(EPresentType.RUBY, 7)] }] });
        ContentInfo.Instance.worldBoss.isWorldBossReward = true;
        Screen.Object.Find("Bars")!.GetBelow<StarSquareWorldBoss>()!.Set();
        // Leaves at once, without waiting for the reward that Set has asked for. The answer
        // arrives when the boss's scene is gone, and the rubies must be booked all the same.
        World.Scenes.Open("Ranking");
        Until(static () => Possessions.Instance.Money.BalanceOf(EPresentType.RUBY) == 7, "the rubies");
    }

    /// <summary>If the fight is refused, the boss can be found again on its stretch, but not once its time is over.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(100, false)]
    public void TheBossComesBackAsLongAsItsTimeLasts(int later, bool isBack)
    {
        ContentInfo.Instance.worldBoss.schedule = new SSchedule { fr = 5, to = Now + 100 };
        var boss = Screen.Object.Find("Bars")!.GetBelow<StarSquareWorldBoss>()!;
        boss.Set();
        var way = Screen.Object.Find("To WorldBoss")!;
        Until(() => way.IsShown, "the boss");
        // With 100 the clock stands exactly on the Now + 100 of the schedule, which already counts
        // as over.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + later);
        boss.Leave();
        Assert.False(IsThere());
        // Sets up one stretch after another until the boss is found. Any stops there, so the
        // factory keeps the figures of that stretch.
        Assert.Equal(isBack, Enumerable.Range(0, Street.SectionCount).Any(section =>
        {
            Street.npcFactory.CreateNpc(section);
            return IsThere();
        }));
        Assert.Equal(isBack, way.IsShown);

        static bool IsThere() => Street.npcFactory.ContainEnterNpcType(EStarSquareNpcType.WorldBoss);
    }

    /// <summary>Waits until everybody is dressed.</summary>
    private void Meet()
    {
        // The scene counts as loaded before the other dancers have their clothes. The extra frame
        // afterwards lets the screen catch up with them.
        Until(() => World.Single<Arrivals>().AreOver, "the others");
        Frame();
    }

    /// <summary>
    /// Presses, lets the time pass and releases; the last frame makes the game notice the release.
    /// With 0.05 seconds it serves as a click.
    /// </summary>
    private void Hold(Vector2 pixel, float seconds)
    {
        World.Input.ReportDown(pixel);
        World.Run(seconds);
        World.Input.ReportUp(pixel);
        Frame();
    }
}
