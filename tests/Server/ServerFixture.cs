using System.Collections.Concurrent;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>A server with a fresh file and a clock to turn by hand.</summary>
public sealed class ServerFixture : IAsyncLifetime
{
    /// <summary>The running servers by their addresses. Weak references, so that the list keeps none of them in memory.</summary>
    private static readonly ConcurrentDictionary<string, WeakReference<GameServer>> running = [];

    private readonly string folder = Directory.CreateTempSubdirectory("encore-server").FullName;

    /// <summary>Whether several players' games share this server.</summary>
    public bool IsShared { get; init; }

    /// <summary>The first of the server's four ports; 0 for any free ones.</summary>
    public int Port { get; init; }

    /// <inheritdoc cref="ServerOptions.IsRehearsed"/>
    internal bool IsRehearsed { get; init; } = true;

    internal string DataFile => Path.Combine(folder, "server.db");

    internal HandClock Clock { get; init; } = new();

    internal List<string> Notes { get; } = [];

    internal GameServer Server { get; private set; } = null!;

    /// <summary>The server that a game plays on.</summary>
    internal static GameServer At(string address) => running[address].TryGetTarget(out var server) ? server : throw new InvalidOperationException($"No server runs at {address}.");

    /// <summary>Registers a server, so that tests can find it by its address.</summary>
    internal static GameServer Know(GameServer server)
    {
        running[server.Address] = new(server);
        return server;
    }

    public async ValueTask InitializeAsync() => Server = Know(await GameServer.Start(new ServerOptions
    {
        DataFile = DataFile,
        Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        Clock = Clock,
        IsShared = IsShared,
        Port = Port,
        IsRehearsed = IsRehearsed,
        Seed = 1,
        Log = note => { lock (Notes) Notes.Add(note); },
    }));

    /// <summary>Stops the server and starts it again on the same file, to which something may happen in between.</summary>
    internal async Task Restart(Action<string>? meanwhile = null)
    {
        await Server.DisposeAsync();
        meanwhile?.Invoke(DataFile);
        await InitializeAsync();
    }

    /// <summary>Signs up a new player.</summary>
    internal async Task<ServerPlayer> Join(string nick, string sex = "f")
    {
        var player = new ServerPlayer(Server.Address);
        await player.SignUp(nick, sex);
        return player;
    }

    /// <summary>Gives a player something, by its present code.</summary>
    internal void Give(ServerPlayer player, int code, int value) => As(player, call => call.Give(new SObtain(code, value)));

    /// <summary>Leaves a player only one mission of the day, which is done after one action of this kind.</summary>
    internal void AskToday(ServerPlayer player, EMissionType kind) => As(player, call =>
    {
        DailyMissionRequests.Renew(call);
        call.EndMissions(Counting.Daily);
        call.BeginMission(Counting.Daily, 1, 0, (int)kind, 1);
    });

    /// <summary>Does something on the server in a player's name.</summary>
    internal void As(ServerPlayer player, Action<Call> act) => As(player.Number, act);

    internal void As(long player, Action<Call> act) => Server.As(player, act);

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        Assert.True(Notes.Count == 0, string.Join("\n", Notes));
    }
}
