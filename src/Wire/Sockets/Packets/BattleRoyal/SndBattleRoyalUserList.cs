namespace GameLib.Wire;

/// <summary>Asks who is still in the game.</summary>
public sealed record SndBattleRoyalUserList() : ChatActPacket(TcpMsgID.SND_BATTLEROYAL_USER_LIST);
