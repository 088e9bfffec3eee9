/*
 * Feeds state messages to the duel and battle modules and checks what they keep and what their
 * lobbies show. Say sets the clock and hands a message straight to the duel's client, so the tests
 * play the server's part themselves. Lobby tests define the scenes, open one and run the world for
 * a while before they look at the screen. Where a request matters, a FakeServer answers it, holds
 * it back or refuses it.
 */
namespace GameLib.Tests;

public sealed class PvpDuelTests : GameFixture
{
    /// <summary>
    /// Looked up at every use instead of being kept, so a test gets the module of the current
    /// CommonModulesInstance.
    /// </summary>
    private static PvpDuel Duel => CommonModulesInstance.instance.pvpDuel;

    [Fact]
    public void TheServerSaysOnceWhenADuelIsPlayed()
    {
        Say(EDuelConnectState.PuzzlePlay, serverTime: 1000, until: 1200);
        // When it is asked again after a pause, the server sends the present time with the same state.
        Say(EDuelConnectState.PuzzlePlay, serverTime: 1100, until: 1200);
        // The first message sets all four: play starts 20 seconds after it (1020), the intro 3
        // seconds after it (1003), and 1200 - 1020 leaves 180 seconds. If the repeated message
        // counted, they would be 1120, 1103 and 80.
        Assert.Equal((180, 1020, 1003, 1200), (Duel.playTimeSec, Duel.playStartTs, Duel.introStartTs, Duel.playDuelUntil.Value));
        Duel.InitPlayerInfo();
        // InitPlayerInfo has ended the old duel, so this message counts as a first one: 2000 + 20
        // = 2020, and 2140 - 2020 = 120.
        Say(EDuelConnectState.PuzzlePlay, serverTime: 2000, until: 2140);
        Assert.Equal((120, 2020), (Duel.playTimeSec, Duel.playStartTs));
        // A new duel counts from its own beginning, whichever way the player has left the last one.
        Duel.live.Connect(new SNetConnectInfo("127.0.0.1:1", ENetRoomType.Duel_Friendly, 2, -1), null);
        Say(EDuelConnectState.PuzzlePlay, serverTime: 3000, until: 3140);
        Assert.Equal((120, 3020), (Duel.playTimeSec, Duel.playStartTs));
    }

    [Fact]
    public void AFriendsDuelStaysOneForBoth()
    {
        Duel.RefreshMatchType(ENetRoomType.Duel_Ranking);
        // The kind that the server sends wins over the ranking kind that was set on this side.
        Say(EDuelConnectState.MatchRegist, ENetRoomType.Duel_Friendly);
        Assert.True(Duel.IsFriendly);
        // The 0 is the kind of room, not the server time. A message that ends the duel must change
        // the state but leave the kind as it was.
        Say(EDuelConnectState.Nothing, 0);
        Assert.Equal((EDuelConnectState.Nothing, true), (Duel.duelState.Value, Duel.IsFriendly));
    }

    /// <summary>An invitation may be the first that a player hears of duels.</summary>
    [Fact]
    public void ADuelBeginsForThoseWhoNeverOpenedItsLobby()
    {
        GameScenes.Define(World.Scenes);
        // Say isn't used here, because it reaches the client through pvpDuel. This way the test
        // touches neither that module nor a lobby before the message comes.
        CommonModulesInstance.instance.netDuelConnector.client.Receive(new AckPvpGameState(
            1, (byte)ENetRoomType.Duel_Friendly, (sbyte)EDuelConnectState.MatchSuccess, 1000, 0, new Dictionary<long, bool> { [5] = true }, null, 1));
        Assert.Equal(EPuzzlePlayType.PvP1_1, PlayerInfo.Instance.puzzle.gameType);
    }

    /// <summary>The player was told of the refusal on the screen where it came.</summary>
    [Fact]
    public void TheLobbyDoesntTellOfADuelThatWasRefusedBefore()
    {
        // The refusal comes while no lobby is open, so a lobby that opens later must not take the
        // state it finds for news.
        Say(EDuelConnectState.Nothing, 0);
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("PvP1_1");
        World.Run(0.5f);
        Assert.False(CommonUIInstance.instance.noticeWindow.Object.IsShown);
    }

    /// <summary>By then, the way into the duel has begun, so there are no buttons for a search.</summary>
    [Fact]
    public void TheLobbySaysThatARivalIsFound()
    {
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("PvP1_1");
        World.Run(0.5f);
        Say(EDuelConnectState.MatchSuccess);
        Frame();
        Assert.Equal((true, false), (TutorialPlaces.Find("Found") != null, TutorialPlaces.Find("Ranked") != null));
    }

    /// <summary>Players can press the buttons without waiting for their record.</summary>
    [Fact]
    public void TheLobbyCanBeUsedBeforeTheServerHasAnswered()
    {
        var server = new FakeServer().On((FNetProtocol.GetOneVsOneRecord.Req _) => new FNetProtocol.GetOneVsOneRecord.Ack())
            .On((FNetProtocol.GetTopRanker.Req _) => new FNetProtocol.GetTopRanker.Ack());
        ANetManager.Instance.playerSession.token = "token";
        GameScenes.Define(World.Scenes);
        foreach (var question in (Type[])[typeof(FNetProtocol.GetOneVsOneRecord.Req), typeof(FNetProtocol.GetTopRanker.Req)])
        {
            // The task never completes, so the answer to this one question stays out while the
            // other is given. The two passes hold back one request each.
            server.Late = (FReq.PathOf(question), new TaskCompletionSource().Task);
            World.Scenes.Open("PvP1_1");
            World.Run(0.5f);
            // That the manager is still waiting proves that the lobby did ask; without it, free
            // touches would prove nothing.
            Assert.Equal((true, false), (ANetManager.Instance.isWaiting, CommonUIInstance.instance.IsTouchBlocked));
        }
    }

    [Fact]
    public void ABattleCanBeLeftWhileOthersCome()
    {
        new FakeServer { Late = (FReq.PathOf(typeof(FNetProtocol.GetOtherInfo.Req)), new TaskCompletionSource().Task) }
            .On((FNetProtocol.GetOtherInfo.Req _) => new FNetProtocol.GetOtherInfo.Ack()).On((FNetProtocol.GetTopRanker.Req _) => new FNetProtocol.GetTopRanker.Ack());
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("BattleRoyal");
        World.Run(0.5f);
        var battle = CommonModulesInstance.instance.pvpBattleRoyal;
        battle.battleRoyalState.Value = EBattleRoyalConnectState.WaitForUserJoin;
        // The user who joins makes the screen ask for their details, which is the request held
        // back above.
        battle.battleRoyalJoinUserArray.Add(5);
        World.Run(0.5f);
        battle.battleRoyalAliveUserCount.Value = 2;
        Assert.Equal((true, false), (ANetManager.Instance.isWaiting, CommonUIInstance.instance.IsTouchBlocked));
        // The next battle starts from the beginning, and not where this one was left.
        battle.PvPClientConnectToServer(EPuzzlePlayType.BattleRoyal, 0);
        Assert.Equal(EBattleRoyalConnectState.None, battle.battleRoyalState.Value);
    }

    [Fact]
    public void ARecordThatCantBeFetchedStays()
    {
        new FakeServer().Refuse<FNetProtocol.GetOneVsOneRecord.Req>(10101);
        ANetManager.Instance.playerSession.token = "token";
        // Set before the lobby opens, so that a refused answer which was stored all the same would
        // show as a changed record.
        PlayerInfo.Instance.detail.duelRecord = new SDualRecord(3, 2);
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("PvP1_1");
        World.Run(1);
        Assert.Equal(new SDualRecord(3, 2), PlayerInfo.Instance.detail.duelRecord);
    }

    /// <summary>
    /// The clock is set before the message is received, so that both name the same present when the
    /// duel works out its times. An until of 0 is for states in which no duel is being played.
    /// </summary>
    private static void Say(EDuelConnectState state, ENetRoomType kind = ENetRoomType.Duel_Ranking, long serverTime = 1000, long until = 0)
    {
        ANetManager.Instance.clock.Set(serverTime);
        Duel.live.client.Receive(new AckPvpGameState(1, (byte)kind, (sbyte)state, serverTime, until, null, null, 1));
    }
}
