namespace GameLib.Wire;

/// <summary>Asks for a seat in a room; number 0 for a new one.</summary>
public sealed record SndGameRoomEntry(sbyte RoomType, long RoomNo, sbyte SlotIndex) : ChatActPacket(TcpMsgID.SND_NETROOM_ENTRY);
