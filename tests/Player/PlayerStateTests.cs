/*
 * Checks how the game keeps hearts, money, clothes, missions, levels and what it knows of other
 * players, with a fake server. A test puts a state into the game's singletons, says with server.On
 * how a request is answered, acts, and often lets frames pass with World.Run or Until before it
 * compares. Many tests set the server's time by hand through RefreshUnixTimeStemp, because hearts,
 * rentals and films are reckoned by it. Where the order of answers matters, server.Late holds one
 * back until the test completes its task.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The player's belongings, actions and tasks.</summary>
public sealed class PlayerStateTests : GameFixture
{
    private readonly FakeServer server;

    /// <summary>
    /// The server is made in the body, and so after the constructor of GameFixture, while a field
    /// initialiser would run before it. As xUnit creates an instance of the class for each test, no
    /// answers or calls are carried over.
    /// </summary>
    public PlayerStateTests() => server = new FakeServer();

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SInventory Inventory => Player.inventory;

    /// <summary>
    /// The first list of a receipt is paid, the second gained: 50 - 20 = 30 and 1000 + 100 = 1100.
    /// The mission stands at 100, so the balance of 1000 that Take sets doesn't count for it, and
    /// the gain counts once.
    /// </summary>
    [Fact]
    public void WhatIsEarnedAndSpentCountsForMissionsOnce()
    {
        Player.avatar.Setup(new SAvatarInfo { nick = "별" });
        Player.timeQuest.Take([new STimeMission { tmsId = 1, tmsState = [new STimeMissionState(1, MissionOf(EMissionType.ObtainDen), 500, 0)] }]);
        Possessions.Instance.Take(new SMonetary { d = 1000, t = 50 });
        Possessions.Instance.Book(new Receipt([new(EPresentType.RUBY, 20)], [new(EPresentType.DEN, 100)]));
        Assert.Equal((1100, 30, 100), (Player.monetary.d, Player.monetary.t, Player.timeQuest.timeMission[0].curr));
    }

    [Fact]
    public void HeartsComeBackByTheServersClockWhoeverLooks()
    {
        Player.avatar.Setup(new SAvatarInfo { nick = "별" });
        ANetManager.Instance.RefreshUnixTimeStemp(10_000);
        Possessions.Instance.Take(new SMonetary { h = 0, hMax = 3, hRemain = 100 });
        // The first heart is due at 10,000 + 100. One second earlier there is none, and 1200
        // seconds later there are two. At the last moment 1 + 5 hearts would have come back, but
        // hMax stops them at 3. The moments must be run through in this order, since each moves
        // the same clock on.
        int[] moments = [10_099, 10_100, 10_100 + 1200, 10_100 + 5 * 1200];
        Assert.Equal([0, 1, 2, 3], moments.Select(static moment =>
        {
            ANetManager.Instance.RefreshUnixTimeStemp(moment);
            return Player.monetary.h;
        }));
        // While all hearts are there, nothing is counted. The time to the next heart begins when one is spent.
        Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.HEART, 1)));
        // The heart is spent 6000 seconds after the first one came back, and the next is still a
        // full 1200 seconds away. Time that passed with all hearts there isn't credited.
        Assert.Equal((2, 1200), (Player.monetary.h, Possessions.Instance.SecondsToNextHeart));
    }

    /// <summary>The owner of a server may set its clock back by hours. Players must not lose hearts by that, nor wait hours longer for the next film.</summary>
    [Fact]
    public void AClockThatIsSetBackTakesNothing()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(100_000);
        Possessions.Instance.Take(new SMonetary { h = 5, hMax = 5 });
        AdsManager.instance.advState = [new SAdvState((int)EAdsKey.FREE_DUEL, 100_900)];
        AdsManager.instance.Init();
        var film = AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_DUEL)!;
        Assert.True(film.isTimer);
        // Nine hours back is 67,600, so the film's end at 100,900 is now 33,300 seconds away
        // instead of 900. The timer must be dropped rather than run that long, and the heart that
        // is spent next must need one interval only.
        ANetManager.Instance.RefreshUnixTimeStemp(100_000 - 9 * 3600);
        Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.HEART, 1)));
        film.IsActive = true;
        World.Run(0.1f);
        Assert.Equal((4, SMonetary.SecondsForHeart, false), (Player.monetary.h, Possessions.Instance.SecondsToNextHeart, film.isTimer));
    }

    /// <summary>When VIP ends, the game doesn't ask the server for the hearts, but counts them in the same way.</summary>
    [Fact]
    public void HeartsThatCameBackWhileVipLastedStay()
    {
        const int now = 10_000;
        ANetManager.Instance.RefreshUnixTimeStemp(now);
        // VIP lasts for exactly four more intervals, and the next heart is one interval away, so 8
        // + 4 = 12 hearts are there when it ends. The limit then falls from 15 to 10. The 12 are
        // neither cut down to it nor do they grow, whether three or six days have passed.
        Player.vip = now + 4 * SMonetary.SecondsForHeart;
        Possessions.Instance.Take(new SMonetary { h = 8, hMax = 15, hRemain = SMonetary.SecondsForHeart });
        foreach (var days in (int[])[3, 6])
        {
            ANetManager.Instance.RefreshUnixTimeStemp(now + days * GameConfiguration.DAY_FOR_SEC);
            Assert.Equal((12, 10), (Player.monetary.h, Player.monetary.hMax));
        }
        // The clock was ahead, so VIP had only seemed to end.
        ANetManager.Instance.RefreshUnixTimeStemp(now);
        Assert.Equal(15, Player.monetary.hMax);
    }

    /// <summary>The server sends a balance without the heart that it has just taken, while the game hasn't booked that yet.</summary>
    [Fact]
    public void WhatIsBookedWhileTheBalanceIsFetchedCountsOnce()
    {
        var (begun, isFetched) = (new TaskCompletionSource(), false);
        ANetManager.Instance.playerSession.token = "token";
        server.Late = (FReq.PathOf(typeof(PuzzleNormalStageBegin.Req)), begun.Task);
        server.On((PuzzleNormalStageBegin.Req _) => new PuzzleNormalStageBegin.Ack())
            .On((GetPlayerBalance.Req _) => new GetPlayerBalance.Ack { balance = new SMonetary { h = 4, hMax = 5, hRemain = 600 } });
        Possessions.Instance.Take(new SMonetary { h = 5, hMax = 5 });
        (server.Headers[ApiHeaders.Changes], server.Headers[ApiHeaders.ChangesBefore]) = ("8", "7");
        ANetManager.PuzzleStart(1, 0, static _ => { });
        // Between the two requests, ChangesBefore goes from 7 to 8, the number of the change that
        // beginning the stage has made. The balance of 4 therefore already lacks that heart. It
        // arrives first, as the other answer waits for begun. Booking the heart again afterwards
        // would leave 3.
        server.Headers[ApiHeaders.ChangesBefore] = "8";
        ANetManager.GetPlayerBalance(() => isFetched = true);
        World.Run(0.2f);
        begun.SetResult();
        Until(() => isFetched && !ANetManager.Instance.isWaiting, "both answers");
        Assert.Equal(4, Player.monetary.h);
    }

    /// <summary>Hearts are counted from the moment at which the server answered, since the machine may sleep while the answer is on its way.</summary>
    [Fact]
    public void HeartsComeBackFromTheMomentOfTheAnswer()
    {
        var (slept, isFetched) = (new TaskCompletionSource(), false);
        ANetManager.Instance.playerSession.token = "token";
        server.Headers[ApiHeaders.UnixTs] = "1000000000";
        server.Late = (FReq.PathOf(typeof(GetPlayerBalance.Req)), slept.Task);
        server.On((GetPlayerBalance.Req _) => new GetPlayerBalance.Ack { balance = new SMonetary { h = 1, hMax = 5, hRemain = SMonetary.SecondsForHeart } });
        ANetManager.GetPlayerBalance(() => isFetched = true);
        World.Run(0.2f);
        // The clock skips two intervals while the answer is held back. It was given with 1 heart
        // and a full interval to the next, so 1 + 2 = 3 are there on arrival. Counting from the
        // arrival would give 1.
        World.Clock.Skip(2 * SMonetary.SecondsForHeart);
        slept.SetResult();
        Until(() => isFetched, "the answer");
        Assert.Equal(3, Player.monetary.h);
    }

    [Fact]
    public void RentedPartsGoBackAndOwnedOnesNever()
    {
        const int owned = 10300040, rented = 10300201;
        ANetManager.Instance.RefreshUnixTimeStemp(1000);
        // One garment is both owned and rented. Owning wins, so it doesn't count as rented, even
        // after AddRentCloth. For the other, the 50 seconds are added to the end of the rental,
        // 1100 + 50 = 1150, and not to the present time of 1000.
        Inventory.SetClothes([owned], [new SClothRentInfo(rented, 1100), new SClothRentInfo(owned, 1100)]);
        Inventory.AddRentCloth(owned, 50);
        Inventory.AddRentCloth(rented, 50);
        Assert.Equal((false, true, 1150), (Inventory.IsRentCloth(owned), Inventory.TryIsRentCloth(rented, out var until), until));

        Inventory.ObtainBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(rented));
        Player.avatar.Setup(new SAvatarInfo { nick = "별", j = rented });
        // The answer writes the request into the nickname, so the test can read there what was
        // asked. "j0" means one single change: slot j, where the rented garment was worn, is
        // emptied with the number 0.
        server.On((PutOnClothes.Req request) => new PutOnClothes.Ack { avatar = new SAvatarInfo { nick = string.Join(' ', request.putOn.Select(static put => $"{put.parts}{put.clothId}")) } });
        Inventory.RemoveRentCloth(rented);
        World.Run(0.1f);
        Assert.Equal(("j0", owned), (Player.avatar.GetNickname(), Assert.Single(Inventory.parts)));
        // The player doesn't have the garment any more, so its blueprint can be used.
        Assert.Equal(0, Assert.Single(Inventory.blueprint).hasCloth);
    }

    /// <summary>The way to the tailor is offered while a room is free, and there is something to sew in it.</summary>
    [Fact]
    public void WhatIsInTheMakingIsntSewnTwice()
    {
        var plan = TailorShopDataTable.ConvertPartsIdToBpId(20300301);
        Possessions.Instance.Take(new SMonetary { d = 50_000 });
        Inventory.SetFabric(new SFabric(900, 900, 900), 9);
        Inventory.ObtainBlueprint(plan);
        Assert.True(Inventory.isAssemblyPossibleBlueprint);
        // The only blueprint is now being sewn, so nothing is left to offer, although it was
        // possible a moment ago.
        Inventory.BlueprintAssembly(3, plan, 1000);
        Assert.False(Inventory.isAssemblyPossibleBlueprint);
    }

    [Fact]
    public void PlayersWhoAreAskedForTogetherComeTogetherAndAFailedQuestionHoldsNobody()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(1000);
        Player.playerSN = 7;
        server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack
        {
            others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, avatar = new SAvatarInfo { nick = $"P{sn}" } }),
        });
        List<string> heard = [];
        // Both questions are put before a frame has passed, and player 2 is in both. One request
        // has to serve them, and the callbacks run in the order of the questions. The list keeps
        // its order too, with the player's own number 7 in it.
        OtherInfo.instance.GetOtherInfo([1, 7, 2], others => heard.Add(string.Join(' ', others.Select(static other => other.sn))));
        OtherInfo.instance.GetOtherInfo(2, other => heard.Add(other.avatar.nick));
        World.Run(0.1f);
        Assert.Equal(["1 7 2", "P2"], heard);
        Assert.Equal("user/others", server.Asked);

        // Even if a refusal leads the player elsewhere, the callers get an answer.
        server.Refuse<GetOtherInfo.Req>(-101);
        // Player 3 isn't known yet, so this needs a request, which is refused. The callback still
        // gets an entry with the number that was asked for, so that no caller waits forever.
        OtherInfo.instance.GetOtherInfo(3, other => heard.Add($"{other.sn}"));
        World.Run(0.1f);
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        Assert.Equal("3", heard[^1]);
        // What is known of player 1 dates from 1000 and is 182 seconds old now, and Unload drops
        // it.
        ANetManager.Instance.RefreshUnixTimeStemp(1182);
        OtherInfo.instance.Unload();
        Assert.False(OtherInfo.instance.IsOtherInfoContain(1));
    }

    /// <summary>A whole list blocks the screen until its players are known. Single rows fetch theirs while the player scrolls on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAWholeListHoldsThePlayerUp(bool isList)
    {
        server.On((GetOtherInfo.Req _) => new GetOtherInfo.Ack());
        var ui = CommonUIInstance.instance;
        if (isList) OtherInfo.instance.RequestPreloadOtherInfos([1, 2], false, null);
        else OtherInfo.instance.GetOtherInfo(1, null);
        // Compared before any frame runs, so the block must be there as soon as the list is asked
        // for, and not only when the request is sent or answered.
        Assert.Equal(isList, ui.IsTouchBlocked);
    }

    /// <summary>An inbox can have more senders than a server tells of at once.</summary>
    [Fact]
    public void ManyPlayersAreAskedForInParts()
    {
        List<int> counts = [];
        var isKnown = false;
        server.On((GetOtherInfo.Req request) =>
        {
            counts.Add(request.snList.Count);
            return new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, avatar = new SAvatarInfo { nick = $"P{sn}" } }) };
        });
        // The numbers 1000 to 1449 go out as 200 + 200 + 50. The callback looks for the first and
        // the last of them, so running it after the first part alone wouldn't set isKnown.
        OtherInfo.instance.RequestPreloadOtherInfos([.. Enumerable.Range(1000, 450).Select(static sn => (long)sn)], false,
            () => isKnown = OtherInfo.instance.IsOtherInfoContain(1000) && OtherInfo.instance.IsOtherInfoContain(1449));
        Until(() => isKnown, "all of them");
        Assert.Equal([200, 200, 50], counts);
    }

    /// <summary>A friend may have changed clothes between two matches.</summary>
    [Fact]
    public void OnlyANewLookNeedsNewPictures()
    {
        var look = new SAvatarInfo { nick = "별", h = 1 };
        server.On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new SOtherInfo { sn = 1, avatar = look }] });
        List<string> forgotten = [];
        OtherInfo.instance.Forgotten += forgotten.Add;
        // Each row gives hair, experience and how often Forgotten has been raised so far. The
        // first load and a change of experience alone raise nothing, and the new hair raises it
        // once. The server answers with the same variable look, so changing it here changes the
        // next answer.
        foreach (var (hair, exp, drops) in (ReadOnlySpan<(int, int, int)>)[(1, 0, 0), (1, 50, 0), (2, 50, 1), (2, 60, 1)])
        {
            (look.h, look.exp) = (hair, exp);
            OtherInfo.instance.RequestUnconditionalLoadOtherInfos([1], true, null);
            World.Run(0.1f);
            Assert.Equal((exp, drops), (OtherInfo.instance.GetDirectOtherInfo(1).avatar.exp, forgotten.Count));
        }
    }

    /// <param name="before">The level that was shown last.</param>
    /// <param name="settled">The level in the server's answer.</param>
    /// <param name="den">The reward in the server's answer.</param>
    /// <param name="isShown">Whether the level is celebrated.</param>
    [Theory]
    [InlineData(0, 3, 0, false)]
    [InlineData(0, 3, 10, true)]
    [InlineData(2, 3, 0, true)]
    [InlineData(3, 3, 0, false)]
    public void ANewLevelIsCelebratedBeforeAnybodyGoesOn(int before, int settled, int den, bool isShown)
    {
        ANetManager.Instance.playerSession.token = "token";
        server.On((LevelInquiry.Req _) => new LevelInquiry.Ack { lvl = settled, obtains = den > 0 ? [new(1, den, 0)] : [] });
        World.Run(0.1f);
        Player.playerOldLv = before;
        Player.avatar.SetExp(LevelDataTable.GetNeedExpFromUserLevel(3));
        var calls = 0;
        // Asked twice before the answer comes, and both callbacks must wait for the same
        // celebration. The level is stored in playerOldLv as soon as it is settled, even while the
        // celebration still runs.
        PlayerLevelManager.LevelUpCheck(() => calls++);
        PlayerLevelManager.LevelUpCheck(() => calls++);
        World.Run(0.2f);
        Assert.Equal((isShown ? 0 : 2, settled), (calls, Player.playerOldLv));
        World.Run(3);
        CommonUIInstance.instance.obtainWindow.OnExit();
        World.Run(0.2f);
        Assert.Equal(2, calls);

        // The level has been shown, so the callback runs at once, without a frame. In all three
        // checks together, the server is asked only once.
        PlayerLevelManager.LevelUpCheck(() => calls++);
        Assert.Equal((3, 1), (calls, server.Calls.Count(static call => call.Address.EndsWith("lvlUp"))));
    }

    [Fact]
    public void NothingOfAPlayerIsLeftForTheNext()
    {
        Player.playerSN = 1;
        Player.avatar.Setup(new SAvatarInfo { nick = "별", x = 34100001 });
        Possessions.Instance.Take(new SMonetary { voucher = 5 });
        (Player.vip, Player.starSquareNextHeartObtainTime) = (long.MaxValue, 5);
        Inventory.SetClothes([10300040], [new SClothRentInfo(10300201, 5)]);
        Inventory.ObtainParts(10300041);
        Inventory.motions.Add(34100001);
        Player.friend.friendSNs.Add(2);
        // Everything set above must be gone after this, including the mark for new parts. When
        // player 1 comes back and owns 10300041 again, the garment counts as new once more, so
        // that mark belongs to the player and outlives the reset.
        Player.Initialized();
        Assert.False(Player.friend.IsFriend(2));
        Assert.Equal((0, "", 0, 0, 0), (Player.playerSN, Player.avatar.GetNickname(), Player.monetary.voucher, Player.vip, Player.BenefitPuzzleAddMove()));
        Assert.Equal((0, 0, 0, false), (Inventory.parts.Count, Inventory.motions.Count, Inventory.rentInfoDic.Count, Inventory.isNewObtainParts));
        Player.playerSN = 1;
        Inventory.SetClothes([10300041], []);
        Assert.True(Inventory.IsNewObtainInventory(10300041));
    }

    /// <summary>It ended while its owner was away.</summary>
    [Fact]
    public void AnEndedRentalIsNothingNew()
    {
        const int rented = 10300201, dance = 34100001;
        Player.playerSN = 1;
        Inventory.AddRentCloth(rented, 1000);
        Inventory.ObtainMotion(dance);
        // First the rental is still in the list, and both are new. Then the list comes without it,
        // and its mark goes, while that of the dance stays, because clothes say nothing about
        // motions.
        foreach (var lasts in (bool[])[true, false])
        {
            Inventory.SetClothes([], lasts ? [new SClothRentInfo(rented, 1000)] : []);
            Assert.Equal((lasts, true), (Inventory.IsNewObtainInventory(rented), Inventory.IsNewObtainInventory(dance)));
        }
    }

    /// <summary>
    /// Takes the first mission of the kind from the game's table, so that no test depends on a
    /// fixed number.
    /// </summary>
    private static int MissionOf(EMissionType type) =>
        QuestMissionDataTable.instance.tableQuestMission.Find(row => row.missionType == (int)type).missionID;
}
