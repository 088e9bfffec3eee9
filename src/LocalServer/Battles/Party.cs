/*
 * Seats the clients of one party, takes them together into a battle and brings them back. Two
 * arrays share the seat index: one holds the client, the other a state that tells both whether the
 * member is the master and whether they play. Public methods do their work inside Do, mostly
 * through InSeat, which finds the caller's seat and refuses clients without one. StartMatching
 * marks everybody as playing before it asks for a battle; CancelMatching resets all members at
 * once, while EndPlay resets them one by one.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A party that gathers for a battle royal.</summary>
internal sealed class Party(ServerWorld world, ENetRoomType type) : LiveRoom(world, type)
{
    /// <summary>An error code that the clients explain to the player.</summary>
    public const sbyte Gone = 1, Full = 2, Playing = 3, CannotStart = 4;

    /// <summary>
    /// The master has no ready state: IdleMaster already counts as ready when the party starts.
    /// </summary>
    private const sbyte Empty = -1, Idle = 0, Ready = 1, PlayingMember = 2, IdleMaster = 9, PlayingMaster = 10;

    private const sbyte ByItself = 0, Kicked = 1, Disconnected = -1;

    private readonly PartyClient?[] seats = new PartyClient?[RcvNetRoomTakeRoomInfo.Seats];
    private readonly sbyte[] states = [.. Enumerable.Repeat(Empty, RcvNetRoomTakeRoomInfo.Seats)];

    /// <summary>
    /// The first client to sit down; when it leaves, the member in the lowest taken seat follows.
    /// </summary>
    private PartyClient? master;

    /// <summary>The battle that the party was matched into last.</summary>
    private BattleMatch? battle;

    public override int Port => World.Ports.Rooms;

    /// <summary>Returns 0, or the error when there is no seat for the client.</summary>
    public sbyte Enter(PartyClient client)
    {
        // Stays Gone when the client has no grant to enter.
        var result = Gone;
        Do(() =>
        {
            if (IsPlaying)
            {
                result = Playing;
                return false;
            }
            if (!TakeGrant(client.Player, out var wanted)) return false;
            // A wanted seat that is taken or out of range, such as -1, gives way to the first free
            // one. IndexOf returns -1 when none is free, which becomes Full.
            var seat = IsFree(wanted) ? wanted : Array.IndexOf(seats, null);
            result = seat >= 0 ? (sbyte)0 : Full;
            if (seat >= 0) Seat(client, seat);
            return true;
        });
        return result;
    }

    public bool Has(PartyClient client) => Do(() => seats.Contains(client));

    public void Leave(PartyClient client, bool isGone) => InSeat(client, seat => Remove(seat, isGone ? Disconnected : ByItself));

    public bool Kick(PartyClient client, long player, int seat) =>
        Do(() =>
        {
            // Seat and player must both match, so a kick that arrives after the seat has changed
            // hands removes nobody.
            if (client != master || player == client.Player || !IsSeat(seat) || seats[seat]?.Player != player) return false;
            Remove(seat, Kicked);
            return true;
        });

    public bool SetReady(PartyClient client, bool isReady) => InSeat(client, seat =>
    {
        // Ignored for the master and during play, as overwriting a playing state would make
        // IsPlaying forget that member.
        if (client != master && states[seat] is Idle or Ready) SetState(seat, isReady ? Ready : Idle);
    });

    public bool Dance(PartyClient client, int motion) => InSeat(client, _ => TellAll(new RcvNetRoomTakeMotion(client.Player, motion)));

    /// <summary>Takes the whole party into one battle.</summary>
    public void StartMatching(PartyClient client)
    {
        PartyClient[] members = [];
        Do(() =>
        {
            // States 9, 1, -1 may start, but 9, 0, -1 may not, because the second member isn't
            // ready.
            if (client == master && !IsPlaying && Array.TrueForAll(states, static state => state is Empty or Ready or IdleMaster)) members = [.. seats.OfType<PartyClient>()];
            for (var seat = 0; seat < RcvNetRoomTakeRoomInfo.Seats && members.Length > 0; seat++)
            {
                // Set in the same turn as the check, so that a second start or a new entry is
                // refused while the battle is being found.
                if (seats[seat] != null)
                    states[seat] = seats[seat] == master ? PlayingMaster : PlayingMember;
            }
            return true;
        });
        if (members.Length == 0)
        {
            client.Send(new RcvNetRoomError(CannotStart));
            return;
        }
        // Called without the party's lock, as the battle has its own.
        var matched = World.Battles.Match(Type, Array.ConvertAll(members, static member => member.Player));
        Do(() =>
        {
            battle = matched;
            foreach (var member in members) member.Send(new RcvNetRoomStartMatching(member.AddressOf(matched.Port), matched.Number));
            return true;
        });
    }

    /// <summary>Takes the party back from a battle that has not begun.</summary>
    public bool CancelMatching(PartyClient client)
    {
        long[] members = [];
        var left = battle;
        if (left == null || !Do(() =>
        {
            members = [.. seats.OfType<PartyClient>().Select(static member => member.Player)];
            return client == master;
        }))
        {
            return false;
        }
        // Once the battle has begun its places can't be freed, so the members stay marked as
        // playing and nobody is told of a cancellation.
        if (!left.Release(members)) return true;
        return Do(() =>
        {
            for (var seat = 0; seat < RcvNetRoomTakeRoomInfo.Seats; seat++) Rest(seat);
            TellAll(new RcvNetRoomCancelMatching());
            return true;
        });
    }

    /// <summary>Notes that a member is back from the battle.</summary>
    public bool EndPlay(PartyClient client) => InSeat(client, seat =>
    {
        Rest(seat);
        // Rest changes the state silently, so it is set again to tell everybody.
        SetState(seat, states[seat]);
    });

    public bool Describe(PartyClient client) => InSeat(client, _ =>
        client.Send(new RcvNetRoomTakeRoomInfo(Number, (sbyte)Type, (sbyte)(IsPlaying ? 1 : 0), [.. seats.Select(static seat => seat?.Player ?? 0)], [.. states])));

    protected override bool CanInvite(long host, int seat) => !IsPlaying && Array.Exists(seats, client => client?.Player == host) && IsFree(seat);

    protected override bool IsAlone(long player) => !IsPlaying && Array.TrueForAll(seats, seat => seat == null || seat.Player == player);

    /// <summary>
    /// One member still in play is enough to block entries, invitations and another start.
    /// </summary>
    private bool IsPlaying => Array.Exists(states, static state => state is PlayingMember or PlayingMaster);

    private static bool IsSeat(int seat) => seat is >= 0 and < RcvNetRoomTakeRoomInfo.Seats;

    private bool IsFree(int seat) => IsSeat(seat) && seats[seat] == null;

    private bool InSeat(PartyClient client, Action<int> act) => Do(() =>
    {
        var seat = Array.IndexOf(seats, client);
        if (seat >= 0) act(seat);
        return seat >= 0;
    });

    private void Seat(PartyClient client, int seat)
    {
        seats[seat] = client;
        // Must come before the state is chosen, or the first client would sit down as an ordinary
        // member.
        master ??= client;
        states[seat] = client == master ? IdleMaster : Idle;
        client.Send(new RcvNetRoomEntry((sbyte)Type, Number, (sbyte)seat));
        TellAll(new RcvNetRoomOthersEntry(client.Player, (sbyte)seat), except: client);
    }

    /// <summary>Removes a member, and tells everybody, including the one who leaves. If it was the master, the next member becomes one.</summary>
    private void Remove(int seat, sbyte reason)
    {
        var client = seats[seat]!;
        // Sent while the client still has its seat, since TellAll reaches only seated clients.
        TellAll(new RcvNetRoomLeave(client.Player, (sbyte)seat, reason));
        seats[seat] = null;
        states[seat] = Empty;
        if (client != master) return;
        var next = Array.FindIndex(seats, static seat => seat != null);
        master = next >= 0 ? seats[next] : null;
        // A successor in play keeps playing, from 2 to 10; an idle or ready one becomes 9.
        if (master != null) SetState(next, states[next] is PlayingMember ? PlayingMaster : IdleMaster);
        else Close();
    }

    /// <summary>
    /// Leaves other states alone, empty seats included, so it can run over all seats.
    /// </summary>
    private void Rest(int seat)
    {
        if (states[seat] == PlayingMember) states[seat] = Idle;
        else if (states[seat] == PlayingMaster) states[seat] = IdleMaster;
    }

    /// <summary>
    /// The seat must be taken, as the message names its player.
    /// </summary>
    private void SetState(int seat, sbyte state)
    {
        states[seat] = state;
        TellAll(new RcvNetRoomReady(seats[seat]!.Player, (sbyte)seat, state));
    }

    private void TellAll<T>(T packet, PartyClient? except = null) where T : IChatActPacket
    {
        // The packet is framed once, and all members get the same frame.
        var frame = SocketFrame.Of(packet);
        foreach (var seat in seats)
        {
            if (seat != null && seat != except)
                seat.SendFrame(frame);
        }
    }
}
