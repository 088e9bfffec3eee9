using System.Net;
using System.Runtime.InteropServices;
using GameLib.LocalServer;

// The servers as a program of their own, so that several games can share them: EncoreServer [port] [data file]
var port = args.Length > 0 ? int.Parse(args[0]) : 4740;
await using var server = await GameServer.Start(new ServerOptions
{
    DataFile = args.Length > 1 ? args[1] : "encore.db",
    Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
    Listen = IPAddress.Any,
    Port = port,
    Log = Console.Error.WriteLine,
});
Console.WriteLine(server.Address);
var isOver = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
await isOver.Task;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    isOver.TrySetResult();
}
