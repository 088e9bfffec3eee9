namespace GameLib.Wire;

/// <summary>A text on the billboard.</summary>
public sealed record RecvDisplayBoardText(string? Nick, byte TextColor, string? DisplayText) : ChatActPacket(TcpMsgID.RECV_DISPLAYBOARD_TEXT);
