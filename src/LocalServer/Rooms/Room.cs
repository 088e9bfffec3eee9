namespace GameLib.LocalServer;

/// <summary>A party that gathers for a battle royal. All of it happens under the lock of the room server.</summary>
internal sealed class Room(long number, sbyte type)
{
    public const int Seats = 5;

    private const sbyte empty = -1, idle = 0, ready = 1, idleMaster = 9;

    private readonly RoomClient?[] seats = new RoomClient?[Seats];
    private readonly sbyte[] states = [empty, empty, empty, empty, empty];

    private RoomClient? master;

    public long Number => number;

    public sbyte Type => type;

    public bool IsEmpty => Array.TrueForAll(seats, static seat => seat == null);

    public bool IsMaster(RoomClient client) => client == master;

    public bool IsFree(int seat) => seat is >= 0 and < Seats && seats[seat] == null;

    /// <summary>The seat that a newcomer gets: the one asked for, or another free one; -1 when there is none.</summary>
    public int FreeSeat(int wanted) => IsFree(wanted) ? wanted : Array.IndexOf(seats, null);

    public RoomClient At(int seat) => seats[seat]!;

    public int SeatOf(long player) => Array.FindIndex(seats, seat => seat?.Player == player);

    public void Enter(RoomClient client, int seat)
    {
        seats[seat] = client;
        master ??= client;
        states[seat] = client == master ? idleMaster : idle;
        client.Send(new RcvNetRoomEntry(type, number, (sbyte)seat));
        TellAll(new RcvNetRoomOthersEntry(client.Player, (sbyte)seat), except: client);
    }

    /// <summary>Tells everybody, the leaver too. The next one becomes master if need be.</summary>
    public void Leave(int seat, sbyte reason)
    {
        var client = seats[seat]!;
        TellAll(new RcvNetRoomLeave(client.Player, (sbyte)seat, reason));
        seats[seat] = null;
        states[seat] = empty;
        if (client != master) return;
        var next = Array.FindIndex(seats, static seat => seat != null);
        master = next >= 0 ? seats[next] : null;
        if (master != null) SetState(next, idleMaster);
    }

    public void SetReady(int seat, bool isReady)
    {
        if (seats[seat] != master) SetState(seat, isReady ? ready : idle);
    }

    public RcvNetRoomTakeRoomInfo Info() =>
        new(number, type, 0, [.. seats.Select(static seat => seat?.Player ?? 0)], [.. states]);

    public void TellAll<T>(T packet, RoomClient? except = null) where T : IChatActPacket
    {
        var frame = SocketFrame.Of(packet);
        foreach (var seat in seats)
            if (seat != null && seat != except)
                seat.SendFrame(frame);
    }

    private void SetState(int seat, sbyte state)
    {
        states[seat] = state;
        TellAll(new RcvNetRoomReady(seats[seat]!.Player, (sbyte)seat, state));
    }
}
