namespace GameLib.Wire;

/// <summary>The search for a game has ended.</summary>
public sealed record RcvNetRoomCancelMatching() : ChatActPacket(TcpMsgID.RCV_NETROOM_CANCEL_MATCHING);
