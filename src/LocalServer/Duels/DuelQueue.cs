using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The queue for ranked duels. Two waiting players are matched at once; one who stays alone gets an invented opponent.</summary>
internal sealed class DuelQueue(ServerWorld world)
{
    private const int Stages = 6;

    /// <summary>The caller's number when the server itself calls players into a match.</summary>
    private const long Nobody = 0;

    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(8);

    /// <summary>How long a lone player waits on their own server, where hardly anybody else can come.</summary>
    private static readonly TimeSpan timeoutAtHome = TimeSpan.FromSeconds(2);

    private readonly Lock turn = new();
    private readonly List<(long Player, ITimer Alone)> waiting = [];

    /// <summary>The numbers of the last two duels that each player has asked for.</summary>
    private readonly Dictionary<long, (long Former, long Last)> asked = [];

    /// <summary>Makes a match on a random board, which has to be opened afterwards.</summary>
    public DuelMatch Make(ENetRoomType type) => new(world, type, (byte)world.Dice().Next(1, Stages + 1));

    /// <summary>
    /// Opens a duel that a player has asked for, and takes the player out of all earlier ones but the last: a game that asks for two at the
    /// same time may enter either.
    /// </summary>
    public void Open(long player, DuelMatch match)
    {
        (long Former, long Last) known;
        lock (turn)
        {
            known = asked.GetValueOrDefault(player);
            asked[player] = (known.Last, match.Number);
        }
        world.Live.Find(known.Former)?.Withdraw(player);
        match.Seat(player);
        world.Live.Open(match);
    }

    public void Join(long player)
    {
        long other;
        lock (turn)
        {
            Remove(player);
            other = waiting.Count > 0 ? waiting[0].Player : 0;
            if (other != 0) Remove(other);
            else waiting.Add((player, world.Clock.CreateTimer(_ => MeetResident(player), null, world.IsShared ? timeout : timeoutAtHome, Timeout.InfiniteTimeSpan)));
        }
        if (other == 0) return;
        // A player who has disconnected meanwhile can't be an opponent.
        if (world.Chat.Find(other) == null) Join(player);
        else Call(ENetRoomType.Duel_Ranking, player, other);
    }

    public void Leave(long player)
    {
        lock (turn) Remove(player);
    }

    private void Remove(long player)
    {
        var place = waiting.FindIndex(one => one.Player == player);
        if (place < 0) return;
        waiting[place].Alone.Dispose();
        waiting.RemoveAt(place);
    }

    private void MeetResident(long player)
    {
        lock (turn)
        {
            if (!waiting.Exists(one => one.Player == player)) return;
            Remove(player);
        }
        Call(ENetRoomType.Duel_Npc, player);
    }

    private void Call(ENetRoomType type, params ReadOnlySpan<long> players)
    {
        var match = Make(type);
        foreach (var player in players) match.Seat(player);
        world.Live.Open(match);
        foreach (var player in players)
        {
            if (world.Chat.Find(player) is { } client)
            {
                world.Chat.NoteInvitation(Nobody, player, match.Number);
                client.Send(new NtfRoomInvitationArrvied(1, Nobody, "", (sbyte)type, match.Number, -1, client.AddressOf(match.Port)));
            }
        }
    }
}
