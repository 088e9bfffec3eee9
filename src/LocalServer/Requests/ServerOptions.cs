using System.Net;
using System.Net.Sockets;
using GameLib.Engine;
using Microsoft.AspNetCore.Http;

namespace GameLib.LocalServer;

public sealed record ServerOptions
{
    /// <summary>The file in which everything that lasts is kept. It is made when it is missing.</summary>
    public required string DataFile { get; init; }

    /// <summary>The folder of the game's bundles: the server reads its tables there, and clients load them from this server.</summary>
    public required string Bundles { get; init; }

    /// <summary>The address to listen on: this machine alone, or all networks.</summary>
    public IPAddress Listen { get; init; } = IPAddress.Loopback;

    /// <summary>Whether several players' games share this server. Then requests are limited and claims are checked.</summary>
    public bool IsShared { get; init; }

    /// <summary>The port of the requests; the sockets take the three after it. With 0 the system gives free ones.</summary>
    public int Port { get; init; }

    /// <summary>
    /// Where clients find the sockets if that isn't the host that they ask, as behind a relay. The port is that of the first one; if it is
    /// missing, the ports are the same as here.
    /// </summary>
    public HostString? PublicSockets { get; init; }

    /// <summary>A socket that already listens for requests, so that clients can connect before the server is ready.</summary>
    public Socket? Door { get; init; }

    public TimeProvider Clock { get; init; } = new MachineClock();

    /// <summary>The seed of the invented players and of random numbers. Without it random numbers differ on each start.</summary>
    public int? Seed { get; init; }

    /// <summary>Adds requests that players' games never send.</summary>
    internal Action<RequestTable>? MoreRequests { get; init; }

    /// <summary>Whether every request is tried once at the start, which spares the first player some waiting.</summary>
    internal bool IsRehearsed { get; init; } = true;

    /// <summary>Called with notes of what went wrong. They hold no secrets.</summary>
    public Action<string>? Log { get; init; }
}
