using System.Collections.Concurrent;
using System.Net;

namespace GameLib.LocalServer;

/// <summary>
/// Sees to it that nobody keeps a shared server busy alone. Whoever has used up a share isn't refused but waits, longer
/// than any game would need to.
/// </summary>
internal sealed class Shares(TimeProvider clock)
{
    /// <summary>Seconds of the server's time that a player may use at once, and per second. Signing in takes a few hundredths.</summary>
    private const double burst = 1, perSecond = 0.05;

    /// <summary>The least that a request counts, in seconds.</summary>
    private const double least = 0.0005;

    /// <summary>New players that may come from one address at once, and per second. Schools and relays have one for all.</summary>
    private const double mostNewcomers = 100, newcomersPerSecond = 2;

    /// <summary>Sessions, players and addresses that are remembered before all are forgotten.</summary>
    private const int mostKnown = 100_000;

    private readonly ConcurrentDictionary<string, long> players = [];
    private readonly ConcurrentDictionary<long, Allowance> times = [];
    private readonly ConcurrentDictionary<IPAddress, Allowance> newcomers = [];

    /// <summary>Waits until whoever has this session may ask.</summary>
    public Task Await(string token, CancellationToken gone) =>
        players.TryGetValue(token, out var player) ? Await(TimeOf(player), least, gone) : Task.CompletedTask;

    /// <summary>Waits until another player may sign up from an address.</summary>
    public Task AwaitNewcomer(IPAddress address, CancellationToken gone)
    {
        if (newcomers.Count > mostKnown) newcomers.Clear();
        return Await(newcomers.GetOrAdd(address, _ => new Allowance(clock, mostNewcomers, newcomersPerSecond)), 1, gone);
    }

    public void Spend(string token, long player, TimeSpan time)
    {
        if (players.Count > mostKnown) players.Clear();
        if (times.Count > mostKnown) times.Clear();
        players[token] = player;
        TimeOf(player).Spend(time.TotalSeconds);
    }

    private static async Task Await(Allowance allowance, double amount, CancellationToken gone)
    {
        while (!allowance.TryTake(amount, out var wait)) await Task.Delay(wait, gone);
    }

    private Allowance TimeOf(long player) => times.GetOrAdd(player, _ => new Allowance(clock, burst, perSecond));
}
