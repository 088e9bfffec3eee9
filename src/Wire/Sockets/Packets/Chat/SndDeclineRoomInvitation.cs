namespace GameLib.Wire;

/// <summary>Declines an invitation: 1 the player did, 2 the player can't be asked.</summary>
public sealed record SndDeclineRoomInvitation(long ToSn, sbyte RejectCode) : ChatActPacket(TcpMsgID.SND_DECLINE_ROOM_INVITATION);
