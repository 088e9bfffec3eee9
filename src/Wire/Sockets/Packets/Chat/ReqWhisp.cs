namespace GameLib.Wire;

/// <summary>A line for one player.</summary>
public sealed record ReqWhisp(long Sn, string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.REQ_WHISP);
