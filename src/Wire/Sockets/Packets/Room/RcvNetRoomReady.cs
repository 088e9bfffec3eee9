namespace GameLib;

/// <summary>What a player does now, by the codes of <see cref="RcvNetRoomTakeRoomInfo"/>.</summary>
public sealed record RcvNetRoomReady(long Sn, sbyte Slot, sbyte Ready) : ChatActPacket(TcpMsgID.RCV_NETROOM_READY);
