namespace GameLib.Wire;

/// <summary>The lives of players.</summary>
public sealed record RcvBattleRoyalHpState(SHpStateInfo[]? UnderAttacks) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_HP_STATE);
