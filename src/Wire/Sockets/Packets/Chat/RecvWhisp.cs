namespace GameLib.Wire;

/// <summary>A line that somebody whispered.</summary>
public sealed record RecvWhisp(long Sn, string? Nick, ushort Grade, string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.RECV_WHISP);
