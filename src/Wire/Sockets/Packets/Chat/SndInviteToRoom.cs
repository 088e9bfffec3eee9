namespace GameLib.Wire;

/// <summary>Invites a player to a room with 1, takes that back with 0.</summary>
public sealed record SndInviteToRoom(
    sbyte InviteType, long ToSn, sbyte RoomType, long RoomNo, sbyte Slot) : ChatActPacket(TcpMsgID.SND_INVITE_TO_ROOM);
