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
      FILE       where everything is kept; encore.db by itself. FILE-wal belongs to it: it holds the newest minutes, and is gone
                 when the server has been ended. FILE.errors tells what players' games have reported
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
    if (args[i] == "--sockets" && i + 1 < args.Length && IsAddress(args[i + 1]))
    {
        sockets = new HostString(args[++i]);
    }
    else if (port == null && ushort.TryParse(args[i], NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number <= lastPort)
    {
        port = number;
    }
    else if (port != null && file == null && args[i] is [not '-', ..])
    {
        file = args[i];
    }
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
    // Otherwise the window of a double click would close before anybody has read it.
    if (OperatingSystem.IsWindows() && GetConsoleProcessList(new int[1], 1) == 1) Console.ReadKey(intercept: true);
    return failed;
}

var (isOver, hasEnded) = (new TaskCompletionSource(), new ManualResetEventSlim());
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
// Its window was closed.
using var closed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
await using (server)
{
    Console.WriteLine(server.Address);
    foreach (var address in Reachable())
    {
        var place = $"http://{address}:{new Uri(server.Address).Port}";
        Console.WriteLine($"Others start their game with ./play {place}");
        Console.WriteLine($"  On Windows: .\\play.cmd {place} or .\\Encore.exe {place}");
    }
    if (OperatingSystem.IsWindows()) Console.WriteLine("If Windows asks, allow access.");
    OperatorConsole.Start(server);
    await isOver.Task;
}
hasEnded.Set();
return 0;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    isOver.TrySetResult();
    // Windows ends the program as soon as this returns.
    hasEnded.Wait();
}

// This machine's addresses in networks that lead somewhere. Some machines don't tell them.
static IPAddress[] Reachable()
{
    try
    {
        return
        [
            .. from network in NetworkInterface.GetAllNetworkInterfaces()
               where network.OperationalStatus == OperationalStatus.Up
               let properties = network.GetIPProperties()
               where properties.GatewayAddresses.Count > 0
               from address in properties.UnicastAddresses
               where address.Address.AddressFamily == AddressFamily.InterNetwork
               select address.Address,
        ];
    }
    catch (NetworkInformationException)
    {
        return [];
    }
}

static bool IsAddress(string text) => new HostString(text) is { Host: var host } && Uri.CheckHostName(host.Trim('[', ']')) != UriHostNameType.Unknown;

// How many programs share this one's window. One alone was started by a double click.
[DllImport("kernel32")]
static extern int GetConsoleProcessList(int[] programs, int length);
