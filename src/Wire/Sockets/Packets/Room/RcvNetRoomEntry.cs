namespace GameLib.Wire;

/// <summary>The room and the seat that the player got.</summary>
public sealed record RcvNetRoomEntry(sbyte RoomType, long RoomNo, sbyte Slot) : ChatActPacket(TcpMsgID.RCV_NETROOM_ENTRY);
