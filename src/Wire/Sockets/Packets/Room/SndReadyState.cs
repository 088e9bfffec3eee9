namespace GameLib.Wire;

/// <summary>Ready with 1, not any more with 0.</summary>
public sealed record SndReadyState(sbyte Ready) : ChatActPacket(TcpMsgID.SND_NETROOM_READY);
