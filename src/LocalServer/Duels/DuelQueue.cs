using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The queue for ranked duels. Two waiting players are matched at once; one who stays alone gets a resident.</summary>
internal sealed class DuelQueue(ServerWorld world)
{
    private const int Stages = 6;

    /// <summary>Who calls players into their match: no other player.</summary>
    private const long Nobody = 0;

    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(8);

    /// <summary>On a player's own server hardly anybody else can come.</summary>
    private static readonly TimeSpan timeoutAtHome = TimeSpan.FromSeconds(2);

    private readonly Lock turn = new();
    private readonly List<(long Player, ITimer Alone)> waiting = [];

    /// <summary>The numbers of the last two duels that players have asked for.</summary>
    private readonly Dictionary<long, (long Former, long Last)> asked = [];

    /// <summary>A match on any of the boards. It is still to be opened.</summary>
    public DuelMatch Make(ENetRoomType type) => new(world, type, (byte)world.Dice().Next(1, Stages + 1));

    /// <summary>
    /// Opens a duel that a player has asked for. Nobody waits in more than one, so the others needn't stay open. The one before is left alone: when two
    /// are asked for at the same time, it may be the one that the game enters.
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
        // A player who has disconnected meanwhile is no opponent.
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
