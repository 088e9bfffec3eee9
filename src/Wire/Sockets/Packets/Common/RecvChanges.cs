namespace GameLib.Wire;

/// <summary>
/// How often what the player has was changed by now, as answers say it in their headers, and the body of the packet that tells of the changes since the
/// second number. They come together, or a lost connection could part them. Without a packet nothing tells of the changes.
/// </summary>
public sealed record RecvChanges(long Now, long Since, byte[]? News) : ChatActPacket(TcpMsgID.RECV_CHANGES);
