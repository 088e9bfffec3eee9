namespace GameLib.Wire;

/// <summary>How a battle has ended for the player, and everybody's place.</summary>
public sealed record RcvBattleRoyalResult(
    ushort Exp, ushort ExpBonus, ushort Den, ushort DenBonus, short Bsp, SBattleRoyalResultInfo[]? Ranks) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_RESULT);
