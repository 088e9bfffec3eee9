namespace GameLib.Wire;

/// <summary>The channel that was joined. -1 when it is full.</summary>
public sealed record AckEnterCh(sbyte ResCd, byte Ch, long[]? SnList) : ChatActPacket(TcpMsgID.ACK_ENTER_CHANNEL);
