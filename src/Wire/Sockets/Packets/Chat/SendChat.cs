namespace GameLib;

/// <summary>A line, or an emoticon, for everybody in the channel.</summary>
public sealed record SendChat(string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.REQ_PUBLIC_CHAT);
