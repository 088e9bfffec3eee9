namespace GameLib.Wire;

/// <summary>A player came or went, and all who are there.</summary>
public sealed record RcvBattleRoyalPlayerNickname(
    bool Enter, long Sn, string? Nick, bool Vip, long[]? AliveCnt, long[]? VipCnt) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_PLAYER_NICK);
