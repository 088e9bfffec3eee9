/*
 * Checks how ANetManager treats answers, refusals and outages, as the player and the calling code
 * experience them. FakeServer gives the answers, World.Run lets simulated time pass so that they
 * arrive, and callbacks note in heard what reached the caller. Most tests set up the server, send
 * a request, run the world, and then compare heard, the message box and the recorded calls. Read
 * stands for the player who closes a message, which often sets off the next attempt.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class RequestTests : GameFixture
{
    private readonly FakeServer server;
    private readonly List<string> heard = [];

    /// <summary>
    /// Creating the server also installs it as the transport of ANetManager, so no request of these
    /// tests leaves the process.
    /// </summary>
    public RequestTests() => server = new FakeServer();

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private static ANetManager Net => ANetManager.Instance;

    [Fact]
    public void HeadersOfAnAnswerAreTakenOverBeforeTheCaller()
    {
        server.On((SignIn.Req _) => new SignIn.Ack());
        server.Headers["Token"] = "t";
        server.Headers["Sn"] = "77";
        server.Headers["Unix-Ts"] = "1800000000";
        SignIn(() => heard.Add($"{Net.playerSession.token} {PlayerInfo.Instance.playerSN} {Net.unixTimeStamp}"));
        // The second answer lacks Token and Sn: the token stays, but the player's number falls
        // back to 0. Its time of -1 must be ignored.
        server.Headers.Clear();
        server.Headers["Unix-Ts"] = "-1";
        SignIn(() => heard.Add($"{Net.playerSession.token} {PlayerInfo.Instance.playerSN}"));
        // The server's clock has to go on even when game time stands still, so about ten seconds
        // are added to 1800000000.
        World.Clock.Scale = 0;
        World.Run(10);
        Assert.Equal(["t 77 1800000000", "t 0"], heard);
        Assert.InRange(Net.unixTimeStamp, 1_800_000_009, 1_800_000_011);
        Assert.Equal(["1 ", "2 t"], server.Calls.Select(static call => $"{call.Number} {call.Token}"));
    }

    /// <summary>The day ends at the server's midnight, which may be at any hour on this machine.</summary>
    [Fact]
    public void ADayEndsWhereTheServerStands()
    {
        server.On((SignIn.Req _) => new SignIn.Ack());
        (server.Headers["Unix-Ts"], server.Headers["Day-End"]) = ("1800000000", "1800004321");
        SignIn(static () => { });
        World.Run(1);
        Assert.Equal(1_800_004_321, Net.dayEnd);
        // Reaching the end of the day exactly already counts as the next day, so the end moves on
        // by 86400 seconds.
        Net.RefreshUnixTimeStemp(1_800_004_321);
        Assert.Equal(1_800_004_321 + 86400, Net.dayEnd);
    }

    [Fact]
    public void AnAnswerFromBeforeASleepDoesNotSetTheClockBack()
    {
        server.On((SignIn.Req _) => new SignIn.Ack()).Headers["Unix-Ts"] = "1800000000";
        SignIn(static () => { });
        World.Run(1);
        SignIn(static () => { });
        World.Clock.Skip(3600);
        World.Run(1);
        // Both answers named the same time, yet the 3600 skipped seconds and the two or so that
        // were run must all be counted.
        Assert.InRange(Net.unixTimeStamp, 1_800_003_601, 1_800_003_603);
    }

    [Fact]
    public void AnAccountThatIsBlockedTellsWhy()
    {
        server.Refuse<SignIn.Req>(ApiError.AccountBlocked);
        (server.Headers["Until"], server.Headers["Cause"]) = ("5", "욕설");
        SignIn(() => heard.Add(Net.accoundBlockCause + Net.accoundUnblockTime));
        Read();
        Assert.Equal(["욕설5"], heard);
    }

    /// <summary>
    /// 25 requests leave together when a player signs in. If the connection fails, the player gets one message for all of them, and none is
    /// lost.
    /// </summary>
    [Fact]
    public void OneOutageIsOneQuestionAndLosesNothing()
    {
        // The answer is set up already, but Outage comes first in FakeServer, so it is only used
        // once the outage ends.
        server.On((Attendance.Req _) => new Attendance.Ack()).Outage = "Timeout";
        for (var i = 0; i < 25; i++) ANetManager.Attendance((code, _) => heard.Add($"{code}"));
        World.Run(1);
        Assert.Contains("Timeout", Popup.text);
        Assert.Equal((25, 0), (server.Calls.Count, heard.Count));
        // Code that waits until all is booked has to wait for these requests, too.
        Assert.True(Net.isWaiting);

        server.Outage = null;
        Read();
        Assert.Equal(25, heard.Count);
        Assert.False(Popup.Object.IsShown);
        var numbers = server.Calls.Select(static call => call.Number);
        // The repeated requests keep their numbers and their order, so the second 25 calls match
        // the first 25.
        Assert.Equal([.. numbers.Take(25)], numbers.Skip(25));

        // Three outages in a row would start the game over. An answer in between begins the count anew.
        for (var outages = 0; outages < 2; outages++)
        {
            server.Outage = "Timeout";
            ANetManager.Attendance((code, _) => heard.Add($"{code}"));
            World.Run(1);
            server.Outage = null;
            Read();
        }
        // 25 answers from the first outage and one from each of the two later ones.
        Assert.Equal(27, heard.Count);
    }

    [Fact]
    public void AfterThreeOutagesInARowTheGameStartsOver()
    {
        server.Outage = "ConnectionError";
        Net.playerSession.token = "t";
        // Has invitations declined automatically, as while packs are opened. The new start has to end that.
        UIGameRoomInvitation.isInvitationAutoReject = true;
        ANetManager.Attendance((_, _) => heard.Add("answered"));
        // The first attempt and one after each of the first two messages make three calls. Closing
        // the third message sends nothing more; it leads to the launcher, and the caller is never
        // answered.
        Read();
        Read();
        Assert.True(Net.isOnline);
        Read();
        World.Run(5);
        Assert.Equal((false, 3, 0), (Net.isOnline, server.Calls.Count, heard.Count));
        Assert.Equal((ESCENE_TYPE.LAUNCHER, false), (CommonModulesInstance.instance.sceneType, UIGameRoomInvitation.isInvitationAutoReject));
    }

    [Theory]
    [InlineData("t", true)]
    [InlineData("", false)]
    public void OnlyASessionCanExpire(string token, bool isTold)
    {
        // Without a token there is no session to lose, so no message appears. The caller hears
        // nothing in either case.
        server.Refuse<Attendance.Req>(ApiError.SessionExpired);
        Net.playerSession.token = token;
        ANetManager.Attendance((_, _) => heard.Add("answered"));
        World.Run(1);
        Assert.Equal((isTold, 0), (Popup.IsOpen, heard.Count));
    }

    [Fact]
    public void AServerThatStartsAnewInterruptsNobody()
    {
        server.On((Attendance.Req _) => new Attendance.Ack()).Outage = ApiFault.Connection;
        ANetManager.Attendance((code, _) => heard.Add($"{code}"));
        // A failed connection is retried quietly for a while, unlike a timeout, which is reported
        // at once. The message is due somewhere between 15 and 25 seconds.
        World.Run(15);
        Assert.False(Popup.IsOpen);
        server.Outage = null;
        World.Run(2);
        Assert.Equal(["0"], heard);

        server.Outage = ApiFault.Connection;
        ANetManager.Attendance((code, _) => heard.Add($"{code}"));
        World.Run(25);
        Assert.True(Popup.IsOpen);
    }

    [Theory]
    [InlineData(ApiFault.Connection)]
    [InlineData(ApiFault.Timeout)]
    public void WhoGetsNoAnswerFromAFriendsServerReadsItsAddress(string fault)
    {
        Net.gateway = "http://192.168.0.7:4740";
        server.Outage = fault;
        ANetManager.Attendance((_, _) => heard.Add("answered"));
        for (var time = 0; time < 3; time++)
        {
            World.Run(25);
            Assert.Contains("(192.168.0.7:4740에서 응답이 없어요.", Popup.text);
            Read();
        }
    }

    [Fact]
    public void WhatFailsAsTheGameEndsSparesTheRest()
    {
        var answer = Task.Delay(50);
        server.Late = (FReq.PathOf(typeof(Attendance.Req)), answer);
        server.On((Attendance.Req _) => new Attendance.Ack());
        // The first action throws, yet the second must still run, and Finish may return only when
        // its late answer is there. The delay is real time, so a Finish that didn't wait would
        // return before it has passed.
        Net.Finish(static () => throw new InvalidOperationException(), static () => ANetManager.Attendance(static (_, _) => { }));
        Assert.True(answer.IsCompleted);
    }

    [Fact]
    public void TheOwnServerGetsTimeButNotForEver()
    {
        World.Single<OwnServer>().Address = Net.gateway;
        server.On((Attendance.Req _) => new Attendance.Ack()).Outage = ApiFault.Connection;
        ANetManager.Attendance((code, _) => heard.Add($"{code}"));
        // The own server is given more than 50 seconds, where others get at most 25. The second
        // round shows that the full time is granted again after a message. The outage ends just
        // before that message is closed, so the next attempt succeeds.
        for (var i = 0; i < 2; i++)
        {
            World.Run(50);
            Assert.False(Popup.IsOpen);
            World.Run(15);
            Assert.Contains("방화벽", Popup.text);
            if (i == 1) server.Outage = null;
            Read();
        }
        Assert.Equal(["0"], heard);
    }

    /// <summary>A proxy on another machine can't reach the servers on this one.</summary>
    [Theory]
    [InlineData("http://127.0.0.1:4740/attendance", false)]
    [InlineData("http://localhost:4740/attendance", false)]
    [InlineData("http://[::1]:4740/attendance", false)]
    [InlineData("http://192.168.0.7:4740/attendance", true)]
    public void OnlyOtherMachinesAreReachedThroughAProxy(string address, bool isOnTheWay) =>
        Assert.Equal(isOnTheWay, new OutsideProxy(new System.Net.WebProxy("http://127.0.0.1:9")).IsOnTheWayTo(address));

    [Theory]
    [InlineData("<html>")]
    [InlineData("null")]
    [InlineData("""{"obtains":null}""")]
    public void AnAnswerWithoutSenseIsNone(string body)
    {
        // The code says success, but the body can't be read as an answer or lacks a required
        // value, so it counts as a failure.
        server.Reply<Attendance.Req>(0, System.Text.Encoding.UTF8.GetBytes(body));
        ANetManager.Attendance((_, _) => heard.Add("answered"));
        World.Run(1);
        Assert.True(Popup.IsOpen);
        Assert.Empty(heard);
    }

    /// <summary>For each error code: whether the player is told, and whether the caller hears of it.</summary>
    [Theory]
    [InlineData(1000, false, false)]
    [InlineData(10101, false, true)]
    [InlineData(20201, true, true)]
    [InlineData(-800, true, true)]
    [InlineData(-101, true, false)]
    [InlineData(5, true, false)]
    [InlineData(-100000, true, false)]
    [InlineData(-100001, true, true)]
    public void EveryErrorEnds(int code, bool isTold, bool isPassedOn)
    {
        server.Refuse<Bedges.Req>(code);
        Net.Refused += (path, result) => heard.Add($"{path} {result}");
        ANetManager.GetBadges((result, answer) => heard.Add($"{result} {answer != null}"));
        World.Run(1);
        Assert.Equal(isTold, Popup.IsOpen);
        if (isTold) Read();
        // Refused hears of each code first, with the path. Of the codes that are passed on, only
        // -800 comes with an answer: its list is "opt/badges -800", then "-800 True".
        Assert.Equal(isPassedOn ? [$"opt/badges {code}", $"{code} {code == -800}"] : [$"opt/badges {code}"], heard);
    }

    [Fact]
    public void ErrorsWaitForEachOtherAndForOtherWindows()
    {
        Net.NetCommunicatingError(-200, () => heard.Add("first"));
        Net.NetCommunicatingError(20001, () => heard.Add("second"));
        World.Run(1);
        // Another window takes the place of the first error. That must not count as reading it, so
        // its callback waits until the message has been shown again and closed.
        Popup.SetPopup("news");
        World.Run(1);
        Assert.Equal("news", Popup.text);
        Assert.Empty(heard);
        Read();
        Read();
        Assert.Equal(["first"], heard);
        // Closing all windows by force must not lose the second error either: it still has to be
        // read before its callback runs.
        CommonUIInstance.instance.ForceUIExitAll();
        World.Run(1);
        Read();
        Assert.Equal(["first", "second"], heard);
    }

    [Fact]
    public void AWonPlayIsReportedAfterTheNextSignIn()
    {
        PlayerInfo.Instance.playerSN = 7;
        server.Headers["Sn"] = "7";
        PlayerInfo.Instance.puzzle.beginKey = "key";
        server.Outage = "ConnectionError";
        ANetManager.PuzzleClear(12, 900, (_, _) => heard.Add("cleared"));
        World.Run(1);
        GameMasterInstance.ReturnToLauncher();
        World.Run(3);

        server.Outage = null;
        // Even a refusal settles the report: it goes out once, right after the first sign-in, and
        // not again after the second. The player gets no message about it.
        server.On((SignIn.Req _) => new SignIn.Ack()).Refuse<PuzzleNormalStageClear.Req>(ApiError.Refused);
        server.Calls.Clear();
        SignIn(() => heard.Add("signed in"));
        SignIn(() => heard.Add("again"));
        Assert.Equal("user/exists stage/clear user/exists", server.Asked);
        Assert.Equal("""{"stage":0,"beginKey":"key","usedMoves":12,"score":900}"""u8, server.Calls[1].Body);
        Assert.Equal(["signed in", "again"], heard);
        Assert.False(Popup.Object.IsShown);
    }

    private void SignIn(Action then)
    {
        ANetManager.SignIn(1, "id", 31, (_, _) => then());
        // FakeServer answers in the next frame, so this short run is enough for the callback. The
        // callback runs whatever the code is.
        World.Run(0.2f);
    }

    /// <summary>The player reads the message and closes it.</summary>
    private void Read()
    {
        // The first second gives the message time to open, the last one gives the repeated request
        // time to be answered or to fail again.
        World.Run(1);
        Assert.True(Popup.IsOpen);
        Popup.btnSingleOk.Click();
        World.Run(1);
    }
}
