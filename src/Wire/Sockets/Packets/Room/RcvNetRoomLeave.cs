namespace GameLib.Wire;

/// <summary>A player has gone: 0 of free will, 1 removed by the master, -1 lost.</summary>
public sealed record RcvNetRoomLeave(long Sn, sbyte Slot, sbyte ExitCode) : ChatActPacket(TcpMsgID.RCV_NETROOM_LEAVE);
