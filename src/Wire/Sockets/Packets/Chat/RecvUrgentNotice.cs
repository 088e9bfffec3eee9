namespace GameLib.Wire;

/// <summary>Word from the operators: 0 in a line, 1 in a window.</summary>
public sealed record RecvUrgentNotice(string? Content, ushort Level) : ChatActPacket(TcpMsgID.RECV_URGENT_NOTICE);
