using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace GameLib.LocalServer;

/// <summary>The game's servers in small: requests, bundles, and the sockets of chat, rooms and matches.</summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>How often a shared server copies its file, which may be large.</summary>
    private static readonly TimeSpan betweenCopies = TimeSpan.FromHours(3);

    /// <summary>How often a player's own server copies its file, which takes an instant.</summary>
    private static readonly TimeSpan betweenOwnCopies = TimeSpan.FromMinutes(1);

    /// <summary>How long players may take to hear that the server ends.</summary>
    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(3);

    private readonly WebApplication host;
    private readonly IPEndPoint requests;
    private readonly Thread preparing;
    private readonly bool isRehearsed;
    private readonly ManualResetEventSlim isOver = new();
    private readonly PeriodicTimer copies;
    private readonly Task copying;

    private GameServer(ServerWorld world, WebApplication host, IPEndPoint requests, bool isRehearsed)
    {
        (World, this.host, this.requests, this.isRehearsed) = (world, host, requests, isRehearsed);
        preparing = new Thread(Prepare) { IsBackground = true, Priority = ThreadPriority.BelowNormal };
        preparing.Start();
        copies = new PeriodicTimer(world.IsShared ? betweenCopies : betweenOwnCopies, world.Clock);
        copying = KeepCopies();
    }

    /// <summary>The address that clients are given first. It ends without a slash.</summary>
    public string Address => $"http://{(IPAddress.Any.Equals(requests.Address) ? IPAddress.Loopback : requests.Address)}:{requests.Port}";

    /// <summary>Why a request failed last, until an action succeeds again.</summary>
    public Exception? Trouble => World.Trouble;

    /// <summary>What was lost because the file was damaged when the server started.</summary>
    public Loss? Loss => World.Loss;

    /// <summary>Names of players on this server, the latest one to be here first.</summary>
    internal List<string> Players => World.Store.Look(static store => store.Rows($"SELECT nick FROM player WHERE resident = 0 ORDER BY seen DESC LIMIT 10", static row => row.GetString(0)));

    internal ServerWorld World { get; }

    /// <summary>
    /// Finds the account of a kind whose player was here last, or null. A guest account that has been linked to another one doesn't count.
    /// Only for a game that runs its own server, as the account is all that it takes to sign in.
    /// </summary>
    public string? FindAccount(int kind)
    {
        // A player who seems to have been here later than now was here while the clock was ahead.
        var now = World.Clock.GetUtcNow().ToUnixTimeSeconds();
        return World.Store.Look(store => store.Text(
            $"""
            SELECT id FROM account JOIN player USING (sn) WHERE type = {kind} AND leaves = 0
                AND NOT EXISTS (SELECT 1 FROM account other WHERE other.sn = player.sn AND other.type > account.type)
            ORDER BY seen > {now}, seen DESC
            """));
    }

    /// <summary>Whether a newer game has written the file. A server would refuse to start with it.</summary>
    public static bool IsNewer(string dataFile) => SafeCopy.IsNewer(dataFile);

    /// <summary>Waits until the invented players have been made and all work that can wait is done.</summary>
    internal void Settle() => preparing.Join();

    /// <summary>Starts a server, which answers requests once this has completed.</summary>
    public static async Task<GameServer> Start(ServerOptions options)
    {
        // The file opens while the host gets ready, which halves the wait.
        var opening = Task.Run(() => Furnish(new ServerWorld(options)));
        // Requests may come in while the server's other sockets are still being opened. They wait until the whole server is ready.
        var front = new TaskCompletionSource<HttpFront>(TaskCreationOptions.RunContinuationsAsynchronously);
        ServerWorld world = null!;
        List<ListenOptions> doors = [];
        var entrance = options.Door?.LocalEndPoint as IPEndPoint ?? new IPEndPoint(options.Listen, options.Port);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseSockets(sockets => sockets.CreateBoundListenSocket = place =>
            options.Door is { } door && place.Equals(entrance) ? door : Listen(place));
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = 64 * 1024;
            kestrel.ResponseHeaderEncodingSelector = _ => Encoding.UTF8;
            Open(static door => door.Protocols = HttpProtocols.Http1);
            Open(door => door.Run(connection => world.Chat.Serve(connection)));
            Open(door => door.Run(connection => new PartyClient(world, connection).Run()));
            Open(door => door.Run(connection => new MatchClient(world, connection).Run()));

            void Open(Action<ListenOptions> serve)
            {
                var place = doors.Count == 0 ? entrance : new IPEndPoint(options.Listen, options.Port == 0 ? 0 : options.Port + doors.Count);
                kestrel.Listen(place, door =>
                {
                    serve(door);
                    doors.Add(door);
                });
            }
        });
        builder.Services.AddSingleton<IHostLifetime, QuietLifetime>();
        var host = builder.Build();
        host.Run(async http => await (await front.Task).Serve(http));
        try
        {
            world = await opening;
            FormerPeriods.Rename(world.Store, world.Clock, world.Rules);
            world.Store.Transact(() => Stakes.GiveAllBack(world));
            AccountRequests.EndOlder(world);
            var desk = new Desk(world, options.MoreRequests == null ? AllRequests.Table : AllRequests.With(options.MoreRequests));
            await host.StartAsync();
            world.Add(new SocketPorts(doors[1].IPEndPoint!.Port, doors[2].IPEndPoint!.Port, doors[3].IPEndPoint!.Port));
            var server = new GameServer(world, host, doors[0].IPEndPoint!, options.IsRehearsed);
            front.SetResult(new HttpFront(world, desk, Path.GetFullPath(options.Bundles)));
            return server;
        }
        catch
        {
            await host.DisposeAsync();
            world?.Dispose();
            throw;
        }
    }

    /// <summary>Adds the single objects of all subjects, such as the queue for duels.</summary>
    private static ServerWorld Furnish(ServerWorld world)
    {
        world.Add(new SocketPorts(0, 0, 0));
        world.Add(new Connections(world.Clock));
        world.Add(new LiveRooms());
        world.Add(new ChatServer(world));
        world.Add(new ResidentChat(world));
        world.Add(new DuelQueue(world));
        world.Add(new BattleQueue(world));
        return world;
    }

    /// <summary>Makes a listener that closes connections when the other machine has vanished.</summary>
    private static Socket Listen(EndPoint place)
    {
        const int silence = 60, betweenCalls = 10, calls = 3;
        var listener = SocketTransportOptions.CreateDefaultBoundListenSocket(place);
        listener.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        try
        {
            listener.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, silence);
            listener.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, betweenCalls);
            listener.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, calls);
        }
        catch (Exception e) when (e is SocketException or PlatformNotSupportedException)
        {
            // Systems without these settings keep their own times, which are longer.
        }
        return listener;
    }

    /// <summary>A server that runs for months must not go back to its beginning when its file is damaged.</summary>
    private async Task KeepCopies()
    {
        while (await copies.WaitForNextTickAsync()) await Task.Run(World.KeepCopy);
    }

    /// <summary>Does the preparations that can wait until the game's window is up.</summary>
    private void Prepare()
    {
        const int untilTheGameIsSeen = 1000;
        try
        {
            World.Store.Transact(() => Residents.MoveIn(new Call(World, 0, "")));
            World.KeepCopy();
            if (isRehearsed && !isOver.Wait(untilTheGameIsSeen)) Rehearsal.Run(World, AllRequests.Table, GiveWay);
        }
        catch (Exception e)
        {
            // An exception that escapes this thread would end the game.
            World.Log($"The server's preparations were cut short: {e}");
        }
        World.Shares?.IsCounting = true;
    }

    /// <summary>Pauses for a moment each time players ask for something, to let them go first. Returns whether the server is ending.</summary>
    private bool GiveWay()
    {
        const int tries = 20, pause = 50;
        for (var i = 0; i < tries && World.Shares is { IsServing: true } && !isOver.IsSet; i++) isOver.Wait(pause);
        return isOver.IsSet;
    }

    /// <summary>
    /// Ends all matches without a result, as no player has given up, and then all connections. Only for shared servers: at home the player
    /// ends the server by closing the window, and an unfinished match counts as lost.
    /// </summary>
    private async Task TakeLeave()
    {
        World.Live.CallOffMatches();
        using var timeout = new CancellationTokenSource(farewell);
        // New connections are refused first, or disconnected players would be back at once.
        var closing = host.StopAsync(timeout.Token);
        World.Connections.EndAll();
        await closing;
    }

    public async ValueTask DisposeAsync()
    {
        if (World.IsShared) await TakeLeave();
        await host.DisposeAsync();
        isOver.Set();
        preparing.Join();
        copies.Dispose();
        await copying;
        isOver.Dispose();
        World.Dispose();
    }
}
