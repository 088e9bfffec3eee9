namespace GameLib.Wire;

/// <summary>Where a battle stands; its kind is 0 when there is none.</summary>
public sealed record RcvBattleRoyalState(
    long BattleNo, byte BattleType, sbyte State, long ServerTs, long BeginAt, byte AliveCnt, byte DeadCnt, byte VipCnt, byte Stage) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_STATE);
