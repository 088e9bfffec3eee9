namespace GameLib.Wire;

/// <summary>Another player has come in.</summary>
public sealed record RcvNetRoomOthersEntry(long Sn, sbyte Slot) : ChatActPacket(TcpMsgID.RCV_NETROOM_OTHERS_ENTRY);
