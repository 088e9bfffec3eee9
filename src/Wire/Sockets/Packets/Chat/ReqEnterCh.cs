namespace GameLib.Wire;

/// <summary>Asks to join a channel; 0 leaves the choice to the server.</summary>
public sealed record ReqEnterCh(byte Ch) : ChatActPacket(TcpMsgID.REQ_ENTER_CHANNEL);
