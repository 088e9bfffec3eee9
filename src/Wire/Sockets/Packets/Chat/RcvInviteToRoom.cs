namespace GameLib.Wire;

/// <summary>Whether an invitation was delivered: 0 for yes.</summary>
public sealed record RcvInviteToRoom(sbyte ResCode) : ChatActPacket(TcpMsgID.RCV_INVITE_TO_ROOM);
