namespace GameLib.Tests;

/// <summary>Even if answers come late, early or twice, the game ends up with the same numbers as the server.</summary>
public sealed class RecordBookTests : GameFixture
{
    private readonly FakeServer server;

    public RecordBookTests()
    {
        server = new FakeServer();
        ANetManager.Instance.playerSession.token = "token";
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
    }

    private static int Den => PlayerInfo.Instance.monetary.den;

    /// <summary>The 8th change is a gain of 50 den, and the 9th a gain of 3.</summary>
    /// <param name="course">
    /// What the game hears, in order: "=7" is the balance after the 7th change, and "8" tells of the 8th change only. "+8" is a change that
    /// is shown at once, but booked at the end.
    /// </param>
    /// <param name="den">How many den the player has in the end.</param>
    [Theory]
    [InlineData("=7 8", 150)]
    [InlineData("8 =7", 150)]
    [InlineData("8 =8", 150)]
    [InlineData("=8 8", 150)]
    [InlineData("=7 9 8", 153)]
    [InlineData("9 =7 8", 153)]
    [InlineData("9 =8 8", 153)]
    [InlineData("=9 =7 8", 153)]
    [InlineData("+8 =7", 150)]
    [InlineData("+8 =8 9", 153)]
    public void EveryChangeCountsOnce(string course, int den)
    {
        // Something is under way all the time, so that an older answer may still come.
        server.Late = (FReq.PathOf(typeof(FNetProtocol.Bedges.Req)), new TaskCompletionSource().Task);
        ANetManager.GetBadges(static (_, _) => { });
        List<Receipt> seen = [];
        foreach (var news in course.Split(' '))
        {
            var number = news[^1] - '0';
            var gain = new SObtain(EPresentType.DEN, number == 8 ? 50 : 3);
            if (news[0] == '=') Hear(number, number, () => Possessions.Instance.Take(new SMonetary { d = number switch { 7 => 100, 8 => 150, _ => 153 } }));
            else if (news[0] == '+') Hear(number - 1, number, () => seen.Add(new Receipt(gain)));
            else Hear(number - 1, number, () => Possessions.Instance.Book(gain));
        }
        seen.ForEach(Possessions.Instance.Book);
        Assert.Equal(den, Den);
    }

    /// <summary>The server makes some changes by itself, for example after a match that was lost with the connection.</summary>
    [Fact]
    public void WhatNobodyHasToldIsAskedForOnce()
    {
        server.On((FNetProtocol.GetPlayerBalance.Req _) => new FNetProtocol.GetPlayerBalance.Ack { balance = new SMonetary { d = 777 } });
        (server.Headers[ApiHeaders.Changes], server.Headers[ApiHeaders.ChangesBefore]) = ("9", "9");
        Hear(7, 7, static () => Possessions.Instance.Take(new SMonetary { d = 100 }));
        Hear(7, 8, static () => Possessions.Instance.Book(new SObtain(EPresentType.DEN, 50)));
        World.Run(0.1f);
        Assert.Equal((150, 0), (Den, server.Calls.Count));
        for (var i = 0; i < 3; i++) Hear(9, 9, static () => { });
        World.Run(0.1f);
        Assert.Equal((777, 1), (Den, server.Calls.Count));
    }

    /// <summary>
    /// A change during a play, such as a friend who accepts a request, is only asked for afterwards. Otherwise it could cost the player a
    /// move.
    /// </summary>
    [Fact]
    public void APlayIsNotInterruptedToAskForNews()
    {
        server.On((FNetProtocol.GetPlayerBalance.Req _) => new FNetProtocol.GetPlayerBalance.Ack { balance = new SMonetary { d = 777 } });
        (server.Headers[ApiHeaders.Changes], server.Headers[ApiHeaders.ChangesBefore]) = ("9", "9");
        Hear(7, 7, static () => Possessions.Instance.Take(new SMonetary { d = 100 }));
        var root = CommonModulesInstance.instance;
        root.RefreshSceneType(ESCENE_TYPE.INGAME);
        root.netChatClient.Receive(new RecvChanges(9, 9, null));
        World.Run(0.1f);
        Assert.Equal((100, 0), (Den, server.Calls.Count));
        root.RefreshSceneType(ESCENE_TYPE.MAIN);
        World.Run(0.1f);
        Assert.Equal((777, 1), (Den, server.Calls.Count));
    }

    /// <summary>While the server's clock was ahead, things may have seemed to end that still last.</summary>
    [Fact]
    public void OnceTheClockIsNoLongerAheadAllIsAskedForAnew()
    {
        server.On((FNetProtocol.GetPlayerBalance.Req _) => new FNetProtocol.GetPlayerBalance.Ack { balance = new SMonetary { d = 777 } })
            .On((FNetProtocol.Bedges.Req _) => new FNetProtocol.Bedges.Ack());
        (server.Headers[ApiHeaders.Changes], server.Headers[ApiHeaders.ChangesBefore]) = ("7", "7");
        Hear(7, 7, static () => Possessions.Instance.Take(new SMonetary { d = 100 }));
        foreach (var (time, den) in (ReadOnlySpan<(string, int)>)[("2000000000", 100), ("2000100000", 100), ("2000099990", 100), ("2000000000", 777)])
        {
            server.Headers[ApiHeaders.UnixTs] = time;
            ANetManager.GetBadges(static (_, _) => { });
            World.Run(0.1f);
            Assert.Equal(den, Den);
        }
    }

    /// <summary>The game asks for the missions before the player takes the reward, and gets the answer afterwards.</summary>
    [Fact]
    public void ARewardThatWasTakenIsntOfferedAgain()
    {
        var late = new TaskCompletionSource();
        server.On((FNetProtocol.GetDailyMissionState.Req _) => new FNetProtocol.GetDailyMissionState.Ack { dmsCurr = [new(5, 92, 1, 1, 2, MissionState.RewardReady)] })
            .On((FNetProtocol.DailyMissionClear.Req _) => new FNetProtocol.DailyMissionClear.Ack { obtains = [] });
        (server.Headers[ApiHeaders.Changes], server.Headers[ApiHeaders.ChangesBefore]) = ("7", "7");
        var missions = PlayerInfo.Instance.dailyQuest;
        missions.GetDailyMission(null);
        World.Run(0.1f);
        server.Late = (FReq.PathOf(typeof(FNetProtocol.GetDailyMissionState.Req)), late.Task);
        missions.GetDailyMission(null);
        server.Headers[ApiHeaders.Changes] = "8";
        missions.DailyMissionClear(5);
        World.Run(0.1f);
        late.SetResult();
        Until(static () => !ANetManager.Instance.isWaiting, "the late answer");
        Assert.Equal(MissionState.Rewarded, Assert.Single(missions.dailyMissionList).state);
    }

    private static void Hear(long since, long number, Action follow) => ANetManager.Instance.Hear(new Stamp(since, number, 0), follow);
}
