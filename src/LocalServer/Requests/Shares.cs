using System.Collections.Concurrent;
using System.Net;

namespace GameLib.LocalServer;

/// <summary>
/// Limits how much time each player may use on a shared server. Players who have used up their share wait until it refills, or until nobody
/// else asks for anything.
/// </summary>
internal sealed class Shares
{
    /// <summary>How often a waiting request checks whether anybody else is there.</summary>
    private static readonly TimeSpan glance = TimeSpan.FromMilliseconds(50);

    /// <summary>Seconds of a processor's time that a player may use at once, and per second. Signing in takes a few hundredths.</summary>
    private const double BurstSeconds = 1, PerSecond = 0.05;

    /// <summary>The least time that a request counts as.</summary>
    private const double LeastSeconds = 0.0005;

    /// <summary>How many new players may come from one address at once, and per second. Schools and relays have one address for all.</summary>
    private const double MostNewcomers = 100, NewcomersPerSecond = 2;

    /// <summary>How many requests of a player are processed at a time. The others wait without a thread.</summary>
    private const int MostAtOnce = 4;

    /// <summary>How many sessions, players and addresses are remembered. When there are more, all are forgotten.</summary>
    private const int MostKnown = 100_000;

    private readonly ConcurrentDictionary<string, long> players = [];
    private readonly ConcurrentDictionary<long, Allowance> times = [];
    private readonly ConcurrentDictionary<IPAddress, Allowance> newcomers = [];

    /// <summary>The free places for requests, by player, or by address while the player isn't known.</summary>
    private readonly ConcurrentDictionary<object, SemaphoreSlim> places = [];

    /// <summary>How many requests are being answered.</summary>
    private int served;

    /// <summary>False until the server has tried all requests, so that the time to compile them isn't charged to the first players.</summary>
    public bool IsCounting { get; set; }

    public bool IsServing => Volatile.Read(ref served) > 0;

    /// <summary>Waits until the owner of a session may ask, answers, and makes room for the next request.</summary>
    /// <param name="token">The session, if there is one.</param>
    /// <param name="address">The address from which the request comes.</param>
    /// <param name="answer">Gives the answer.</param>
    /// <param name="gone">Ends the wait when the client disconnects.</param>
    public async Task<T> Serve<T>(string token, IPAddress address, Func<T> answer, CancellationToken gone)
    {
        if (places.Count > MostKnown) places.Clear();
        var place = places.GetOrAdd(players.TryGetValue(token, out var player) ? player : address, static _ => new SemaphoreSlim(MostAtOnce));
        await place.WaitAsync(gone);
        try
        {
            while (!MayEnter(token, out var wait)) await Task.Delay(wait < glance ? wait : glance, gone);
            try
            {
                return answer();
            }
            finally
            {
                Interlocked.Decrement(ref served);
            }
        }
        finally
        {
            place.Release();
        }
    }

    /// <summary>Waits until another player may sign up from an address.</summary>
    public Task AwaitNewcomer(IPAddress address, CancellationToken gone)
    {
        if (newcomers.Count > MostKnown) newcomers.Clear();
        return Await(newcomers.GetOrAdd(address, _ => new Allowance(TimeProvider.System, MostNewcomers, NewcomersPerSecond)), 1, gone);
    }

    /// <summary>Charges the seconds that an answer took, if others had to wait for it.</summary>
    public void Spend(string token, long player, double time)
    {
        if (players.Count > MostKnown) players.Clear();
        if (times.Count > MostKnown) times.Clear();
        players[token] = player;
        if (IsCounting && Volatile.Read(ref served) > 1) TimeOf(player).Spend(time);
    }

    private bool MayEnter(string token, out TimeSpan wait)
    {
        wait = default;
        if (players.TryGetValue(token, out var player) && !TimeOf(player).TryTake(LeastSeconds, out wait)) return Interlocked.CompareExchange(ref served, 1, 0) == 0;
        Interlocked.Increment(ref served);
        return true;
    }

    private static async Task Await(Allowance allowance, double amount, CancellationToken gone)
    {
        while (!allowance.TryTake(amount, out var wait)) await Task.Delay(wait, gone);
    }

    private Allowance TimeOf(long player) => times.GetOrAdd(player, _ => new Allowance(TimeProvider.System, BurstSeconds, PerSecond));
}
