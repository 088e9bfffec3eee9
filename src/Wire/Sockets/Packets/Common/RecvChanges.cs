namespace GameLib.Wire;

/// <summary>
/// How often what the player has was changed by now, as answers say it in their headers. The next packet tells of the changes since the second
/// number; where that is the same, nothing tells of them.
/// </summary>
public sealed record RecvChanges(long Now, long Since) : ChatActPacket(TcpMsgID.RECV_CHANGES);
