namespace GameLib.Wire;

/// <summary>Changes to the player's record, together with the packet that tells of them: sent apart, a lost connection could part them.</summary>
/// <param name="Now">How many changes the record has had by now, as the headers of answers count them.</param>
/// <param name="Since">The count before these changes.</param>
/// <param name="News">The body of the packet that tells of the changes; null when nothing does.</param>
public sealed record RecvChanges(long Now, long Since, byte[]? News) : ChatActPacket(TcpMsgID.RECV_CHANGES);
