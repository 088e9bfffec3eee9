/*
 * Runs game commands against a FakeServer and checks what they book for the player, what they send
 * and what they hold back. The constructor gives each test a named player with 5 hearts and 100
 * den, from which the expected sums follow. A command sends its request, World.Run lets the answer
 * arrive, and the assertions then read the shared PlayerInfo or the server's recorded calls.
 * Further tests cover the launcher check, the fetching of mail and the error reports.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The bookings that commands make before they call back.</summary>
public sealed class CommandTests : GameFixture
{
    private readonly FakeServer server;

    public CommandTests()
    {
        server = new FakeServer();
        // The name matters: rewards aren't booked for a player without one, and error reports
        // carry it.
        Player.avatar.Setup(new SAvatarInfo { nick = "별" });
        Possessions.Instance.Take(new SMonetary { h = 5, d = 100 });
    }

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>The player's hearts before, during and after a play that is won. Negative ones are endless.</summary>
    [Theory]
    [InlineData(5, 0, 4, 5)]
    [InlineData(0, 1, 0, 0)]
    [InlineData(5, 1, 5, 5)]
    [InlineData(-1, 0, -1, -1)]
    public void AWonPlayGivesBackTheHeartThatItCost(int hearts, int advert, int during, int after)
    {
        Possessions.Instance.Take(new SMonetary { h = hearts, d = 100 });
        server.On((PuzzleNormalStageBegin.Req _) => new PuzzleNormalStageBegin.Ack { beginKey = "key", easy = 2 });
        // The den is 1 only if the key from the begin request comes back. With 2 and 3 more, 100
        // becomes 106, so that sum also proves that the key was passed on.
        server.On((PuzzleNormalStageClear.Req request) => new PuzzleNormalStageClear.Ack { den = request.beginKey == "key" ? 1 : 0, denM = 2, denG = 3 });
        ANetManager.PuzzleStart(3, advert, static code => Assert.Equal(0, code));
        World.Run(0.1f);
        // With advert 0, the play costs a heart: 5 becomes 4, and winning makes it 5 again. With
        // advert 1 it costs none, so none comes back and 0 stays 0.
        Assert.Equal((during, 3, false), (Player.monetary.h, Player.puzzle.normal.stage, Player.puzzle.normal.easyMode));
        ANetManager.PuzzleClear(1, 1, static (code, _) => Assert.Equal(0, code));
        World.Run(0.1f);
        Assert.Equal((after, 106), (Player.monetary.h, Player.monetary.d));
    }

    /// <summary>Otherwise the battle path would show rewards that the server doesn't give.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-200, false)]
    public void BombsCountOnlyIfTheServerHasCountedThem(int code, bool isCounted)
    {
        server.Refuse<AddSeasonPathMissionCount.Req>(code);
        // The new state goes into the dictionary and into path, so the assertion at the end reads
        // the very object that the command changes.
        var path = Player.seasonPath.seasonPathInfoDic[(int)ESeasonPathType.BattleRoyal] = new SSeasonPathState();
        // Each battle begins to count anew, since the bombs of the one before were sent already.
        foreach (var bombs in (int[])[3, 10])
        {
            Player.seasonPath.AddBattlePathBombMissionInit();
            Player.seasonPath.AddBattlePathBombMission(EMissionType.UseRocketBomb, bombs);
        }
        Player.seasonPath.SendBattlePathBombMission();
        World.Run(1);
        if (!isCounted) CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        // The count is 10 and not 13, because the second Init drops the 3 bombs of the first
        // battle.
        Assert.Equal(isCounted, path.ms.Exists(static step => step.curr == 10));
    }

    [Fact]
    public void WhatTheGameCannotCountTheServerTells()
    {
        // The game has no booking of its own for this gift type, so it asks the server for the
        // whole balance. The answer replaces the 100 den instead of being added to them.
        const int unknown = 19;
        ANetManager.Instance.playerSession.token = "token";
        server.On((GetPlayerBalance.Req _) => new GetPlayerBalance.Ack { balance = new SMonetary { d = 77 } });
        Possessions.Instance.Book([new(unknown, 1, 0)]);
        World.Run(0.1f);
        Assert.Equal(77, Player.monetary.d);
    }

    [Fact]
    public void RewardsReachThePlayerOnceThereIsAName()
    {
        // Each entry is a gift type and an amount. Type 1 adds 10 to the 100 den, type 3 adds 1 to
        // the 5 hearts, and types 6, 21, 8 and 5 raise tickets, the second puzzle item, fashion
        // points and experience from 0.
        List<SObtain> rewards = [new(1, 10), new(3, 1), new(6, 2), new(21, 4), new(8, 7), new(5, 30)];
        Possessions.Instance.Book(rewards);
        Assert.Equal((110, 6, 2, 4), (Player.monetary.d, Player.monetary.h, Player.inventory.eventTicket, Player.monetary.gItems[1]));
        Assert.Equal((7, 30), (Player.avatar.GetFashionPoint(), Player.avatar.avatarInfo_.exp));

        // Fixes the game's clock, as player.vip holds the moment when VIP ends: 1000 + 50 + 20 =
        // 1070.
        ANetManager.Instance.RefreshUnixTimeStemp(1000);
        Possessions.Instance.Book([new(80, 50, 0), new(80, 20, 0)]);
        // VIP time that comes while some is left is added to it, and ends with its last second.
        Assert.Equal((1070, true), (Player.vip, Player.IsBenefitType(EBenefitDataType.Vip)));
        ANetManager.Instance.RefreshUnixTimeStemp(1070);
        Assert.Equal((false, 0), (Player.IsBenefitType(EBenefitDataType.Vip), Player.BenefitHeartAddMax()));

        // Takes the name away; the same rewards now change nothing, or there would be 120 den.
        Player.avatar.Setup(default);
        Possessions.Instance.Book(rewards);
        Assert.Equal(110, Player.monetary.d);
    }

    [Fact]
    public void WhatWasPaidStandsApartFromWhatWasMade()
    {
        Player.inventory.instantComplete = 1;
        // The entry of type 18 is the price, although it comes in the middle of the rewards. The
        // command must take it out and keep the order of the others.
        server.On((AssemblyInstantFinish.Req _) => new AssemblyInstantFinish.Ack { obtains = [new(10, 7, 0), new(18, 1, 0), new(2, 5, 0)] });
        (SObtain Paid, List<SObtain>? Made) result = default;
        ANetManager.BlueprintAssemblyInstantFinish(1, 2, (_, paid, made) => result = (paid, made));
        World.Run(0.1f);
        Assert.Equal(new SObtain(18, 1), result.Paid);
        Assert.Equal([10, 2], result.Made!.Select(static reward => reward.giftType));
    }

    [Fact]
    public void WhatCantBeAskedIsNotSent()
    {
        // Fails the test if a command calls back although it had nothing to send.
        static void Never() => Assert.Fail();
        ANetManager.UsePuzzleItem(EPuzzlePlayType.PvP1_1, 1, "", EPuzzleItemType.Glove, static _ => Never());
        ANetManager.UsePuzzleItem(EPuzzlePlayType.Normal, 1, "", (EPuzzleItemType)3, static _ => Never());
        ANetManager.BuyPuzzleItem((EPuzzleItemType)3, 1, 600, static _ => Never());
        NetHelper.SendFriendPresent([], null);
        // The step is already the saved one, so saving it again needs no request.
        Player.tutorial = new STutorialState((int)ETutorialNumbering.GradePromotion);
        NetHelper.TutorialSave(ETutorialNumbering.GradePromotion, Never);
        var isBack = false;
        // Unlike the commands above, this one must call back, with null in place of an answer, so
        // that its caller can go on.
        ANetManager.PutOnClothes([], answer => isBack = answer == null);
        World.Run(0.1f);
        Assert.True(isBack);
        Assert.Empty(server.Calls);
    }

    [Fact]
    public void ALauncherCheckLeadsToTheServerThatItNames()
    {
        server.On((LauncherCheck.Req _) => new LauncherCheck.Ack { apiTarget = "http://dev.example", assetUrl = "http://assets" });
        ANetManager.LauncherCheck(31, "1", static (_, _) => { });
        World.Run(0.1f);
        Assert.Equal(("http://dev.example", "http://assets", true), (ANetManager.REMOTE_URI, ANetManager.Instance.playerSession.assetUrl, GameConfiguration.GetIsDevConfig()));
        // After a refusal, the address from the earlier check must not stay in use; the game
        // returns to its gateway.
        server.Refuse<LauncherCheck.Req>(-200);
        ANetManager.LauncherCheck(31, "1", static (_, _) => { });
        World.Run(0.1f);
        Assert.Equal(ANetManager.Instance.gateway, ANetManager.REMOTE_URI);
    }

    [Fact]
    public void MailIsFetchedAgainOnlyAfterAWhile()
    {
        server.On((GetMailInfo.Req _) => new GetMailInfo.Ack { mails = [new() { category = "g" }, new() { category = "h" }] });
        NetHelper.RequestInboxList("a", null);
        World.Run(1);
        NetHelper.RequestInboxList("h", null);
        World.Run(1);
        // The second request came too early to be sent. It is served from the two mails already
        // fetched, of which one has category h.
        Assert.Equal((1, 1), (server.Calls.Count, Player.mail.mailInfoSort.Count));
        World.Run(20);
        NetHelper.RequestInboxList("h", null);
        Assert.Equal(2, server.Calls.Count);
    }

    [Fact]
    public void OnlyErrorsAreReportedAndOnlyTheFirst()
    {
        List<string> lines = [];
        // Gives the player an id that must not turn up in any report.
        UserAuth.Instance.guestAuth.SetNewGuestId("secret");
        UserAuth.Instance.SetCurAuthTarget(AuthTarget.Guest);
        LogReporter.instance.upload = (_, line) =>
        {
            // Reports may be uploaded from another thread, so adding to the list is guarded.
            lock (lines) lines.Add(line);
            return Task.CompletedTask;
        };
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        Log.Warning("careful");
        // More errors than are reported: of these 60, the first 50 get through. Each names the
        // home folder, which the report must hide.
        for (var i = 0; i < 60; i++) Log.Error($"fault {i} in {home}");
        Until(() => lines.Count >= 50, "the reports");
        // Leaves time for a 51st report to show up, if one were sent.
        World.Run(0.1f);
        Assert.Equal(50, lines.Count);
        Assert.All(lines, static line => Assert.Equal("별", line.Split('|')[1]));
        // Tests that run at the same time may have reported errors, too.
        Assert.Contains(lines, line => line.Contains($"|fault 0 in {LogReporter.HideHome(home, home)}|"));
        Assert.DoesNotContain(lines, static line => line.Contains("secret") || line.Contains("careful"));
    }

    /// <summary>
    /// The home folder becomes ~ whatever the case of its letters, the direction of its slashes or
    /// a slash at its end. A home that is empty or just a root is left alone, since replacing "/"
    /// would spoil every path: "/x/y" stays as it is.
    /// </summary>
    [Theory]
    [InlineData("/home/ann", "No '/home/ann/x', nor /home/ann", "No '~/x', nor ~")]
    [InlineData("/Users/ann/", "at Board in /users/Ann/x.cs:line 3", "at Board in ~/x.cs:line 3")]
    [InlineData(@"C:\Users\민지", @"c:\users\민지\x, file:///C:/Users/민지/x", @"~\x, file:///~/x")]
    [InlineData("/", "/x/y", "/x/y")]
    [InlineData(@"C:\", @"C:\x", @"C:\x")]
    [InlineData("", "/x/y", "/x/y")]
    public void AReportDoesNotTellWhoseComputerItIs(string home, string text, string told) => Assert.Equal(told, LogReporter.HideHome(text, home));
}
