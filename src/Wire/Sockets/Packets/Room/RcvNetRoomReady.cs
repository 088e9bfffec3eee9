namespace GameLib.Wire;

/// <summary>The new state of a player in a room, by the codes of <see cref="RcvNetRoomTakeRoomInfo"/>.</summary>
public sealed record RcvNetRoomReady(long Sn, sbyte Slot, sbyte Ready) : ChatActPacket(TcpMsgID.RCV_NETROOM_READY);
