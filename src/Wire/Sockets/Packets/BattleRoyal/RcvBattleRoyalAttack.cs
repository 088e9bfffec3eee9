namespace GameLib.Wire;

/// <summary>Attacks in a battle.</summary>
public sealed record RcvBattleRoyalAttack(SAttackInfo[]? Attacks) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_ATTACK);
