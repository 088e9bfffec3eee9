namespace GameLib.Wire;

/// <summary>The server's answer to a whisper: 0 delivered, -2 the other isn't there.</summary>
public sealed record AckWhisp(sbyte ResCd, long Sn, string? Nick, ushort Grade, string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.ACK_WHISP);
