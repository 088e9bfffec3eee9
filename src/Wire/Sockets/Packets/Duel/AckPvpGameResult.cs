namespace GameLib.Wire;

/// <summary>How a duel has ended.</summary>
public sealed record AckPvpGameResult(SPvpGameResultInfo[]? Ranks) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_RESULT);
