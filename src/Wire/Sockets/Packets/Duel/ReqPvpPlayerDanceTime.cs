namespace GameLib.Wire;

/// <summary>When the player's dance time began.</summary>
public sealed record ReqPvpPlayerDanceTime(long When) : ChatActPacket(TcpMsgID.REQ_PVP_PLAYER_DANCE_TIME);
