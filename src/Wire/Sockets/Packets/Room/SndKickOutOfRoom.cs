namespace GameLib.Wire;

/// <summary>The master removes a player.</summary>
public sealed record SndKickOutOfRoom(long Sn, sbyte SlotIndex) : ChatActPacket(TcpMsgID.SND_NETROOM_KICK_OUT);
