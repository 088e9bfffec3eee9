namespace GameLib.Wire;

/// <summary>When the opponent's dance time began.</summary>
public sealed record AckPvpOtherDanceTime(long When) : ChatActPacket(TcpMsgID.ACK_PVP_OTHER_DANCE_TIME);
