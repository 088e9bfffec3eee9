using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using GameLib.LocalServer;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;

var help = """
    EncoreServer [PORT] [FILE] [--sockets HOST[:PORT]]
    The game's server, for several games to share. Each is started with ./play http://HOST:PORT,
    on Windows with .\play.cmd http://HOST:PORT or .\Encore.exe http://HOST:PORT

      PORT       where it listens, and on the three ports after it; 4740 by itself, 0 for free ones
      FILE       where everything is kept; encore.db by itself. Beside it FILE.errors tells what players' games have reported
      --sockets  where players find the three other ports, when a router or relay gives them another address

    """ + OperatorConsole.Help;
const int wrongUse = 2, failed = 1, lastPort = ushort.MaxValue - 3;

int? port = null;
string? file = null;
HostString? sockets = null;
for (var i = 0; i < args.Length; i++)
{
    if (args[i] is "--help" or "-h")
    {
        Console.WriteLine(help);
        return 0;
    }
    if (args[i] == "--sockets" && i + 1 < args.Length && IsAddress(args[i + 1])) sockets = new HostString(args[++i]);
    else if (port == null && ushort.TryParse(args[i], NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number <= lastPort) port = number;
    else if (port != null && file == null && args[i] is [not '-', ..]) file = args[i];
    else
    {
        Console.Error.WriteLine($"What does {args[i]} mean?\n\n{help}");
        return wrongUse;
    }
}

GameServer server;
try
{
    server = await GameServer.Start(new ServerOptions
    {
        DataFile = file ?? "encore.db",
        Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        Listen = IPAddress.Any,
        Port = port ?? 4740,
        PublicSockets = sockets,
        IsShared = true,
        Log = Console.Error.WriteLine,
    });
}
catch (Exception e) when (e is IOException or SocketException or SqliteException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
{
    Console.Error.WriteLine($"The server can't start with port {port ?? 4740} and file {file ?? "encore.db"}: {e.Message}");
    return failed;
}

await using (server)
{
    Console.WriteLine(server.Address);
    foreach (var address in Reachable())
    {
        var place = $"http://{address}:{new Uri(server.Address).Port}";
        Console.WriteLine($"Others start their game with ./play {place}");
        Console.WriteLine($"  On Windows: .\\play.cmd {place} or .\\Encore.exe {place}");
    }
    OperatorConsole.Start(server);
    var isOver = new TaskCompletionSource();
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    await isOver.Task;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        isOver.TrySetResult();
    }
}
return 0;

// This machine's addresses in networks that lead somewhere.
static IEnumerable<IPAddress> Reachable() =>
    from network in NetworkInterface.GetAllNetworkInterfaces()
    where network.OperationalStatus == OperationalStatus.Up
    let properties = network.GetIPProperties()
    where properties.GatewayAddresses.Count > 0
    from address in properties.UnicastAddresses
    where address.Address.AddressFamily == AddressFamily.InterNetwork
    select address.Address;

static bool IsAddress(string text) => new HostString(text) is { Host: var host } && Uri.CheckHostName(host.Trim('[', ']')) != UriHostNameType.Unknown;
