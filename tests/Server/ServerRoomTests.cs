/*
 * Plays whole scenes against one running server over its chat and room sockets. A test joins
 * players through the fixture, opens sockets for them with SocketPlayer, sends packets and
 * compares what each side reads next. What can't be done over a socket, such as making friends,
 * turning the clock or looking into the database, goes through the fixture. The server is shared
 * by all tests here, so players, friendships and the clock's time carry over, and each test brings
 * players with nicks of its own.
 */
using GameLib.LocalServer;
using static GameLib.LocalServer.LiveAccess;

namespace GameLib.Tests;

public sealed class ServerRoomTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Packets carry the kind of room as an sbyte, so the enum's value is cast here once for all
    /// tests.
    /// </summary>
    private const sbyte Royal = (sbyte)ENetRoomType.BattleRoyal;

    /// <summary>
    /// One continuous story in which each step needs the ones before: the friendship permits the
    /// invitation, the invitation gives the guest the address, number and slot to enter with, and
    /// the guest must be in the room to become its master at the end.
    /// </summary>
    [Fact]
    public async Task TwoPlayersMeetInTheChatAndInARoom()
    {
        using var host = await server.Join("방장이야");
        using var guest = await server.Join("손님이야");
        using var hostChat = await SocketPlayer.Chat(host);
        using var guestChat = await SocketPlayer.Chat(guest);

        await guestChat.Send(new SendChat("안녕!", 3));
        Assert.Equal(new RecvChat(guest.Number, "손님이야", 1, "안녕!", 3), await hostChat.Next<RecvChat>());
        await hostChat.Send(new ReqWhisp(guest.Number, "이리 와", 0));
        Assert.Equal(new RecvWhisp(host.Number, "방장이야", 1, "이리 와", 0), await guestChat.Next<RecvWhisp>());
        Assert.Equal(0, (await hostChat.Next<AckWhisp>()).ResCd);
        // A whisper that reaches nobody is still answered. The sender gets -2 where the delivered
        // one gave 0.
        await hostChat.Send(new ReqWhisp(999_999, "거기 있어?", 0));
        Assert.Equal(-2, (await hostChat.Next<AckWhisp>()).ResCd);

        using var hostRoom = await SocketPlayer.Room(host);
        // Room number 0 asks for a new room, whose real number comes back in the entry. All later
        // steps use that number.
        await hostRoom.Send(new SndGameRoomEntry(Royal, 0, 0));
        var room = await hostRoom.Next<RcvNetRoomEntry>();

        // Only friends can be invited. The player may still see an old list with somebody who has ended the friendship.
        await hostChat.Send(new SndInviteToRoom(1, guest.Number, Royal, room.RoomNo, 2));
        Assert.NotEqual(0, (await hostChat.Next<RcvInviteToRoom>()).ResCode);
        // From here on a missing friendship can't be the reason for a refusal, so the next ones
        // must come from the room's number or its kind.
        server.Server.Befriend(host.Number, guest.Number);
        // Players can only invite others into their own room, and only to the kinds of matches that have invitations.
        foreach (var (type, number) in ((sbyte, long)[])[(Royal, room.RoomNo + 1), ((sbyte)ENetRoomType.Duel_Ranking, room.RoomNo), ((sbyte)ENetRoomType.Duel_Npc, room.RoomNo)])
        {
            // The first case has the right kind but a number one too high. The two duels have the
            // right number, so only their kind can be what is refused.
            await hostChat.Send(new SndInviteToRoom(1, guest.Number, type, number, 2));
            Assert.NotEqual(0, (await hostChat.Next<RcvInviteToRoom>()).ResCode);
        }
        // The very invitation that was refused at first. Only the friendship is new.
        await hostChat.Send(new SndInviteToRoom(1, guest.Number, Royal, room.RoomNo, 2));
        Assert.Equal(0, (await hostChat.Next<RcvInviteToRoom>()).ResCode);
        var invitation = await guestChat.Next<NtfRoomInvitationArrvied>();
        Assert.Equal((host.Number, "방장이야", room.RoomNo, 2), (invitation.FrSn, invitation.FrNick, invitation.RoomNo, invitation.Slot));

        // Nobody gets into a room just by knowing its number.
        using var stranger = await server.Join("모르는이");
        using var strangerRoom = await SocketPlayer.Room(stranger);
        // Slot 1 is free, since the host sits in 0 and the invitation is for 2. The refusal
        // therefore can't be due to a taken seat.
        await strangerRoom.Send(new SndGameRoomEntry(Royal, room.RoomNo, 1));
        Assert.Equal(1, (await strangerRoom.Next<RcvNetRoomError>()).ResCd);

        using var guestRoom = await SocketPlayer.Room(guest, invitation.RoomAddr);
        await guestRoom.Send(new SndGameRoomEntry(Royal, invitation.RoomNo, invitation.Slot));
        Assert.Equal(new RcvNetRoomOthersEntry(guest.Number, 2), await hostRoom.Next<RcvNetRoomOthersEntry>());
        await guestRoom.Send(new SndReadyState(1));
        Assert.Equal(new RcvNetRoomReady(guest.Number, 2, 1), await hostRoom.Next<RcvNetRoomReady>());
        await guestRoom.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO));
        var info = await guestRoom.Next<RcvNetRoomTakeRoomInfo>();
        // The place in the list is the slot: the host is in 0, the guest in 2, and a 0 stands for
        // an empty slot.
        Assert.Equal([host.Number, 0, guest.Number, 0, 0], info.User!);
        // Runs in step with the list of users: 9 is the master, 1 is what the guest has just sent
        // as ready state, and -1 belongs to an empty slot.
        Assert.Equal([9, -1, 1, -1, -1], info.Ready!);

        // Guests put nobody out, and the next one becomes master when the master leaves.
        await guestRoom.Send(new SndKickOutOfRoom(host.Number, 0));
        Assert.Equal(TcpMsgID.ACK_INVALID_MSG, (await guestRoom.Next<PacketBase>()).MsgId);
        await hostRoom.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_LEAVE));
        Assert.Equal(new RcvNetRoomLeave(host.Number, 0, 0), await guestRoom.Next<RcvNetRoomLeave>());
        // A new master is announced as a ready state: slot 2 goes from 1 to 9. The guest keeps the
        // slot and doesn't move to the host's.
        Assert.Equal(new RcvNetRoomReady(guest.Number, 2, 9), await guestRoom.Next<RcvNetRoomReady>());
    }

    /// <summary>Otherwise the others would read that the player has lost the connection, and not that the player has left.</summary>
    [Fact]
    public async Task ABusyServerStillReadsWhatWasSaidBeforeHangingUp()
    {
        using var host = await server.Join("남아있어");
        using var guest = await server.Join("인사했어");
        using var hostRoom = await SocketPlayer.Room(host);
        await hostRoom.Send(new SndGameRoomEntry(Royal, 0, 0));
        // The test needs the room object itself, and not just its number, to keep it busy with Do
        // further down.
        var room = server.Server.World.Live.Find((await hostRoom.Next<RcvNetRoomEntry>()).RoomNo)!;
        // Lets the guest into slot 1 directly, without the friendship and the chat message that an
        // invitation would need.
        room.Grant(guest.Number, 1);
        // There is no using here because hanging up is part of the test: the socket is disposed
        // inside Do.
        var guestRoom = await SocketPlayer.Room(guest);
        await guestRoom.Send(new SndGameRoomEntry(Royal, room.Number, 1));
        // The guest must be inside before the room is made busy, or the entry itself would have to
        // wait.
        await guestRoom.Next<RcvNetRoomEntry>();
        // The room stays busy until this function returns. It is synchronous, hence Wait and Sleep
        // instead of await.
        room.Do(() =>
        {
            // The first message waits until the party isn't busy any more, and the last one waits behind it.
            guestRoom.Send(new SndReadyState(1)).Wait();
            // Gives the server time to read the first message and get held up by it before the
            // next one is sent.
            Thread.Sleep(50);
            guestRoom.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_LEAVE)).Wait();
            guestRoom.Dispose();
            // Gives the server time to see the closed connection while the goodbye is still
            // waiting.
            Thread.Sleep(50);
            return true;
        });
        // The last 0 is the same as for the host who leaves properly in the test above.
        Assert.Equal(new RcvNetRoomLeave(guest.Number, 1, 0), await hostRoom.Next<RcvNetRoomLeave>());

        // An invitation lets a player in only once.
        using var again = await SocketPlayer.Room(guest);
        await again.Send(new SndGameRoomEntry(Royal, room.Number, 1));
        Assert.Equal(1, (await again.Next<RcvNetRoomError>()).ResCd);
    }

    [Fact]
    public async Task ResidentsKeepWhoIsAloneCompany()
    {
        using var player = await server.Join("혼자인데");
        using var chat = await SocketPlayer.Chat(player, 77);
        // Nobody else has joined this channel, so whoever speaks after these five seconds must be
        // a resident.
        server.Clock.Turn(TimeSpan.FromSeconds(5));
        Assert.NotEqual(player.Number, (await chat.Next<RecvChat>()).Sn);
        server.Clock.Turn(TimeSpan.FromSeconds(90));
        var said = await chat.Next<RecvChat>();
        // This trigger keeps the server from storing the resident's visit, and the resident must answer all the same. The trigger needs a transaction
        // of its own, since the server may be in a trial run of all requests, and then undoes what happens meanwhile.
        server.As(player, static call => call.Store.Run("CREATE TEMP TRIGGER full BEFORE UPDATE OF seen ON player BEGIN SELECT RAISE(ABORT, 'full'); END"));
        await chat.Send(new ReqWhisp(said.Sn, "안녕하세요?", 0));
        Assert.Equal((0, said.Nick), ((await chat.Next<AckWhisp>()) is var heard ? (heard.ResCd, heard.Nick) : default));
        server.Clock.Turn(TimeSpan.FromSeconds(5));
        Assert.Equal(said.Sn, (await chat.Next<RecvWhisp>()).Sn);
        // The trigger would go on to stop every update of that column, also for other tests on the
        // same server.
        server.As(player, static call => call.Store.Run("DROP TRIGGER full"));
        lock (server.Notes) server.Notes.Clear();

        // The clock is turned instead of waited for: 200 lines at 70 seconds each are 14,000
        // seconds, almost four hours of chat.
        const int lines = 200;
        var (speakers, cards) = (new HashSet<long>(), 0);
        for (var i = 0; i < lines; i++)
        {
            server.Clock.Turn(TimeSpan.FromSeconds(70));
            said = await chat.Next<RecvChat>();
            speakers.Add(said.Sn);
            server.As(said.Sn, call =>
            {
                // Counts the lines in which residents say just the comment from their own profile.
                cards += said.ChatMsg == call.Store.Text($"SELECT comment FROM player WHERE sn = {said.Sn}") ? 1 : 0;
                // The residents were seen here, which isn't worth a new copy of the file.
                Assert.InRange(call.LastSeen(said.Sn), call.Now - 70, call.Now);
                // LastSeen knows of the visit though the player's row doesn't, so reading the
                // column alone would give too old a time.
                Assert.False(call.Store.Has($"SELECT 1 FROM player WHERE sn = {said.Sn} AND seen > {call.Now - 70}"));
            });
        }
        // At 50 to 60 speakers, each has about three or four of the 200 lines.
        Assert.InRange(speakers.Count, 50, 60);
        // Between 130 and 190 of the 200 lines are comments, so some must be something else.
        Assert.InRange(cards, 0.65 * lines, 0.95 * lines);

        // A friend comes before the residents greet the player. They don't interrupt the two.
        await chat.Send(new ReqEnterCh(79));
        await chat.Next<AckEnterCh>();
        using var friend = await server.Join("나도왔어");
        using var friendChat = await SocketPlayer.Chat(friend, 79);
        // As many seconds as brought a resident's line to the lone player above. Here the first
        // line must be the friend's.
        server.Clock.Turn(TimeSpan.FromSeconds(90));
        await friendChat.Send(new SendChat("안녕!", 0));
        Assert.Equal(friend.Number, (await chat.Next<RecvChat>()).Sn);
    }

    /// <summary>A changed game would fill the channel of others with greetings.</summary>
    [Fact]
    public async Task WhoComesInAgainAndAgainIsNoLongerGreeted()
    {
        using var player = await server.Join("들락날락");
        using var chat = await SocketPlayer.Chat(player, 78);
        for (var i = 0; i < 100; i++) await chat.Send(new ReqEnterCh(78));
        // With all 100 answers read, the server has dealt with every entry before the clock moves
        // on.
        for (var i = 0; i < 100; i++) await chat.Next<AckEnterCh>();
        server.Clock.Turn(TimeSpan.FromSeconds(5));
        // The answer to the ping marks the end of the greetings. Without it, the loop would wait
        // for a message that may never come.
        await chat.Send(new SndMsgBase(TcpMsgID.REQ_PING));
        var greetings = 0;
        while (await chat.Next() is RecvChat) greetings++;
        // At least one, since a newcomer is still welcomed, but far fewer than the 100 entries.
        Assert.InRange(greetings, 1, 30);
    }

    /// <summary>
    /// The host hears of a refusal in the same form whether the guest declines, hangs up while
    /// asked, or is gone already.
    /// </summary>
    [Fact]
    public async Task DeclinedInvitationReachesWhoAsked()
    {
        using var host = await server.Join("초대할게");
        using var guest = await server.Join("안갈래");
        using var hostChat = await SocketPlayer.Chat(host);
        using var guestChat = await SocketPlayer.Chat(guest);
        server.Server.Befriend(host.Number, guest.Number);
        using var room = await SocketPlayer.Room(host);
        await room.Send(new SndGameRoomEntry(Royal, 0, 0));
        var number = (await room.Next<RcvNetRoomEntry>()).RoomNo;

        // Nobody can decline what was never asked.
        await guestChat.Send(new SndDeclineRoomInvitation(host.Number, 1));
        Assert.Equal(TcpMsgID.ACK_INVALID_MSG, (await guestChat.Next<PacketBase>()).MsgId);
        await hostChat.Send(new SndInviteToRoom(1, guest.Number, Royal, number, 1));
        await guestChat.Next<NtfRoomInvitationArrvied>();
        // The invitation was for slot 1, so the 2 that reaches the host is the guest's answer and
        // not the slot.
        await guestChat.Send(new SndDeclineRoomInvitation(host.Number, 2));
        Assert.Equal(new RcvDeclineRoomInvitation(guest.Number, "안갈래", 2), await hostChat.Next<RcvDeclineRoomInvitation>());

        // Whoever quits meanwhile can't answer any more.
        await hostChat.Send(new SndInviteToRoom(1, guest.Number, Royal, number, 1));
        // The invitation must have arrived before the guest hangs up, or this would be the same
        // case as the next one.
        await guestChat.Next<NtfRoomInvitationArrvied>();
        guestChat.Dispose();
        Assert.Equal(new RcvDeclineRoomInvitation(guest.Number, "안갈래", 2), await hostChat.Next<RcvDeclineRoomInvitation>());
        // The host has just been told of the guest's end, so the server knows by now that nobody
        // is there to ask.
        await hostChat.Send(new SndInviteToRoom(1, guest.Number, Royal, number, 1));
        Assert.Equal(new RcvDeclineRoomInvitation(guest.Number, "안갈래", 2), await hostChat.Next<RcvDeclineRoomInvitation>());
    }

    [Fact]
    public async Task AnotherSignInEndsTheFirstGame()
    {
        using var player = await server.Join("두군데서");
        using var lost = await SocketPlayer.Chat(player);
        using var first = await SocketPlayer.Chat(player);
        // A second chat of the same session closes the first without a word: null is the end of
        // the connection.
        Assert.Null(await lost.Next());
        using var room = await SocketPlayer.Room(player);
        await room.Send(new SndGameRoomEntry(Royal, 0, 0));
        await room.Next<RcvNetRoomEntry>();
        // Signing in again puts the player out of the room, which says so before its connection
        // ends.
        await player.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        await room.Next<RcvNetRoomLeave>();
        Assert.Null(await room.Next());
        using var second = await SocketPlayer.Chat(player);
        // Unlike the chat that was merely replaced, this one is told why it ends.
        Assert.Equal(TcpMsgID.RECV_KILLSIGN, (await first.Next<PacketBase>()).MsgId);
        Assert.Null(await first.Next());
        // Ending the old game must not take the new one with it, so the new chat has to carry a
        // line.
        await second.Send(new SendChat("나야", 0));
        await second.Next<RecvChat>();
    }

    [Fact]
    public async Task WrongSessionsAndSilenceBeforeOneAreRefused()
    {
        using var player = await server.Join("가짜아님");
        var address = (await player.Ask(new FNetProtocol.GetChatServerInfo.Req())).addr;
        // Connects by hand, since a false session has to be sent in place of the player's own.
        using var chat = await SocketPlayer.Connect(address, PacketIndex.FromChatServer, "no such session");
        Assert.Equal(-2, (await chat.Next<AckSession>()).ResCd);
        await chat.Send(new ReqEnterCh(1));
        Assert.Equal(TcpMsgID.ACK_INVALID_MSG, (await chat.Next<PacketBase>()).MsgId);
        // The connection outlives both refusals, and a ping needs no session.
        await chat.Send(new SndMsgBase(TcpMsgID.REQ_PING));
        Assert.Equal(TcpMsgID.ACK_PONG, (await chat.Next<PacketBase>()).MsgId);
    }
}
