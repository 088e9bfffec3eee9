using System.Net;
using System.Net.Sockets;
using GameLib.Foundation;
using GameLib.LocalServer;
using GameLib.Net;
using Microsoft.Data.Sqlite;

namespace GameLib.App;

/// <summary>
/// The server that comes with the game and runs in the same process. Its address is known at once; early connections wait until it is ready.
/// </summary>
public sealed class HomeServer : IDisposable
{
    /// <summary>The environment variable with the address of another server to play on, such as "http://192.168.0.7:4740". The program's argument sets it.</summary>
    public const string Variable = "ENCORE_SERVER";

    /// <summary>The name of the server's file in the player's data folder.</summary>
    public const string DataFile = "server.db";

    private const int ReadOnly = 8, DiskFull = 13, NotOpened = 14, NoRoomToOpen = 4874;

    private readonly IPEndPoint place;
    private Socket door;
    private Task<GameServer?>? running;
    private (string Folder, string Bundles) from;

    /// <summary>Why it could not start.</summary>
    private volatile Exception? failure;

    public HomeServer()
    {
        door = Open(new IPEndPoint(IPAddress.Loopback, 0));
        place = (IPEndPoint)door.LocalEndPoint!;
        Address = $"http://{place}";
        var own = World.Current.Single<OwnServer>();
        (own.Address, own.Trouble, own.Restart) = (Address, Explain, Restart);
        // Whoever calls this has already had an answer from the server, so the rest of its start takes only a moment.
        own.FindAccount = kind => running?.GetAwaiter().GetResult()?.FindAccount(kind);
    }

    /// <summary>Changes the server's options before it starts.</summary>
    internal Func<ServerOptions, ServerOptions> Adjust { get; set; } = static options => options;

    /// <summary>The server's address, without a slash at the end.</summary>
    public string Address { get; }

    /// <summary>Tells the player what a damaged file has cost; null when nothing is lost.</summary>
    public string? News => Server?.Loss is not { } loss ? null
        : loss.Since is { } since ? Text("INTERNAL_SAVE_FROM_COPY").With(since) : Text("INTERNAL_SAVE_LOST").With(from.Folder);

    /// <summary>Null until it runs.</summary>
    internal GameServer? Server => running is { IsCompletedSuccessfully: true, Result: { } server } ? server : null;

    /// <summary>Whether it runs, or has failed.</summary>
    public bool IsDecided => running is { IsCompleted: true };

    /// <summary>Starts it on other threads.</summary>
    /// <param name="folder">The player's own data, to which the server adds its own.</param>
    /// <param name="bundles">The bundles that came with the game.</param>
    public void Start(string folder, string bundles)
    {
        if (running != null) return;
        from = (folder, bundles);
        running = Task.Run(() => Start(folder, bundles, door));
    }

    public void Dispose()
    {
        // The window is closed by now, so this wait isn't noticed.
        var server = running?.GetAwaiter().GetResult();
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        door.Dispose();
    }

    private static Socket Open(IPEndPoint place)
    {
        var door = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        door.Bind(place);
        door.Listen();
        return door;
    }

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);

    private async Task<GameServer?> Start(string folder, string bundles, Socket door)
    {
        try
        {
            return await GameServer.Start(Adjust(new ServerOptions
            {
                DataFile = Path.Combine(folder, DataFile),
                Bundles = bundles,
                Door = door,
                Log = static text => Log.Warning(text),
            }));
        }
        catch (Exception e)
        {
            failure = e;
            // Connections that are waiting get an error at once.
            door.Dispose();
            Log.Error("The game's own server can't start.", e);
            return null;
        }
    }

    private void Restart()
    {
        if (Fault is NewerSaveException) World.Current.Single<Display>().Close();
        if (failure == null) return;
        try
        {
            door = Open(place);
        }
        catch (SocketException e)
        {
            // Something else has the port by now.
            failure = e;
            return;
        }
        (failure, running) = (null, null);
        Start(from.Folder, from.Bundles);
    }

    private Exception? Fault => failure ?? Server?.Trouble;

    private string? Explain() => Fault switch
    {
        null => null,
        NewerSaveException => Text(NewerGame.SaveText).With(from.Folder),
        SocketException => Text(OwnServer.Unreachable),
        var fault => Text("INTERNAL_OWN_SERVER_FAILED").With(from.Folder, ReasonOf(fault)),
    };

    private static string ReasonOf(Exception fault) => fault switch
    {
        SqliteException { SqliteErrorCode: DiskFull } or SqliteException { SqliteExtendedErrorCode: NoRoomToOpen } => Text("INTERNAL_DISK_FULL"),
        _ when FaultReason.IsDiskFull(fault) => Text("INTERNAL_DISK_FULL"),
        UnauthorizedAccessException or SqliteException { SqliteErrorCode: ReadOnly or NotOpened } => Text("INTERNAL_FOLDER_LOCKED"),
        _ => Text("INTERNAL_FILES_UNUSABLE"),
    };
}
