namespace GameLib;

/// <summary>Who has loaded the duel.</summary>
public sealed record AckPvPGameDoneLoad(long[]? Done) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_DONE_LOAD);
