/*
 * Maps the number of a packet to its type and to a function that reads it, with one index for each
 * direction and kind of server. The indexes are built once as static properties: FromServer and
 * ToServer hold what is shared, and the others start from a copy and add their own packets.
 * TryRead takes the number from the second byte of the body, looks up the reader and lets
 * PacketSerializer make the packet. As Add is private, an index doesn't change after it is built.
 */
using MessagePack;

namespace GameLib.Wire;

/// <summary>The packets that one end of a connection can read, by their numbers.</summary>
public sealed class PacketIndex
{
    /// <summary>
    /// The key must lie between -32 and 127, since MessagePack puts just those into a single byte,
    /// and TryRead looks at one byte only. The byte 0xFE, for example, is read as -2.
    /// </summary>
    private readonly Dictionary<sbyte, (Type Packet, Func<ReadOnlyMemory<byte>, IChatActPacket> Read)> readers = [];

    /// <summary>The packets that a client can read, of all servers.</summary>
    public static PacketIndex FromServer { get; } = new PacketIndex()
        .Add<PacketBase>(
            TcpMsgID.RECV_KILLSIGN, TcpMsgID.SND_SESSION_EXPIRE, TcpMsgID.SND_SESSION_NOT_FOUND, TcpMsgID.ACK_INVALID_MSG,
            TcpMsgID.ACK_WELCOME, TcpMsgID.ACK_PONG, TcpMsgID.RECV_GM_GIFT_REGISTERED)
        .Add<AckSession>(TcpMsgID.ACK_SESSION)
        .Add<RecvChanges>(TcpMsgID.RECV_CHANGES)
        .Add<RecvChat>(TcpMsgID.RECV_PUBLIC_CHAT);

    /// <summary>
    /// Has to stand below FromServer, as static properties are initialised from top to bottom.
    /// Above it, FromServer would still be null, and the constructor would take that for "nothing
    /// shared" and leave out the common packets without an error.
    /// </summary>
    public static PacketIndex FromChatServer { get; } = new PacketIndex(FromServer)
        .Add<AckEnterCh>(TcpMsgID.ACK_ENTER_CHANNEL)
        .Add<AckWhisp>(TcpMsgID.ACK_WHISP)
        .Add<RecvWhisp>(TcpMsgID.RECV_WHISP)
        .Add<RecvDisplayBoardText>(TcpMsgID.RECV_DISPLAYBOARD_TEXT)
        .Add<RcvInviteToRoom>(TcpMsgID.RCV_INVITE_TO_ROOM)
        .Add<NtfRoomInvitationArrvied>(TcpMsgID.NTF_ROOM_INVITATION_ARRIVED)
        .Add<RcvDeclineRoomInvitation>(TcpMsgID.RCV_DECLINE_ROOM_INVITATION)
        .Add<RecvUrgentNotice>(TcpMsgID.RECV_URGENT_NOTICE);

    /// <summary>
    /// Numbers need to be unique only within one index and the common one it copies, so a room
    /// packet may not reuse a number of FromServer.
    /// </summary>
    public static PacketIndex FromRoomServer { get; } = new PacketIndex(FromServer)
        .Add<RcvNetRoomError>(TcpMsgID.RCV_NETROOM_ERROR)
        .Add<RcvNetRoomEntry>(TcpMsgID.RCV_NETROOM_ENTRY)
        .Add<RcvNetRoomOthersEntry>(TcpMsgID.RCV_NETROOM_OTHERS_ENTRY)
        .Add<RcvNetRoomLeave>(TcpMsgID.RCV_NETROOM_LEAVE)
        .Add<RcvNetRoomReady>(TcpMsgID.RCV_NETROOM_READY)
        .Add<RcvNetRoomTakeRoomInfo>(TcpMsgID.RCV_NETROOM_TAKE_ROOM_INFO)
        .Add<RcvNetRoomTakeMotion>(TcpMsgID.RCV_NETROOM_TAKE_MOTION)
        .Add<RcvNetRoomStartMatching>(TcpMsgID.RCV_NETROOM_START_MATCHING)
        .Add<RcvNetRoomCancelMatching>(TcpMsgID.RCV_NETROOM_CANCEL_MATCHING);

    /// <summary>
    /// Duels and battle royals share this index, so their numbers must differ from each other as
    /// well as from the common ones.
    /// </summary>
    public static PacketIndex FromPvpServer { get; } = new PacketIndex(FromServer)
        .Add<AckPvPGameDoneLoad>(TcpMsgID.ACK_PVP_GAME_DONE_LOAD)
        .Add<AckPvpGameState>(TcpMsgID.ACK_PVP_GAME_STATE)
        .Add<AckPvpGamePlayerAttack>(TcpMsgID.ACK_PVP_GAME_PLAYER_ATTACK)
        .Add<AckPvpOtherDanceTime>(TcpMsgID.ACK_PVP_OTHER_DANCE_TIME)
        .Add<AckPvpGameResult>(TcpMsgID.ACK_PVP_GAME_RESULT)
        .Add<RcvBattleRoyalPlayerNickname>(TcpMsgID.RCV_BATTLEROYAL_PLAYER_NICK)
        .Add<RcvBattleRoyalDoneLoad>(TcpMsgID.RCV_BATTLEROYAL_DONE_LOAD)
        .Add<RcvBattleRoyalPlayerList>(TcpMsgID.RCV_BATTLEROYAL_PLAYER_LIST)
        .Add<RcvBattleRoyalState>(TcpMsgID.RCV_BATTLEROYAL_STATE)
        .Add<RcvBattleRoyalAttack>(TcpMsgID.RCV_BATTLEROYAL_ATTACK)
        .Add<RcvBattleRoyalHpState>(TcpMsgID.RCV_BATTLEROYAL_HP_STATE)
        .Add<RcvBattleRoyalIdle>(TcpMsgID.RCV_BATTLEROYAL_IDLE)
        .Add<RcvBattleRoyalResult>(TcpMsgID.RCV_BATTLEROYAL_RESULT)
        .Add<RcvBattleRoyalClap>(TcpMsgID.RCV_BATTLEROYAL_CLAP);

    /// <summary>The packets that every server can read.</summary>
    public static PacketIndex ToServer { get; } = new PacketIndex()
        .Add<SndMsgBase>(TcpMsgID.REQ_PING)
        .Add<ReqSession>(TcpMsgID.REQ_SESSION);

    /// <summary>
    /// Copies ToServer, so ping and session requests can be read here too; like the indexes for
    /// clients, it must come after the one it copies.
    /// </summary>
    public static PacketIndex ToChatServer { get; } = new PacketIndex(ToServer)
        .Add<ReqEnterCh>(TcpMsgID.REQ_ENTER_CHANNEL)
        .Add<SendChat>(TcpMsgID.REQ_PUBLIC_CHAT)
        .Add<ReqWhisp>(TcpMsgID.REQ_WHISP)
        .Add<SndInviteToRoom>(TcpMsgID.SND_INVITE_TO_ROOM)
        .Add<SndDeclineRoomInvitation>(TcpMsgID.SND_DECLINE_ROOM_INVITATION);

    /// <summary>
    /// One type may stand for several numbers, and SndMsgBase is already there for REQ_PING. Its
    /// MsgId is then what tells the packets apart.
    /// </summary>
    public static PacketIndex ToRoomServer { get; } = new PacketIndex(ToServer)
        .Add<SndMsgBase>(
            TcpMsgID.SND_NETROOM_LEAVE, TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO, TcpMsgID.SND_NETROOM_START_MATCHING,
            TcpMsgID.SND_NETROOM_CANCEL_MATCHING, TcpMsgID.SND_NETROOM_END_GAME_PLAY)
        .Add<SndGameRoomEntry>(TcpMsgID.SND_NETROOM_ENTRY)
        .Add<SndReadyState>(TcpMsgID.SND_NETROOM_READY)
        .Add<SndTakeMotion>(TcpMsgID.SND_NETROOM_TAKE_MOTION)
        .Add<SndKickOutOfRoom>(TcpMsgID.SND_NETROOM_KICK_OUT);

    /// <summary>
    /// REQ_PUBLIC_CHAT is added both here and for the chat server, but not in ToServer, so the room
    /// server's index doesn't know it. Moving it to ToServer means removing it in both places,
    /// because a second Add of the same number throws.
    /// </summary>
    public static PacketIndex ToPvpServer { get; } = new PacketIndex(ToServer)
        .Add<SndMsgBase>(
            TcpMsgID.REQ_PVP_GAME_READY, TcpMsgID.REQ_PVP_GAME_CANCEL, TcpMsgID.REQ_PVP_GAME_STATE, TcpMsgID.SND_BATTLEROYAL_READY,
            TcpMsgID.SND_BATTLEROYAL_STATE, TcpMsgID.SND_BATTLEROYAL_MOVE, TcpMsgID.SND_BATTLEROYAL_RESULT, TcpMsgID.SND_BATTLEROYAL_CLAP)
        .Add<SendChat>(TcpMsgID.REQ_PUBLIC_CHAT)
        .Add<ReqPvpGameEntry>(TcpMsgID.REQ_PVP_GAME_ENTRY)
        .Add<ReqPvpGameResult>(TcpMsgID.REQ_PVP_GAME_RESULT)
        .Add<ReqPvpGamePlayerAttack>(TcpMsgID.REQ_PVP_GAME_PLAYER_ATTACK)
        .Add<ReqPvpPlayerDanceTime>(TcpMsgID.REQ_PVP_PLAYER_DANCE_TIME)
        .Add<SndBattleRoyalEntry>(TcpMsgID.SND_BATTLEROYAL_ENTRY)
        .Add<SndBattleRoyalUserList>(TcpMsgID.SND_BATTLEROYAL_USER_LIST)
        .Add<SndBattleRoyalAttack>(TcpMsgID.SND_BATTLEROYAL_ATTACK)
        .Add<SndBattleRoyalHpState>(TcpMsgID.SND_BATTLEROYAL_HP_STATE);

    /// <summary>
    /// Without an argument the index begins empty, as FromServer and ToServer do.
    /// </summary>
    private PacketIndex(PacketIndex? common = null)
    {
        // Makes a new dictionary from the entries. Sharing the common one would put the packets of
        // each server into all the others, and equal numbers would clash.
        if (common is not null) readers = new(common.readers);
    }

    /// <summary>The types of all packets, by their numbers.</summary>
    public IEnumerable<(sbyte Id, Type Packet)> Packets => readers.OrderBy(static reader => reader.Key).Select(static reader => (reader.Key, reader.Value.Packet));

    /// <summary>False when the packet is unknown or damaged.</summary>
    public bool TryRead(ReadOnlyMemory<byte> body, out IChatActPacket packet)
    {
        // Stays null whenever the result is false, also when reading fails halfway, so callers
        // must check the result first.
        packet = null!;
        // No packet has more than fifteen members, so the array's head is one byte and the number is the next.
        if (body.Length < 2 || !readers.TryGetValue((sbyte)body.Span[1], out var reader)) return false;
        // Turns just this exception into false, such as the one PacketFormatter throws for a wrong
        // number of members. Others reach the caller.
        try
        {
            packet = reader.Read(body);
            return true;
        }
        catch (MessagePackSerializationException)
        {
            return false;
        }
    }

    /// <summary>
    /// Registers one type under all the given numbers and returns the index itself, so that calls
    /// can be chained in the initialisers above.
    /// </summary>
    private PacketIndex Add<T>(params ReadOnlySpan<sbyte> ids) where T : class, IChatActPacket
    {
        // Dictionary.Add throws on a number that is already taken, also by a copied entry. As this
        // happens in a static initialiser, a duplicate makes the whole class unusable at its first
        // use instead of replacing a reader unnoticed.
        foreach (var id in ids) readers.Add(id, (typeof(T), static body => PacketSerializer.Deserialize<T>(body)));
        return this;
    }
}
