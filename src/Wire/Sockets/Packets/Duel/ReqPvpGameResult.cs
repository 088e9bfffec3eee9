namespace GameLib.Wire;

/// <summary>How the player danced, and the score.</summary>
public sealed record ReqPvpGameResult(
    ushort Perfect, ushort Great, ushort Cool, byte Mission, uint Score) : ChatActPacket(TcpMsgID.REQ_PVP_GAME_RESULT);
