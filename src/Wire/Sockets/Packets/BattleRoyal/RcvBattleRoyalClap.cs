namespace GameLib.Wire;

/// <summary>A player claps.</summary>
public sealed record RcvBattleRoyalClap(long Sn, string? Nick) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_CLAP);
