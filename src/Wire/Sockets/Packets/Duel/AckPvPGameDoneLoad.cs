namespace GameLib.Wire;

/// <summary>The players who have loaded the duel.</summary>
public sealed record AckPvPGameDoneLoad(long[]? Done) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_DONE_LOAD);
