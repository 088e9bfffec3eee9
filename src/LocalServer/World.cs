namespace GameLib.LocalServer;

/// <summary>What all requests and connections of a server share.</summary>
internal sealed class World : IDisposable
{
    private readonly Action<string>? log;

    internal World(ServerOptions options)
    {
        log = options.Log;
        Store = Database.Open(options.DataFile, Log);
        Rules = new GameRules(options.Bundles);
        Clock = options.Clock;
        Seed = options.Seed ?? 1;
        Luck = options.Seed is { } seed ? new Random(seed) : new Random();
        (Chat, Duels) = (new ChatServer(this), new DuelQueue(this));
    }

    public Database Store { get; }

    public GameRules Rules { get; }

    public TimeProvider Clock { get; }

    /// <summary>From what the residents are made.</summary>
    public int Seed { get; }

    /// <summary>Decides luck. Only used inside a transaction, so one at a time.</summary>
    public Random Luck { get; }

    public Presence Presence { get; } = new();

    internal ChatServer Chat { get; }

    internal DuelQueue Duels { get; }

    internal Connections Connections { get; } = new();

    /// <summary>Every party and every match.</summary>
    internal LiveRooms Live { get; } = new();

    /// <summary>Where the sockets listen, from the start on.</summary>
    internal SocketPorts Ports { get; set; } = new(0, 0, 0);

    /// <summary>Whether a player is here now.</summary>
    public bool IsHere(long player) => Chat.Find(player) != null || Presence.IsHere(player, Clock.GetUtcNow().ToUnixTimeSeconds());

    public void Log(string text) => log?.Invoke(text);

    public void Dispose()
    {
        Live.Dispose();
        Store.Dispose();
    }
}
