/*
 * Runs the game's chat, room and duel clients against a SocketServer on the loopback interface. A
 * test lets a client connect, has the server speak with Say or SayBytes, and checks the client's
 * next message with Hear. World.Run moves the game's time, but the sockets need real time, so
 * results are awaited with Until instead of being expected at once. Callbacks leave their traces
 * in heard, whose count and order the tests compare. A client has to call before the server speaks
 * or listens, because the server blocks until it has a connection.
 */
using R3;

namespace GameLib.Tests;

public sealed class SocketTests : GameFixture
{
    private readonly SocketServer server = new();
    private readonly List<string> heard = [];

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static NetChatClient Chat => Root.netChatClient;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>Messages over a real connection need real time.</summary>
    public SocketTests() => World.IsPatient = false;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void AGreetingIsAnsweredAndTheChannelKept()
    {
        ANetManager.Instance.playerSession.token = "t";
        Chat.curChannel.Value = 3;
        // Without a connection, this message must neither call back nor be sent later: the first
        // packet that the server hears has to be ReqSession.
        Chat.SendMsg(new SendChat("too early", 0), static _ => Assert.Fail());
        Connect(Chat);
        server.Say(new PacketBase(TcpMsgID.ACK_WELCOME));
        Hear(new ReqSession("t"));
        server.Say(new AckSession(0));
        Hear(new ReqEnterCh(3));
        // Both answers go out in one send. The wait below is for channel 7, so it can't end if 9,
        // which comes with -1, has already taken its place when the condition is checked.
        server.Say(new AckEnterCh(0, 7, null), new AckEnterCh(-1, 9, null));
        Until(static () => Chat.curChannel.Value == 7, "the new channel");
        Chat.SendMsg(new SendChat("안녕", 0), isSent => heard.Add($"{isSent}"));
        Hear(new SendChat("안녕", 0));
        Until(() => heard.Count > 0, "word that it was sent");
        Assert.Equal(["True"], heard);
    }

    [Fact]
    public void PacketsArriveWholeAndInOrderHoweverTheyCome()
    {
        Chat.On<RecvChat>(line => heard.Add(line.ChatMsg!));
        Connect(Chat);
        var longLine = new string('가', 3000);
        var frame = SocketFrame.Of(new RecvChat(1, "", 1, longLine, 0));
        // The client gets 5 bytes of the frame and time to read them. It has to keep them until
        // the rest arrives, or the long line is lost.
        server.SayBytes(frame.AsSpan(0, 5));
        World.Run(0.2f);
        server.SayBytes(frame.AsSpan(5));
        // These packets must be ignored: one that no client knows, a damaged one, and one of another server.
        server.SayBytes([.. SocketFrame.Around([0x91, 0x70]), .. SocketFrame.Around([0x92, 31, 1]), .. SocketFrame.Around([])]);
        // Only RecvChat adds to heard, so a count of 2 means the long line and "b".
        server.Say(new RcvNetRoomEntry(1, 1, 1), new RecvChat(1, "", 1, "b", 0));
        Until(() => heard.Count == 2, "the lines");
        // The client reads this line together with the rubbish that follows, which must not end the connection.
        server.SayBytes([.. SocketFrame.Of(new RecvChat(1, "", 1, "c", 0)), .. "no frame at all"u8]);
        Until(() => heard.Count == 3, "the line before the rubbish");
        server.Say(new RecvChat(1, "", 1, "d", 0));
        Until(() => heard.Count == 4, "the line after the rubbish");
        Assert.Equal([longLine, "b", "c", "d"], heard);
    }

    /// <summary>
    /// After an answer the client sends nothing for 6.5 seconds of game time, and one ping by 7.5.
    /// If that stays unanswered, another follows by 11.5, when the client is still connected. By
    /// 15.5 it has given up without a third ping.
    /// </summary>
    [Fact]
    public void AServerThatAnswersNoPingIsLeft()
    {
        Connect(Chat);
        Answer();
        Silence(6.5f, pings: 0);
        Silence(1, pings: 1);
        Answer();
        Silence(6.5f, pings: 0);
        Silence(1, pings: 1);
        Silence(4, pings: 1);
        Assert.True(Chat.isConnected);
        Silence(4, pings: 0);
        Assert.Equal(SockClient.State.Disconnected, Chat.state.CurrentValue);

        void Answer()
        {
            var isThere = false;
            // The handler lasts until Answer returns. Waiting for it makes sure that the client
            // itself has processed the pong, not just that the server has sent it, before the next
            // silence is measured.
            using var pong = Chat.On<PacketBase>(_ => isThere = true);
            server.Say(new PacketBase(TcpMsgID.ACK_PONG));
            Until(() => isThere, "the answer");
        }

        // Lets game time pass first, then gives the packets real time to arrive. Each Hear returns
        // only what is new, so the counts are added up. Any packet counts, so a message other than
        // a ping would also spoil the result.
        void Silence(float seconds, int pings)
        {
            World.Run(seconds);
            var said = 0;
            // The world stands still while the packets are on their way.
            SpinWait.SpinUntil(() => (said += server.Hear(PacketIndex.ToChatServer).Count) > pings, pings == 0 ? 30 : 100);
            // The wait above looks for a ping too many and is short, because it normally runs to
            // its end. This one is for missing pings: it may take 30 seconds on a slow machine,
            // but stops once the count is reached.
            if (said < pings) SpinWait.SpinUntil(() => (said += server.Hear(PacketIndex.ToChatServer).Count) >= pings, 30_000);
            Assert.Equal(pings, said);
        }
    }

    /// <summary>
    /// The time limit for the server's first message begins with the connection. It doesn't matter how long ago the game began, or heard
    /// the server before.
    /// </summary>
    [Fact]
    public void ABusyServerHasTimeForItsFirstWord()
    {
        World.Run(30);
        Connect(Chat);
        // Counted from the start of the game, this silence would be over 42 seconds long; counted
        // from the connection it is about 12, which the client must bear.
        World.Run(12);
        Assert.True(Chat.isConnected);
    }

    /// <summary>The client still reads what the server sent before it closed the connection.</summary>
    [Fact]
    public void AServerThatHangsUpIsMissedAtOnce()
    {
        Connect(Chat);
        Chat.On<RecvChat>(line => heard.Add(line.ChatMsg!));
        server.Say(new RecvChat(1, "", 1, "잘 있어요", 0));
        server.Dispose();
        var start = World.Clock.RealTime;
        Until(static () => !Chat.isConnected, "the end");
        Assert.Equal(["잘 있어요"], heard);
        // In the ping test a silent server is kept for more than 11 seconds. A limit of 5 shows
        // that the client notices the closing itself and doesn't wait for a ping to go unanswered.
        Assert.InRange(World.Clock.RealTime - start, 0, 5);
    }

    /// <summary>
    /// At 2 ms a line, handling all 500 at once would hold the game up for at least a second. The
    /// client has to spread them out.
    /// </summary>
    [Fact]
    public void NoServerHoldsAFrameUp()
    {
        Connect(Chat);
        Chat.On<RecvChat>(_ =>
        {
            heard.Add("");
            Thread.Sleep(2);
        });
        server.SayBytes([.. Enumerable.Repeat(SocketFrame.Of(new RecvChat(1, "", 1, "a", 0)), 500).SelectMany(static frame => frame)]);
        // The right side of the assignment below is evaluated first, so it still sees the old
        // count: with before at 40 and 65 lines heard, the step is 25 and before becomes 65. The
        // largest step is kept in most.
        var (before, most) = (0, 0);
        Until(() =>
        {
            (before, most) = (heard.Count, Math.Max(most, heard.Count - before));
            return before == 500;
        }, "all of them");
        Assert.InRange(most, 1, 50);
    }

    [Fact]
    public void AStoppedClientIsNotSurprisedByItsOldConnection()
    {
        // The client is stopped while the connection is still being made. The sleep gives the
        // socket time to finish and World.Run lets the client see the outcome, which must neither
        // reach the callback nor change the state.
        Chat.ConnectToServer(server.Address, static _ => Assert.Fail());
        Chat.StopClient();
        Thread.Sleep(50);
        World.Run(0.2f);
        Assert.Equal(SockClient.State.Disconnected, Chat.state.CurrentValue);
        Connect(Root.netRoomClient);
        // An attempt that fails must be reported to its own callback, and just once, although the
        // one before it was stopped.
        Chat.ConnectToServer("127.0.0.1:1", state => heard.Add($"{state}"));
        Until(() => heard.Count > 0, "the failure");
        Assert.Equal(["FailedToConnect"], heard);
    }

    [Fact]
    public void ARoomIsEnteredAndItsFirstErrorLeadsOut()
    {
        var connector = Root.netRoomConnector;
        var target = new SNetConnectInfo(server.Address, ENetRoomType.BattleRoyal, 5, 2);
        connector.Connect(target, () => heard.Add("in"));
        // The first attempt is still under way, so this one must be ignored: its callback must not
        // run, and connInfo below still has the first server's address.
        connector.Connect(default, static () => Assert.Fail());
        Accept(new SndGameRoomEntry(11, 5, 2));
        server.Say(new RcvNetRoomEntry(11, 6, 1));
        Until(() => heard.Count > 0, "the entry");
        // The server's entry decides: its 6 and 1 replace the 5 and 2 that were asked for.
        Assert.Equal(new SNetConnectInfo(server.Address, ENetRoomType.BattleRoyal, 6, 1), connector.connInfo);

        // The client sends a ping every second, so that it hears from the server even if the room is quiet.
        World.Run(3.3f);
        var pings = 0;
        Until(() => (pings += server.Hear(PacketIndex.ToRoomServer).Count) >= 3, "a ping a second");

        // After the entry, errors are left to the room's screen.
        server.Say(new RcvNetRoomError(2));
        World.Run(0.3f);
        // Before the entry, the same error ends the attempt, as WhoIsRefusedCanTryAgain shows.
        // Here the connector stays busy until Disconnect, which also sets the room's ID back to 0.
        Assert.True(connector.IsProcessing());
        connector.Disconnect();
        Assert.Equal(0, connector.connInfo.roomID);
    }

    /// <summary>Otherwise the others would read that the player has lost the connection.</summary>
    [Theory]
    [InlineData("by the back key")]
    [InlineData("for a duel")]
    [InlineData("for the launcher")]
    [InlineData("and closes the window")]
    public void WhoLeavesAPartySaysSo(string how)
    {
        World.Scenes.Define("PVPLoading", static () => { });
        World.Scenes.Define("01.Launcher", static () => { });
        var party = Root.netRoomConnector;
        party.Connect(new SNetConnectInfo(server.Address, ENetRoomType.BattleRoyal, 5, 2), () => heard.Add("in"));
        Accept(new SndGameRoomEntry(11, 5, 2));
        server.Say(new RcvNetRoomEntry(11, 5, 2));
        Until(() => heard.Count > 0, "the entry");
        var lobby = new Stay();
        party.BelongTo(lobby);
        // Whichever way the player goes, the client's next message apart from pings has to be the
        // leave message. The first way ends the Stay that the party was bound to.
        switch (how)
        {
            case "by the back key": lobby.End(); break;
            case "for a duel": Root.pvpDuel.duelState.Value = EDuelConnectState.MatchSuccess; break;
            case "for the launcher": GameMasterInstance.ReturnToLauncher(); break;
            default: GameStart.TakeLeave(); break;
        }
        Hear(new SndMsgBase(TcpMsgID.SND_NETROOM_LEAVE));
        // The connection stays open until the server closes it. Otherwise the server's next message would break it, and what the server hasn't read
        // yet would be lost.
        for (var i = 0; i < 3; i++) server.Say(new PacketBase(TcpMsgID.ACK_PONG));
    }

    [Fact]
    public void WhoIsRefusedCanTryAgain()
    {
        Root.netRoomConnector.Connect(new SNetConnectInfo(server.Address, ENetRoomType.BattleRoyal, 5, 2), static () => Assert.Fail());
        Accept(new SndGameRoomEntry(11, 5, 2));
        server.Say(new RcvNetRoomError(2));
        Until(static () => Popup.IsOpen, "the reason");
        Assert.False(Root.netRoomConnector.IsProcessing());
        Popup.btnSingleOk.Click();
        Until(static () => !Root.netRoomConnector.IsProcessing(), "the end");
        Assert.False(CommonUIInstance.instance.noticeWindow.Object.IsShown);

        // This time the connection itself fails. That the popup opens again shows that the refusal
        // before doesn't keep the connector from a new attempt.
        Root.netRoomConnector.Connect(new SNetConnectInfo("127.0.0.1:1", ENetRoomType.BattleRoyal, 5, 2), static () => Assert.Fail());
        Until(static () => Popup.IsOpen, "the next reason");
        Assert.False(Root.netRoomConnector.IsProcessing());
    }

    /// <summary>Battles use the same client as duels, but without the connector, which must not react to them.</summary>
    [Fact]
    public void ADuelIsEnteredOnlyByWhoAskedForIt()
    {
        World.Scenes.Define("PVPLoading", static () => { });
        // The subscription reports the current state at once, which is why the expected list
        // begins with None.
        using var states = Root.netDuelConnector.state.Subscribe(state => heard.Add($"{state}"));
        Root.netDuelConnector.Connect(new SNetConnectInfo(server.Address, ENetRoomType.Duel_Friendly, 8, -1), () => heard.Add("match"));
        Accept(new ReqPvpGameEntry(3, 0, 8));
        server.Say(new AckPvpGameState(8, 3, 2, 0, 0, null, null, 1));
        Until(() => heard.Contains("match"), "the match");
        // Stops the client behind the connector's back, which the connector has to notice and
        // report as Lost. The list also fixes that Playing is reported before the callback adds
        // "match".
        Root.netPvpClient.StopClient();
        Assert.Equal(["None", "Connecting", "Playing", "match", "Lost"], heard);

        using var battle = new SocketServer();
        Root.netPvpClient.ConnectToServer(battle.Address, null);
        Until(static () => Root.netPvpClient.isConnected, "the connection");
        battle.Say(new AckSession(0));
        World.Run(0.3f);
        Thread.Sleep(30);
        // In Accept, AckSession makes the connector send its entry request. Here nobody asked the
        // connector for a duel, so the same message must be followed by silence.
        Assert.Empty(battle.Hear(PacketIndex.ToPvpServer));
    }

    /// <summary>
    /// In the declines expected here, the second value is 2 when the game declines by itself and 1
    /// when the player clicks the button. Invitation 2 is declined at once, 3 takes the place of 1,
    /// which is then declined, and 4 is declined because of the scene.
    /// </summary>
    [Fact]
    public void EveryInvitationIsAnswered()
    {
        Root.RefreshSceneType(ESCENE_TYPE.MAIN);
        var window = CommonUIInstance.instance.roomInvitation;
        Connect(Chat);
        Invite(1, ENetRoomType.BattleRoyal);
        Until(() => window.inviterSn == 1 && window.IsOpened(), "the first invitation");

        // An invitation that can't be accepted now is declined, and the one that is shown stays.
        Root.pvpDuel.isRankQueueRegist = true;
        Invite(2, ENetRoomType.Duel_Friendly);
        Hear(new SndDeclineRoomInvitation(2, 2));
        Assert.Equal((1, true), (window.inviterSn, window.IsOpened()));

        Invite(3, ENetRoomType.BattleRoyal);
        Hear(new SndDeclineRoomInvitation(1, 2));
        // This notice names inviter 1, whose invitation has already been replaced, so the window
        // of inviter 3 must stay open.
        server.Say(new NtfRoomInvitationArrvied(0, 1, "", 11, 1, 1, ""));
        World.Run(0.3f);
        Assert.True(window.IsOpened());
        World.Run(1);
        window.declineButton.Click();
        Hear(new SndDeclineRoomInvitation(3, 1));

        Root.RefreshSceneType(ESCENE_TYPE.INGAME);
        Invite(4, ENetRoomType.BattleRoyal);
        Hear(new SndDeclineRoomInvitation(4, 2));
        Assert.False(window.IsOpened());
    }

    [Fact]
    public void WhoFloodsTheChatHasToPause()
    {
        var blocker = new ChatBlocker();
        // Three of five attempts at the same moment pass. One more is refused after 14 seconds and
        // passes after 16, so a refused attempt must not start the pause anew.
        var said = Enumerable.Range(0, 5).Count(_ => blocker.TrySendChat());
        World.Run(14);
        Assert.Equal((3, false), (said, blocker.TrySendChat()));
        World.Run(2);
        Assert.True(blocker.TrySendChat());
    }

    private void Invite(long sn, ENetRoomType type) => server.Say(new NtfRoomInvitationArrvied(1, sn, "친구", (sbyte)type, 1, 1, server.Address));

    /// <summary>
    /// The system completes the connection before the server accepts it, so this returns without
    /// touching the server's socket. The first Say or Hear accepts it.
    /// </summary>
    private void Connect(SockClient client)
    {
        client.ConnectToServer(server.Address, state => Assert.Equal(SockClient.State.Connected, state));
        Until(() => client.isConnected, "the connection");
    }

    private void Accept(ChatActPacket entry)
    {
        // Without this wait, Say would block the thread in AcceptSocket, and the game couldn't go
        // on to make the call.
        Until(() => server.IsCalled, "the call");
        server.Say(new PacketBase(TcpMsgID.ACK_WELCOME));
        Hear(new ReqSession(""));
        server.Say(new AckSession(0));
        Hear(entry);
    }

    /// <summary>Waits for what the client says next, leaving out its pings.</summary>
    private void Hear(ChatActPacket expected)
    {
        IChatActPacket? next = null;
        // Each server has its own index for reading packets. The leave message is a plain
        // SndMsgBase, so its ID has to tell where it belongs.
        var packets = expected.GetType() switch
        {
            var type when type == typeof(SndGameRoomEntry) || expected.MsgId == TcpMsgID.SND_NETROOM_LEAVE => PacketIndex.ToRoomServer,
            var type when type == typeof(ReqPvpGameEntry) => PacketIndex.ToPvpServer,
            _ => PacketIndex.ToChatServer,
        };
        // Takes the first packet that is no ping. Others that were read in the same call are lost,
        // so hear one message before causing the next.
        Until(() => (next = server.Hear(packets).Find(static packet => packet.MsgId != TcpMsgID.REQ_PING)) != null, $"{expected}");
        Assert.Equal(expected, next);
    }
}
