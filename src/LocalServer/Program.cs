/*
 * Runs the game's server as a console program until a signal ends it. The arguments choose port,
 * file and public sockets; wrong ones end the program with code 2, and a failed start with code 1.
 * After the start it prints where the data lies and how players can join, starts the operator's
 * console and waits for isOver. The handler End completes isOver and then blocks on hasEnded,
 * which is set only after the server has been disposed, so that the process outlives the shutdown.
 */
using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using GameLib.Engine;
using GameLib.LocalServer;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;

const string usualName = "encore.db";
// Kept outside the game's folder, which is replaced by the next version. Older servers kept the file where they were started, and go on using it
// there.
var lastingFile = Path.Combine(DataFolder.Path, usualName);
// A file in the current folder goes before the lasting one. The full path lets the help show which
// of the two it is.
var usualFile = Path.GetFullPath(SafeCopy.Exists(usualName) ? usualName : lastingFile);
var help = $"""
    EncoreServer [PORT] [FILE] [--sockets HOST[:PORT]]
    The game's server, for several games to share. Each is started with ./play http://HOST:PORT,
    on Windows with .\play.cmd http://HOST:PORT or .\Encore.exe http://HOST:PORT

      PORT       where it listens, and on the three ports after it; 4740 by itself, 0 for free ones. A firewall has to let in
                 all four ports, and a router to pass them on. In a VPN, HOST is this machine's address there.
                 Connections aren't encrypted: over the internet, use a VPN
      FILE       where everybody's dancers are kept; by itself {usualFile}
      --sockets  where players find the three other ports, when a router or relay gives them another address

    Ctrl+C ends the server, and nothing is lost. FILE is then all that another machine needs.
    FILE.good is a whole copy, three hours old at most: back that up. To play a backup back, end the server, move FILE and all
    files whose names begin like that to another folder, and put the backup in FILE's place.
    After some updates, older versions can't read FILE any more. FILE.good.NUMBER is then the last copy that they have kept: to go
    back to one, play that back. Once you stay with the new version, you may delete it.
    FILE.errors tells what players' games have reported, and what went wrong here.

    A friend has lost her folder and made a new dancer? End the server, and give her the old one back in any SQLite tool:
      UPDATE account SET sn = (SELECT sn FROM player WHERE nick = 'OLD') WHERE sn = (SELECT sn FROM player WHERE nick = 'NEW');


    """ + OperatorConsole.Help;
// The last port is 65532, as the three ports after it must fit below 65536.
const int wrongUse = 2, failed = 1, lastPort = ushort.MaxValue - 3;

int? port = null;
string? file = null;
HostString? sockets = null;
// Arguments are read in order, and FILE is only accepted after PORT: a file's name alone is
// refused instead of being used with the default port.
for (var i = 0; i < args.Length; i++)
{
    if (args[i] is "--help" or "-h")
    {
        Console.WriteLine(help);
        return 0;
    }
    // Without a valid address behind it, --sockets falls through to the error, since no other
    // branch takes a text that begins with a dash.
    if (args[i] == "--sockets" && i + 1 < args.Length && IsAddress(args[i + 1]))
    {
        sockets = new HostString(args[++i]);
    }
    else if (port == null && ushort.TryParse(args[i], NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number <= lastPort)
    {
        // NumberStyles.None admits digits only, so "+4740" and "-1" are no ports.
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

port ??= 4740;
var isUsual = false;
// The bare usual name means the same as no name, so it may lead to the lasting file too. Any other
// path is used as given, and isUsual stays false, which silences the hints about moving files.
if (file is null or usualName) (file, isUsual) = (usualFile, true);
GameServer server;
try
{
    server = await GameServer.Start(new ServerOptions
    {
        DataFile = file,
        Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        Listen = IPAddress.Any,
        Port = port.Value,
        PublicSockets = sockets,
        IsShared = true,
        Log = static text => Console.Error.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {text}"),
    });
}
catch (Exception e) when (e is IOException or SocketException or SqliteException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
{
    Console.Error.WriteLine($"The server can't start with port {port} and file {file}: {e.Message}");
    // The window that opened at a double click would otherwise close before the text can be read.
    if (OperatingSystem.IsWindows() && GetConsoleProcessList(new int[1], 1) == 1) Console.ReadKey(intercept: true);
    return failed;
}

// Two separate signs: isOver asks for the shutdown, hasEnded tells that it is done.
var (isOver, hasEnded) = (new TaskCompletionSource(), new ManualResetEventSlim());
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
// The console's window was closed.
using var closed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
await using (server)
{
    Console.WriteLine(server.Address);
    var folder = Path.GetDirectoryName(Path.GetFullPath(file));
    Console.WriteLine($"Everybody's dancers are kept in {folder}");
    var players = server.Players;
    if (players.Count > 0) Console.WriteLine($"Here last: {string.Join(", ", players)}");
    // Prints one hint at most. A second usual file comes first, because players may be missing
    // here only for being in the other one; the advice to move the file comes last, when there are
    // players to keep.
    if (isUsual && folder != DataFolder.Path && SafeCopy.Exists(lastingFile))
        Console.WriteLine($"Another {usualName} lies in {DataFolder.Path}; servers started in other folders use that one. Overwrite neither: end this server, add 4740 \"{lastingFile}\" to its line to see who is in that one, then put the {usualName}* files that you don't need into a folder of their own.");
    else if (players.Count == 0)
        Console.WriteLine($"There are none yet. If your group has danced before, end the server and copy all {Path.GetFileName(file)}* files from the old game's folder to that place.");
    else if (isUsual && folder != DataFolder.Path)
        Console.WriteLine($"Before you delete that folder, end the server and move all {usualName}* files to {DataFolder.Path}. They are found there, too.");
    Console.WriteLine($"Days begin at midnight here, where it is now {DateTime.Now:HH:mm}.");
    foreach (var address in Reachable())
    {
        // The port is taken from the running server, as port 0 leaves the choice to the system.
        var place = $"http://{address}:{new Uri(server.Address).Port}";
        Console.WriteLine($"Everybody, you too, starts the game with ./play {place}");
        Console.WriteLine($"  On Windows: .\\play.cmd {place} or .\\Encore.exe {place}");
    }
    if (OperatingSystem.IsWindows()) Console.WriteLine("If Windows asks, allow access.");
    OperatorConsole.Start(server);
    await isOver.Task;
}
// Must follow the block above, whose end disposes the server; End returns from here on.
hasEnded.Set();
return 0;

void End(PosixSignalContext signal)
{
    // Without this, the signal's default action would end the process before the server is
    // disposed. A second signal does no harm to isOver, as TrySetResult accepts being repeated,
    // and waits like the first.
    signal.Cancel = true;
    isOver.TrySetResult();
    // Windows ends the program as soon as this returns.
    hasEnded.Wait();
}

// This machine's addresses in networks that lead somewhere. Some machines don't list them.
static IPAddress[] Reachable()
{
    try
    {
        // Takes IPv4 addresses of networks that are up and have a gateway, which leaves out the
        // loopback.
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
        // Only the lines on how to join are lost then; the server runs on.
        return [];
    }
}

// Checks the host alone, without its port. For "[::1]:4740" the host is "[::1]", and the brackets
// have to go before CheckHostName.
static bool IsAddress(string text) => new HostString(text) is { Host: var host } && Uri.CheckHostName(host.Trim('[', ']')) != UriHostNameType.Unknown;

// How many programs share this one's console window. One alone was started by a double click.
[DllImport("kernel32")]
static extern int GetConsoleProcessList(int[] programs, int length);
