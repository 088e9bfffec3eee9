namespace GameLib.Wire;

/// <summary>A player has joined a battle or left it. The lists name all players who are there, and the VIPs among them.</summary>
public sealed record RcvBattleRoyalPlayerNickname(
    bool Enter, long Sn, string? Nick, bool Vip, long[]? AliveCnt, long[]? VipCnt) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_PLAYER_NICK);
