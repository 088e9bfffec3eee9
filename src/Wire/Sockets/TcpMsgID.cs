/*
 * Numbers the messages of the servers, grouped by the server that they belong to. Most packet
 * records pass one of these constants to their base, ChatActPacket, while PacketBase and
 * SndMsgBase take the number as an argument, for messages without other content. Groups reuse
 * numbers, so a receiver must know the server and the direction before it can choose a packet
 * type. Both ends must agree on a value, and each must fit an sbyte, -128 to 127.
 */
namespace GameLib.Wire;

/// <summary>The type of a packet, which is its first member. A number is unique only within one server and direction.</summary>
public static class TcpMsgID
{
    // All servers
    public const sbyte ACK_INVALID_MSG = 0;
    public const sbyte ACK_WELCOME = 1;
    public const sbyte REQ_PING = 2;
    public const sbyte ACK_PONG = 3;
    public const sbyte REQ_SESSION = 10;
    public const sbyte ACK_SESSION = 11;
    public const sbyte SND_SESSION_NOT_FOUND = -1;
    public const sbyte SND_SESSION_EXPIRE = -2;
    public const sbyte RECV_KILLSIGN = -32;
    public const sbyte RECV_GM_GIFT_REGISTERED = 123;
    /// <summary>
    /// RecvChanges can hold the whole body of a second packet in News, so the bytes there have to
    /// be deserialized on their own.
    /// </summary>
    public const sbyte RECV_CHANGES = 122;

    // Chat server
    public const sbyte RECV_URGENT_NOTICE = 121;
    /// <summary>
    /// 20 is also SND_NETROOM_ENTRY: the same number asks for a channel here and for a seat on the
    /// room server.
    /// </summary>
    public const sbyte REQ_ENTER_CHANNEL = 20;
    public const sbyte ACK_ENTER_CHANNEL = 21;
    public const sbyte REQ_PUBLIC_CHAT = 30;
    public const sbyte RECV_PUBLIC_CHAT = 31;
    public const sbyte REQ_WHISP = 32;
    public const sbyte ACK_WHISP = 33;
    /// <summary>
    /// Kept apart from ACK_WHISP, 33, because that packet begins its content with a result code and
    /// this one has none.
    /// </summary>
    public const sbyte RECV_WHISP = 35;
    public const sbyte RECV_DISPLAYBOARD_TEXT = 41;
    public const sbyte SND_INVITE_TO_ROOM = 50;
    public const sbyte RCV_INVITE_TO_ROOM = 51;
    public const sbyte NTF_ROOM_INVITATION_ARRIVED = 53;
    public const sbyte SND_DECLINE_ROOM_INVITATION = 54;
    public const sbyte RCV_DECLINE_ROOM_INVITATION = 55;

    // Room server
    public const sbyte SND_NETROOM_ENTRY = 20;
    public const sbyte SND_NETROOM_LEAVE = 24;
    public const sbyte SND_NETROOM_READY = 26;
    public const sbyte SND_NETROOM_TAKE_ROOM_INFO = 28;
    public const sbyte SND_NETROOM_TAKE_MOTION = 32;
    public const sbyte SND_NETROOM_KICK_OUT = 40;
    public const sbyte SND_NETROOM_START_MATCHING = 42;
    public const sbyte SND_NETROOM_CANCEL_MATCHING = 44;
    public const sbyte SND_NETROOM_END_GAME_PLAY = 50;
    public const sbyte RCV_NETROOM_ERROR = 19;
    public const sbyte RCV_NETROOM_ENTRY = 21;
    public const sbyte RCV_NETROOM_OTHERS_ENTRY = 23;
    public const sbyte RCV_NETROOM_LEAVE = 25;
    public const sbyte RCV_NETROOM_READY = 27;
    public const sbyte RCV_NETROOM_TAKE_ROOM_INFO = 29;
    public const sbyte RCV_NETROOM_TAKE_MOTION = 33;
    /// <summary>
    /// The packet gives the address and the number of the game, as play goes on elsewhere than in
    /// the room.
    /// </summary>
    public const sbyte RCV_NETROOM_START_MATCHING = 43;
    public const sbyte RCV_NETROOM_CANCEL_MATCHING = 45;

    // Duels
    public const sbyte REQ_PVP_GAME_ENTRY = 50;
    public const sbyte REQ_PVP_GAME_READY = 52;
    public const sbyte REQ_PVP_GAME_RESULT = 54;
    public const sbyte REQ_PVP_GAME_CANCEL = 56;
    public const sbyte REQ_PVP_GAME_STATE = 58;
    public const sbyte REQ_PVP_GAME_PLAYER_ATTACK = 60;
    public const sbyte REQ_PVP_GAME_PLAYER_DAMAGE = 62;
    public const sbyte REQ_PVP_PLAYER_DANCE_TIME = 64;
    public const sbyte ACK_PVP_GAME_DONE_LOAD = 53;
    public const sbyte ACK_PVP_GAME_STATE = 59;
    public const sbyte ACK_PVP_GAME_PLAYER_ATTACK = 61;
    public const sbyte ACK_PVP_GAME_PLAYER_DAMAGE = 63;
    public const sbyte ACK_PVP_OTHER_DANCE_TIME = 65;
    /// <summary>
    /// Not the number after its request, unlike 58 and 59 for the state: REQ_PVP_GAME_RESULT is 54.
    /// Don't work out an answer's number by adding one.
    /// </summary>
    public const sbyte ACK_PVP_GAME_RESULT = 69;

    // Battle royal
    public const sbyte SND_BATTLEROYAL_ENTRY = 70;
    public const sbyte SND_BATTLEROYAL_READY = 72;
    public const sbyte SND_BATTLEROYAL_USER_LIST = 76;
    public const sbyte SND_BATTLEROYAL_STATE = 78;
    public const sbyte SND_BATTLEROYAL_ATTACK = 80;
    public const sbyte SND_BATTLEROYAL_HP_STATE = 82;
    public const sbyte SND_BATTLEROYAL_MOVE = 84;
    public const sbyte SND_BATTLEROYAL_RESULT = 88;
    /// <summary>
    /// The claps, 36 and 37, lie outside the 70 to 89 that the rest of this group uses, so a check
    /// by range would miss them.
    /// </summary>
    public const sbyte SND_BATTLEROYAL_CLAP = 36;
    public const sbyte RCV_BATTLEROYAL_PLAYER_NICK = 71;
    public const sbyte RCV_BATTLEROYAL_DONE_LOAD = 73;
    public const sbyte RCV_BATTLEROYAL_PLAYER_LIST = 77;
    public const sbyte RCV_BATTLEROYAL_STATE = 79;
    public const sbyte RCV_BATTLEROYAL_ATTACK = 81;
    public const sbyte RCV_BATTLEROYAL_HP_STATE = 83;
    public const sbyte RCV_BATTLEROYAL_IDLE = 85;
    public const sbyte RCV_BATTLEROYAL_RESULT = 89;
    public const sbyte RCV_BATTLEROYAL_CLAP = 37;
}
