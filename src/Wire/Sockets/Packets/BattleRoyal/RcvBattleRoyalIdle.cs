namespace GameLib.Wire;

/// <summary>The player has made no move for long.</summary>
/// <param name="Left">Seconds until the player is out; 0 when that has happened.</param>
public sealed record RcvBattleRoyalIdle(byte Left) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_IDLE);
