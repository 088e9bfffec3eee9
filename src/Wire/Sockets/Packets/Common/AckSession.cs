namespace GameLib.Wire;

/// <summary>Whether the server takes the session: 0 for yes.</summary>
public sealed record AckSession(sbyte ResCd) : ChatActPacket(TcpMsgID.ACK_SESSION);
