namespace GameLib.Wire;

/// <summary>A player claps.</summary>
public sealed record RcvBattleRoyalClap(long Sn, string? Nick) : ChatActPacket(TcpMsgID.RCV_BATTLEROYAL_CLAP)
{
    /// <summary>What the clapping player gets for it.</summary>
    public const int Den = 5;
}
