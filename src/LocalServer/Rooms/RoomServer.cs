using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>All party rooms. One thing happens at a time.</summary>
internal sealed class RoomServer(World world)
{
    /// <summary>The errors, as the clients explain them.</summary>
    public const sbyte Gone = 1, Full = 2, Playing = 3, CannotStart = 4;

    private const sbyte left = 0, kicked = 1, disconnected = -1;

    private readonly Lock turn = new();
    private readonly Dictionary<long, Room> rooms = [];

    private long lastNumber;

    public Task Serve(ConnectionContext connection) => new RoomClient(world, this, connection).Run();

    /// <summary>Whether a player sits in a room of a kind and could ask somebody to a seat there.</summary>
    public bool IsSeatFree(long player, sbyte type, long number, int seat)
    {
        lock (turn) return rooms.TryGetValue(number, out var room) && room.Type == type && room.SeatOf(player) >= 0 && room.IsFree(seat);
    }

    /// <summary>Enters a room, or a new one with number 0.</summary>
    public void Enter(RoomClient client, sbyte type, long number, int wanted)
    {
        lock (turn)
        {
            if (number == 0) rooms[number = ++lastNumber] = new Room(number, type);
            if (!rooms.TryGetValue(number, out var room) || room.Type != type)
            {
                client.Send(new RcvNetRoomError(Gone));
                return;
            }
            // Who comes back on another connection keeps no second seat.
            if (room.SeatOf(client.Player) is var old and >= 0) room.Leave(old, disconnected);
            var seat = room.FreeSeat(wanted);
            if (seat < 0)
            {
                client.Send(new RcvNetRoomError(Full));
                return;
            }
            client.Room = room;
            room.Enter(client, seat);
        }
    }

    public void Leave(RoomClient client, bool byItself)
    {
        lock (turn) Remove(client, byItself ? left : disconnected);
    }

    public bool Kick(RoomClient master, long player, int seat)
    {
        lock (turn)
        {
            if (master.Room is not { } room || !room.IsMaster(master) || player == master.Player || room.SeatOf(player) != seat || seat < 0) return false;
            Remove(room.At(seat), kicked);
            return true;
        }
    }

    /// <summary>Does something in the client's room. False when it is in none.</summary>
    public bool InRoom(RoomClient client, Action<Room, int> act)
    {
        lock (turn)
        {
            if (client.Room is not { } room) return false;
            act(room, room.SeatOf(client.Player));
            return true;
        }
    }

    private void Remove(RoomClient client, sbyte reason)
    {
        if (client.Room is not { } room) return;
        client.Room = null;
        var seat = room.SeatOf(client.Player);
        if (seat < 0 || room.At(seat) != client) return;
        room.Leave(seat, reason);
        if (room.IsEmpty) rooms.Remove(room.Number);
    }
}
