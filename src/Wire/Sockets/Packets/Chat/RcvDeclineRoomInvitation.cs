namespace GameLib.Wire;

/// <summary>A player has declined.</summary>
public sealed record RcvDeclineRoomInvitation(long FrSn, string? FrNick, sbyte RejectCode) : ChatActPacket(TcpMsgID.RCV_DECLINE_ROOM_INVITATION);
