using System.Net;
using System.Net.Sockets;
using GameLib.LocalServer;

namespace GameLib;

/// <summary>
/// The server that comes with the game and runs in the same process. Its address is known at once; early connections wait until it is ready.
/// </summary>
public sealed class HomeServer : IDisposable
{
    /// <summary>The environment variable with the address of another server to play on, such as "http://192.168.0.7:4740".</summary>
    public const string Variable = "ENCORE_SERVER";

    private readonly Socket door = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private Task<GameServer?>? running;

    public HomeServer()
    {
        door.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        door.Listen();
        Address = $"http://{door.LocalEndPoint}";
    }

    /// <summary>Changes the server's options before it starts.</summary>
    internal Func<ServerOptions, ServerOptions> Adjust { get; set; } = static options => options;

    /// <summary>Without a slash at the end.</summary>
    public string Address { get; }

    /// <summary>Starts it on other threads.</summary>
    /// <param name="folder">The player's own data, to which the server adds its own.</param>
    /// <param name="bundles">The bundles that came with the game.</param>
    public void Start(string folder, string bundles) => running ??= Task.Run(async () =>
    {
        try
        {
            return await GameServer.Start(Adjust(new ServerOptions
            {
                DataFile = Path.Combine(folder, "server.db"),
                Bundles = bundles,
                Door = door,
                Log = static text => Log.Warning(text),
            }));
        }
        catch (Exception e)
        {
            // Connections that are waiting get an error at once.
            door.Dispose();
            Log.Error("The game's own server can't start.", e);
            return null;
        }
    });

    public void Dispose()
    {
        // The window is closed by now, so this wait isn't noticed.
        var server = running?.GetAwaiter().GetResult();
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        door.Dispose();
    }
}
