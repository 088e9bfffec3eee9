namespace GameLib.Wire;

/// <summary>An invitation, or with 0 the end of one.</summary>
public sealed record NtfRoomInvitationArrvied(
    sbyte InviteType, long FrSn, string? FrNick, sbyte RoomType, long RoomNo, sbyte Slot, string? RoomAddr) : ChatActPacket(TcpMsgID.NTF_ROOM_INVITATION_ARRIVED);
