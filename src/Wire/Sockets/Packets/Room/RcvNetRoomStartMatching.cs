namespace GameLib.Wire;

/// <summary>Where the room's game is played.</summary>
public sealed record RcvNetRoomStartMatching(string? Addr, long GameNo) : ChatActPacket(TcpMsgID.RCV_NETROOM_START_MATCHING);
