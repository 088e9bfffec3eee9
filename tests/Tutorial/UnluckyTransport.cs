using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>Has the server refuse each request once, while a lesson runs, or answers come late, in another order or not at all.</summary>
internal sealed class UnluckyTransport : IApiTransport
{
    private readonly HttpTransport real = new();
    private readonly HashSet<string> refused = [];

    /// <summary>The session of each request whose answer was lost, until it is repeated.</summary>
    private readonly ConcurrentDictionary<ulong, string> lost = [];
    private volatile string session = "";

    public volatile bool IsOn;

    /// <summary>Decides what becomes of answers on their way; without it they come at once.</summary>
    public Random? Weather { private get; set; }

    /// <summary>Whether the game has heard of everything that the server did.</summary>
    public bool IsHeard => !IsOn && !lost.Values.Contains(session);

    public Task<ApiReply> Send(ApiCall call)
    {
        if (IsOn && refused.Add(new Uri(call.Address).AbsolutePath)) return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "-200" }, []));
        return Weather is { } weather ? Deliver(call, weather.Next(100), weather.Next(900)) : real.Send(call);
    }

    private async Task<ApiReply> Deliver(ApiCall call, int fate, int delay)
    {
        session = call.Token;
        if (fate == 0) throw new ApiFault(ApiFault.Connection);
        var reply = await real.Send(call);
        if (fate is 1 or 2)
        {
            lost[call.Number] = call.Token;
            throw new ApiFault(fate == 1 ? ApiFault.Connection : ApiFault.Timeout);
        }
        if (fate < 40) await Task.Delay(delay);
        lost.TryRemove(call.Number, out _);
        return reply;
    }
}
