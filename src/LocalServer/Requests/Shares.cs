using System.Collections.Concurrent;
using System.Net;

namespace GameLib.LocalServer;

/// <summary>
/// Sees to it that nobody keeps a shared server busy alone. Whoever has used up a share isn't refused but waits until
/// there is a new one, or until nobody else asks for anything.
/// </summary>
internal sealed class Shares
{
    /// <summary>How often somebody who waits looks whether anybody else is there.</summary>
    private static readonly TimeSpan glance = TimeSpan.FromMilliseconds(50);

    /// <summary>Seconds of a processor's time that a player may use at once, and per second. Signing in takes a few hundredths.</summary>
    private const double BurstSeconds = 1, PerSecond = 0.05;

    /// <summary>The least that a request counts.</summary>
    private const double LeastSeconds = 0.0005;

    /// <summary>New players that may come from one address at once, and per second. Schools and relays have one for all.</summary>
    private const double MostNewcomers = 100, NewcomersPerSecond = 2;

    /// <summary>The requests of a player that are worked on at a time. The others wait without a thread.</summary>
    private const int MostAtOnce = 4;

    /// <summary>Sessions, players and addresses that are remembered before all are forgotten.</summary>
    private const int MostKnown = 100_000;

    private readonly ConcurrentDictionary<string, long> players = [];
    private readonly ConcurrentDictionary<long, Allowance> times = [];
    private readonly ConcurrentDictionary<IPAddress, Allowance> newcomers = [];

    /// <summary>The requests that may still be worked on, by player, or by address as long as nobody is known.</summary>
    private readonly ConcurrentDictionary<object, SemaphoreSlim> places = [];

    /// <summary>The requests that are being answered.</summary>
    private int served;

    /// <summary>False until the server has tried all requests. Compiling them would be charged to whoever asks first.</summary>
    public bool IsCounting { get; set; }

    public bool IsServing => Volatile.Read(ref served) > 0;

    /// <summary>Waits until whoever has this session may ask, answers, and makes room for the next.</summary>
    /// <param name="token">The session, if there is one.</param>
    /// <param name="address">Where the request comes from.</param>
    /// <param name="answer">Gives the answer.</param>
    /// <param name="gone">Ends the wait when the client hangs up.</param>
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

    /// <summary>Counts what an answer has taken, in seconds, if others have waited for it.</summary>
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
