namespace GameLib.LocalServer;

/// <summary>The sockets of all players. Each player has one connection to each server, which ends with the session.</summary>
internal sealed class Connections(TimeProvider clock)
{
    /// <summary>How many packets that others see, such as lines and invitations, a player may send at once. After that it is one a second.</summary>
    private const int MostLines = 20;

    /// <summary>How many players are remembered. When there are more, all are forgotten.</summary>
    private const int MostKnown = 100_000;

    private readonly Lock turn = new();
    private readonly Dictionary<(long Player, Type Server), SocketClient> clients = [];

    /// <summary>What each player may still send to others. Kept after the connection ends, or players could disconnect to go on at once.</summary>
    private readonly Dictionary<(long Player, Type Server), Allowance> lines = [];

    /// <summary>Adds a connection and returns the one it replaces, which the caller must end.</summary>
    public SocketClient? Add(SocketClient client)
    {
        lock (turn)
        {
            var last = clients.GetValueOrDefault(KeyOf(client));
            clients[KeyOf(client)] = client;
            return last;
        }
    }

    public void Remove(SocketClient client)
    {
        lock (turn)
        {
            if (clients.GetValueOrDefault(KeyOf(client)) == client)
                clients.Remove(KeyOf(client));
        }
    }

    /// <summary>The allowance for what a player sends to others over a server.</summary>
    public Allowance LinesOf(SocketClient client)
    {
        lock (turn)
        {
            if (lines.TryGetValue(KeyOf(client), out var known)) return known;
            if (lines.Count > MostKnown) lines.Clear();
            return lines[KeyOf(client)] = new Allowance(clock, MostLines, perSecond: 1);
        }
    }

    /// <summary>Ends all connections once everything that waits has been sent.</summary>
    public void EndAll()
    {
        SocketClient[] all;
        lock (turn) all = [.. clients.Values];
        foreach (var client in all) client.End();
    }

    /// <summary>Ends the connections of a player's earlier sessions. The game there learns that somebody else signed in.</summary>
    public void EndOthers(long player, string token)
    {
        SocketClient[] others;
        lock (turn) others = [.. clients.Where(client => client.Key.Player == player && client.Value.Token != token).Select(static client => client.Value)];
        foreach (var other in others)
        {
            other.TellReplaced();
            other.End();
        }
    }

    private static (long, Type) KeyOf(SocketClient client) => (client.Player, client.GetType());
}
