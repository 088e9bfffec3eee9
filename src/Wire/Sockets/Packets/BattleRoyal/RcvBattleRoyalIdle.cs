namespace GameLib.Wire;

/// <summary>The player has made no move for long, and is out after so many seconds more; at 0 that has happened.</summary>
public sealed record RcvBattleRoyalIdle(byte Left) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_IDLE);
