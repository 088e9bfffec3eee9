namespace GameLib.Wire;

/// <summary>Tells a server who has connected.</summary>
public sealed record ReqSession(string? Token) : ChatActPacket(TcpMsgID.REQ_SESSION);
