namespace GameLib.Wire;

/// <summary>A player's avatar moves.</summary>
public sealed record RcvNetRoomTakeMotion(long Sn, int Motion) : ChatActPacket(TcpMsgID.RCV_NETROOM_TAKE_MOTION);
