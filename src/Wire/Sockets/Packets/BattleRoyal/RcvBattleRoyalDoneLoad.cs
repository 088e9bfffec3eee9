namespace GameLib.Wire;

/// <summary>The players who have loaded the battle.</summary>
public sealed record RcvBattleRoyalDoneLoad(long[]? Done) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_DONE_LOAD);
