namespace GameLib.Wire;

/// <summary>The players who are still in the game, and those who are out.</summary>
public sealed record RcvBattleRoyalPlayerList(long[]? AlivePlayer, long[]? DeadPlayer) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_PLAYER_LIST);
