namespace GameLib;

/// <summary>Who is still in the game, and who is out.</summary>
public sealed record RcvBattleRoyalPlayerList(long[]? AlivePlayer, long[]? DeadPlayer) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_PLAYER_LIST);
