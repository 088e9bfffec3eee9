namespace GameLib.Wire;

/// <summary>
/// A room, whose state is 1 while its game is played. For each seat it tells the player, and the player's state: -1 for an empty seat, 0
/// not ready, 1 ready, 2 playing, 9 the master, 10 the master playing.
/// </summary>
public sealed record RcvNetRoomTakeRoomInfo(
    long RoomNo, sbyte RoomType, sbyte State, long[]? User, sbyte[]? Ready) : ChatActPacket(TcpMsgID.RCV_NETROOM_TAKE_ROOM_INFO)
{
    public const int Seats = 5;
}
