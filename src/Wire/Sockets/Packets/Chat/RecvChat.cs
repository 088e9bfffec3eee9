namespace GameLib.Wire;

/// <summary>A line that somebody said to all.</summary>
public sealed record RecvChat(long Sn, string? Nick, ushort Grade, string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.RECV_PUBLIC_CHAT);
