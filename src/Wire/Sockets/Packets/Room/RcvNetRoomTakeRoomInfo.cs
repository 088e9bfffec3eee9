namespace GameLib.Wire;

/// <summary>A room; state 1 while it plays. For each seat the player, and: -1 empty, 0 not ready, 1 ready, 2 playing, 9 the master, 10 the master playing.</summary>
public sealed record RcvNetRoomTakeRoomInfo(
    long RoomNo, sbyte RoomType, sbyte State, long[]? User, sbyte[]? Ready) : ChatActPacket(TcpMsgID.RCV_NETROOM_TAKE_ROOM_INFO);
