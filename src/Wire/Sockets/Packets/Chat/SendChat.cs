namespace GameLib.Wire;

/// <summary>A line, or an emoticon, for everybody in the channel.</summary>
public sealed record SendChat(string? ChatMsg, ushort Emoticon) : ChatActPacket(TcpMsgID.REQ_PUBLIC_CHAT)
{
    /// <summary>The most letters of a line, in public and in whispers. The server takes no longer ones.</summary>
    public const int LongestLine = 200;
}
