namespace GameLib.Wire;

/// <summary>Why the room server refuses.</summary>
public sealed record RcvNetRoomError(sbyte ResCd) : ChatActPacket(TcpMsgID.RCV_NETROOM_ERROR);
