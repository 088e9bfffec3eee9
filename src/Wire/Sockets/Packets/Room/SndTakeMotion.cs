namespace GameLib.Wire;

/// <summary>Plays a motion for the others in the room.</summary>
public sealed record SndTakeMotion(int Motion) : ChatActPacket(TcpMsgID.SND_NETROOM_TAKE_MOTION);
