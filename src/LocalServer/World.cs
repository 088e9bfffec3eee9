using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>The state that all requests and connections of a server share.</summary>
internal sealed class World : IDisposable
{
    /// <summary>Notes that are taken at once, and per second. A fault that each request meets would fill the disk with them.</summary>
    private const double mostNotes = 100, notesPerSecond = 0.1;

    private readonly Action<string>? log;
    private readonly Allowance notes;
    private readonly FileStream? claim;
    private readonly string dataFile;
    private readonly Lock copying = new();
    private readonly HostString? outside;

    /// <summary>The database's count of changes when it was copied last.</summary>
    private int? copied;

    internal World(ServerOptions options)
    {
        (log, dataFile, outside) = (options.Log, options.DataFile, options.PublicSockets);
        notes = new Allowance(TimeProvider.System, mostNotes, notesPerSecond);
        if (options.IsShared) claim = Claim(dataFile);
        try
        {
            Store = SafeCopy.Open(dataFile, Log, out var loss);
            Loss = loss;
        }
        catch
        {
            claim?.Dispose();
            throw;
        }
        Rules = new GameRules(options.Bundles);
        Clock = options.Clock;
        IsShared = options.IsShared;
        Shares = IsShared ? new Shares() : null;
        Seed = options.Seed ?? 1;
        Luck = options.Seed is { } seed ? new Random(seed) : new Random();
        // Games store data under the player's number, so two servers must not give the same one.
        var firstNumber = (options.Seed is { } known ? new Random(known) : Random.Shared).Next(1, 100_000) * 100_000L;
        Store.Run($"INSERT INTO sqlite_sequence SELECT 'player', {firstNumber} WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')");
        (Chat, Talk, Duels, Battles) = (new ChatServer(this), new ResidentChat(this), new DuelQueue(this), new BattleQueue(this));
    }

    public Database Store { get; }

    public Loss? Loss { get; }

    public GameRules Rules { get; }

    public TimeProvider Clock { get; }

    /// <inheritdoc cref="ServerOptions.IsShared"/>
    public bool IsShared { get; }

    /// <summary>The seed from which the residents are made.</summary>
    public int Seed { get; }

    /// <summary>The server's random numbers. Only used inside a transaction, so by one thread at a time.</summary>
    public Random Luck { get; }

    public Presence Presence { get; } = new();

    /// <summary>None where the player is alone.</summary>
    public Shares? Shares { get; }

    /// <summary>Why a request failed last, until an action succeeds again.</summary>
    public Exception? Trouble { get; set; }

    internal ChatServer Chat { get; }

    internal ResidentChat Talk { get; }

    internal DuelQueue Duels { get; }

    internal BattleQueue Battles { get; }

    internal Connections Connections { get; } = new();

    /// <summary>Every party and every match.</summary>
    internal LiveRooms Live { get; } = new();

    internal SocketPorts Ports { get; set; } = new(0, 0, 0);

    /// <summary>The address of a socket for a client that reached this machine as <paramref name="host"/>.</summary>
    public string AddressOf(int port, string host) => outside is { Host: var name, Port: var first }
        ? $"{name}:{(first is { } chat ? chat + port - Ports.Chat : port)}"
        : $"{host}:{port}";

    public bool IsHere(long player) => Chat.Find(player) != null || Presence.IsHere(player, Clock.GetUtcNow().ToUnixTimeSeconds());

    public void Log(string text)
    {
        if (!notes.Take()) return;
        try
        {
            log?.Invoke(text);
        }
        catch (IOException)
        {
            // The notes may go to the same full disk that they tell of.
        }
    }

    /// <summary>Two servers for many on one file would give back each other's stakes, and know nothing of each other's matches.</summary>
    private static FileStream Claim(string dataFile)
    {
        var mark = dataFile + ".lock";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(mark))!);
        try
        {
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (File.Exists(mark))
        {
            throw new IOException($"Another server uses {dataFile}.", e);
        }
    }

    /// <summary>Keeps a copy of the database, to go back to when the file is damaged.</summary>
    internal void KeepCopy()
    {
        lock (copying)
        {
            var changes = Store.Changes;
            if (changes == copied) return;
            try
            {
                SafeCopy.Renew(Store, dataFile);
                copied = changes;
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                Log($"No copy of {dataFile} was kept: {e.Message}");
            }
        }
    }

    public void Dispose()
    {
        Talk.Dispose();
        Live.Dispose();
        KeepCopy();
        Store.Dispose();
        claim?.Dispose();
    }
}
