namespace GameLib.Tests;

/// <summary>Has the server refuse each request once, while a lesson runs.</summary>
internal sealed class UnluckyTransport : IApiTransport
{
    private readonly HttpTransport real = new();
    private readonly HashSet<string> refused = [];

    public volatile bool IsOn;

    public Task<ApiReply> Send(ApiCall call) => IsOn && refused.Add(new Uri(call.Address).AbsolutePath)
        ? Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "-200" }, []))
        : real.Send(call);
}
